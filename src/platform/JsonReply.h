#pragma once

#include <nlohmann/json.hpp>

#include "engine/core/Nullable.h"

namespace game {

// A JSON text from outside: of a web service, the publisher's SDK or the phone. False when it holds nothing,
// or is no JSON. Its errors never quote the text, which may have tokens.
class HIDDEN JsonReply {
 public:
  explicit JsonReply(const std::string& text);
  explicit operator bool() const { return !mValue.is_discarded() && !mValue.is_null(); }

  const nlohmann::json& Json() const { return mValue; }
  // A member as a text. Raises an Error when there is none.
  std::string operator[](const char* key) const;

  // A record whose JSON_FIELDS are the text's members. Raises an Error for a text of another shape.
  template <class Record>
  Own<Record> As() const {
    if (!mValue.is_object()) throw Error("the reply is no JSON object");
    Own<Record> record;
    ReadJson(mValue, record);
    return record;
  }

 private:
  nlohmann::json mValue;
};

// Compact; bytes that are no UTF-8 are replaced.
std::string JsonOf(const nlohmann::ordered_json& value);

// Names the fields of a record that are read from the members of the same names. A field whose member is
// missing or null stays as it is. A record comes after those that it holds.
#define JSON_FIELDS(Record, ...)                                                 \
  static void ReadJson(const nlohmann::json& json, Record& record) {             \
    if (!json.is_object()) throw Error("{} is no JSON object", #Record);         \
    NLOHMANN_JSON_EXPAND(NLOHMANN_JSON_PASTE(JSON_FIELD_OF_RECORD, __VA_ARGS__)) \
  }
#define JSON_FIELD_OF_RECORD(field) ReadJsonMember(json, #field, record.field);

void ReadJson(const nlohmann::json& json, int& number);
void ReadJson(const nlohmann::json& json, bool& flag);
void ReadJson(const nlohmann::json& json, std::string& text);
void ReadJson(const nlohmann::json& json, tsl::ordered_map<std::string, std::string>& texts);

template <class Record>
void ReadJson(const nlohmann::json& json, Own<Record>& record) {
  record = Make<Record>();
  ReadJson(json, *record);
}
template <class Record>
void ReadJson(const nlohmann::json& json, std::vector<Own<Record>>& records) {
  if (!json.is_array()) throw Error("no list");
  for (const nlohmann::json& element : json) ReadJson(element, records.emplace_back());
}
template <class T>
void ReadJson(const nlohmann::json& json, Nullable<T>& value) {
  T contents;
  ReadJson(json, contents);
  value = std::move(contents);
}

template <class T>
void ReadJsonMember(const nlohmann::json& object, const char* key, T& field) {
  auto member = object.find(key);
  if (member == object.end() || member->is_null()) return;
  try {
    ReadJson(*member, field);
  } catch (const Error& error) {
    throw Error("{}: {}", key, error.what());
  }
}

}  // namespace game
