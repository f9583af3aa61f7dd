#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

namespace game {

using TextList = std::vector<std::string>;
using TextMap = std::unordered_map<std::string, std::string>;

// The global settings and the facts of the running session. GlobalData.def lists the plain ones, which are
// read and written as GlobalData::HeartBeat.
class GlobalData {
 public:
#define SETTING(type, name, initial) static type name;
#include "app/GlobalData.def"

  // Puts every setting back to its default.
  static void Reset();
};

}  // namespace game
