#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/math/Math.h"

namespace game {

// Reads the delimited texts in cells of the configuration tables. A part that is no number is 0.
class StringParseUntil {
 public:
  // Entries separated by ";"; an incomplete one is skipped and a later one replaces an earlier one with its
  // key. An empty text gives nothing.
  static std::optional<tsl::ordered_map<std::string, int>> ParseStr2Dic(const std::string& text);  // a:1
  static std::optional<tsl::ordered_map<int64_t, int>> ParseStr2LongDic(const std::string& text);  // 1,1
  static std::optional<tsl::ordered_map<int, float>> ParseStr2IntDic(const std::string& text);     // 1,0.5

  // Zero when the text has too few parts. The first form separates them by ";", the others by ",".
  static void ParseStr2Vec3(Vector3& pos, const std::string& text);
  static Vector3 ParseStr2Vec3(const std::string& text);
  static Vector2 ParseStr2Vec2(const std::string& text);

  // Red, green and blue from 0 to 255. With too few parts the first is opaque black, the second transparent.
  static Color ParseStr2Color32(const std::string& text);
  static Color ParseStr2Color(const std::string& text, char flag);

  // An element for each part between the separators `flag`; none for an empty text.
  static std::vector<std::string> ParseStr2List(const std::string& text, char flag);
  static std::vector<int64_t> ParseStr2LongList(const std::string& text, char flag);
  static std::vector<int> ParseStr2IntList(const std::string& text, char flag);
  static std::vector<uint16_t> ParseStr2ushortList(const std::string& text, char flag);
};

}  // namespace game
