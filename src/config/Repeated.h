#pragma once

#include "config/FormerRows.h"

namespace game {

// What happens to a row whose key is already there.
class HIDDEN Repeated {
 public:
  static const Repeated kReplaces;  // it takes the earlier row's place
  static const Repeated kUpdates;   // the earlier row takes its values, and references to it stay
  static const Repeated kIgnored;   // the earlier row stays
  static const Repeated kFails;     // the earlier row stays, and the reading of the table ends with an Error
  // The earlier row stays, and the log gets a line of the text and the key: as an error, or as plain news.
  static Repeated Logged(const char* text) { return {Kind::Logged, text}; }
  static Repeated Noted(const char* text) { return {Kind::Noted, text}; }

  // Stores a row or a plain value by this rule.
  template <class Map>
  void Store(Map& map, const typename Map::key_type& key, typename Map::mapped_type entry) const {
    if (map.try_emplace(key, std::move(entry)).second) return;  // which moves only what it stores
    if (mKind == Kind::Replaces) {
      BuryFormer(std::exchange(map[key], std::move(entry)));
    } else if (mKind == Kind::Updates) {
      Update(map[key], entry);
    } else if constexpr (std::is_enum_v<typename Map::key_type>) {
      Report(std::to_string(int64_t(key)));
    } else {
      Report(fmt::format("{}", key));
    }
  }

 private:
  enum class Kind { Replaces, Updates, Ignored, Fails, Logged, Noted };
  Repeated(Kind kind, const char* text = "") : mKind(kind), mText(text) {}

  template <class T>
  static void Update(T& known, const T& value) {
    known = value;
  }
  template <class Row>
  static void Update(Own<Row>& known, const Own<Row>& row) {
    *known = *row;
  }
  void Report(const std::string& key) const;

  Kind mKind;
  const char* mText;
};

}  // namespace game
