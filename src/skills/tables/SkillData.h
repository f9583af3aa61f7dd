#pragma once

namespace game {

class SkillCameraAnimation;

class ChangeRoleData;
class SkillEffectInfo;

// The tables of skills, effects and transformations.
class SkillData {
 public:
  static std::string GetChangeRoleIcon(int64_t modelID);
  static bool GetNpcHighResourceName(const std::string& name);
  static ChangeRoleData* GetChangeRoleInfo(int64_t id);
  static SkillEffectInfo* GetSkillEffectInfo(int id);
  static SkillCameraAnimation* GetCameraAnimation(int modelId);
};

}  // namespace game
