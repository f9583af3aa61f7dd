/*
 * Gives each name a number at its first use, from 1 up, unchanged until the program ends.
 */
#include "engine/render/materials/ShaderProperty.h"

namespace engine {

int ShaderProperty::IdOf(std::string_view name) {
  static auto& ids = *new std::map<std::string, int, std::less<>>;
  auto found = ids.find(name);
  if (found == ids.end()) found = ids.emplace(name, int(ids.size()) + 1).first;
  return found->second;
}

}  // namespace engine
