#pragma once

#include "engine/core/Object.h"

namespace game {

// A member of the role's team.
class TeamDataInfo : public Object {
 public:
  int64_t rguid = 0;
  int job = 0, sex = 0;
  std::string fashion, enchant;
};

// The role's team.
class TeamDataProvider {
 public:
  static void GetTeamDataList(std::vector<Own<TeamDataInfo>>& list, bool noalloc);
};

}  // namespace game
