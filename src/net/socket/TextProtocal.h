#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace game {

class VarList;

// One line of the text-server exchange and the values it stands for: tokens between spaces, whose first
// character tells the kind.
class TextProtocal {
 public:
  // False at the first invalid token; the values before it are in the list.
  static bool DeocdeMessage(const std::string& line, VarList& list);
  static bool EncodeMessage(const VarList& list, std::string& text);

  static bool DecodeString(const std::string& token, VarList& list);
  static std::string StringToText(std::span<const uint8_t> bytes);
  static char IntToHex(int value);
  static int HexToInt(char digit);  // 0 for a character that is no digit
};

}  // namespace game
