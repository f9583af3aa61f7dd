#include "skills/tables/SkillInfo.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

const std::vector<int>& SkillInfo::GetSkillBeHurtEffect() {
  NOT_BUILT_YET();
}

const std::vector<int>& SkillInfo::mConsumeType() {
  NOT_BUILT_YET();
}

const std::vector<std::string>& SkillInfo::mConsumeValue() {
  NOT_BUILT_YET();
}

}  // namespace game
