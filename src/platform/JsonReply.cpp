/*
 * Parses JSON and turns its members into plain values. The ReadJson overloads here are where the
 * recursion of the header's templates through records and lists ends. They throw an Error for an
 * unfitting shape, and ReadJsonMember puts the key in front of its message.
 */
#include "platform/JsonReply.h"

#include "engine/core/text/JsonText.h"
#include "engine/core/text/ReadNumber.h"

namespace game {

// The last argument turns parse exceptions off: a malformed text gives a discarded value, which
// operator bool tests.
JsonReply::JsonReply(const std::string& text) : mValue(nlohmann::json::parse(text, nullptr, false)) {}

std::string JsonReply::operator[](const char* key) const {
  // Needed because operator[] on a const json has undefined behaviour for a missing key.
  if (!mValue.contains(key)) throw Error("the reply has no \"{}\"", key);
  return JsonText(mValue[key]);
}

std::string JsonOf(const nlohmann::ordered_json& value) {
  return value.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void ReadJson(const nlohmann::json& json, int& number) {
  std::optional<int> read = ReadNumber<int>(JsonText(json));
  if (!read) throw Error("no number that fits");
  number = *read;
}

void ReadJson(const nlohmann::json& json, bool& flag) {
  if (!json.is_boolean()) throw Error("neither true nor false");
  flag = json;
}

void ReadJson(const nlohmann::json& json, std::string& text) {
  if (json.is_structured()) throw Error("no text");
  text = JsonText(json);
}

void ReadJson(const nlohmann::json& json, tsl::ordered_map<std::string, std::string>& texts) {
  if (!json.is_object()) throw Error("no object");
  // Keys that the map already has are overwritten, and its other entries stay.
  for (const auto& [key, value] : json.items()) ReadJson(value, texts[key]);
}

}  // namespace game
