#include "skills/steps/ISkillStep.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

Own<ISkillStep> ISkillStep::CreateSkillStep(const std::string&, const std::string&, int) {
  NOT_BUILT_YET();
}

void ISkillStep::OnInit(IUnitObject*, int64_t, int) {
  NOT_BUILT_YET();
}

}  // namespace game
