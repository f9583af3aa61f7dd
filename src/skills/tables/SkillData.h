#pragma once

#include "config/RowMap.h"
#include "skills/tables/SkillCameraAnimation.h"
#include "skills/tables/SkillSoundInfo.h"

namespace game {

class SkillInfo;
class SkillStepInfo;

class ChangeRoleData;
class SkillEffectInfo;

// The tables of skills, effects and transformations.
class SkillData {
 public:
  static inline RowMap<int, SkillCameraAnimation> mCameraAnimationDic;
  static inline RowMap<int, SkillSoundInfo> mSkillSoundInfoDic;

  static std::string GetChangeRoleIcon(int64_t modelID);
  static bool GetNpcHighResourceName(const std::string& name);
  static ChangeRoleData* GetChangeRoleInfo(int64_t id);
  static SkillEffectInfo* GetSkillEffectInfo(int id);
  static SkillCameraAnimation* GetCameraAnimation(int modelId);
  static SkillSoundInfo* GetSkillSoundInfo(int soundId);
  static SkillInfo* GetSkillInfo(int64_t skillId);
  static SkillStepInfo* GetSkillStepInfo(int stepId);
};

}  // namespace game
