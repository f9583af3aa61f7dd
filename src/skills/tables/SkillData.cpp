#include "skills/tables/SkillData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::string SkillData::GetChangeRoleIcon(int64_t) {
  NOT_BUILT_YET();
}

bool SkillData::GetNpcHighResourceName(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
