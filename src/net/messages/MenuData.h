#pragma once

#include <cstdint>
#include <string>

namespace game {

// An entry of a menu that the server shows.
struct MenuData {
  int32_t nType = 0;
  int32_t nMark = 0;
  std::string info;
};

}  // namespace game
