#include "engine/core/classes/TypeName.h"

#include <cxxabi.h>

#include <typeindex>

namespace engine {

const std::string& TypeName(const std::type_info& type) {
  thread_local std::unordered_map<std::type_index, std::string> names;
  std::string& name = names[type];
  if (!name.empty()) return name;
  std::unique_ptr<char, decltype(&std::free)> readable(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
  name = readable ? readable.get() : type.name();
  for (std::string_view prefix : {"game::", "engine::"})
    for (size_t at; (at = name.find(prefix)) != std::string::npos;) name.erase(at, prefix.size());
  return name;
}

}  // namespace engine
