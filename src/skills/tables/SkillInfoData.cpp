/*
 * Defines GetSkillInfo, whose whole body is the NOT_BUILT_YET macro.
 */
#include "skills/tables/SkillInfoData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

SkillInfoDataItem* SkillInfoData::GetSkillInfo(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
