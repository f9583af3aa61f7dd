#pragma once

#include "engine/core/Object.h"

namespace game {

class UNBUILT SkillInfoDataItem;

// The tables that tell panels of skills.
class SkillInfoData {
 public:
  static SkillInfoDataItem* GetSkillInfo(int64_t skillId);
};

}  // namespace game
