#pragma once

#include <string>
#include <typeinfo>

namespace engine {

// The name of a type as the code writes it, without our own namespaces.
const std::string& TypeName(const std::type_info& type);

template <class T>
const std::string& TypeName() {
  return TypeName(typeid(T));
}

}  // namespace engine
