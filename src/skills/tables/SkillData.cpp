#include "skills/tables/SkillData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::string SkillData::GetChangeRoleIcon(int64_t) {
  NOT_BUILT_YET();
}

bool SkillData::GetNpcHighResourceName(const std::string&) {
  NOT_BUILT_YET();
}

ChangeRoleData* SkillData::GetChangeRoleInfo(int64_t) {
  NOT_BUILT_YET();
}

SkillEffectInfo* SkillData::GetSkillEffectInfo(int) {
  NOT_BUILT_YET();
}

SkillCameraAnimation* SkillData::GetCameraAnimation(int modelId) {
  PATCHABLE(modelId);
  return mCameraAnimationDic.Find(modelId);
}

SkillInfo* SkillData::GetSkillInfo(int64_t) {
  NOT_BUILT_YET();
}

SkillStepInfo* SkillData::GetSkillStepInfo(int) {
  NOT_BUILT_YET();
}

SkillSoundInfo* SkillData::GetSkillSoundInfo(int soundId) {
  PATCHABLE(soundId);
  return mSkillSoundInfoDic.Find(soundId);
}

}  // namespace game
