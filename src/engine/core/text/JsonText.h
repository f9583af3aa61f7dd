#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

namespace engine {

// A JSON value as a text: a text as it is, a number or bool as JSON writes it. Null, lists and objects have
// no text.
std::string JsonText(const nlohmann::json& value);
// The same of a member; empty when there is none.
std::string JsonText(const nlohmann::json& object, const char* key);

}  // namespace engine
