/*
 * Turns JSON values into plain text; strings are taken out directly because dump would put quotes
 * and escapes around them.
 */
#include "engine/core/text/JsonText.h"

#include <nlohmann/json.hpp>

namespace engine {

std::string JsonText(const nlohmann::json& value) {
  if (value.is_string()) return value.get<std::string>();
  return value.is_null() || value.is_structured() ? "" : value.dump();
}

std::string JsonText(const nlohmann::json& object, const char* key) {
  auto found = object.find(key);
  return found == object.end() ? "" : JsonText(*found);
}

}  // namespace engine
