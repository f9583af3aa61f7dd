#pragma once

namespace game {

// The tables of skills, effects and transformations.
class SkillData {
 public:
  static std::string GetChangeRoleIcon(int64_t modelID);
  static bool GetNpcHighResourceName(const std::string& name);
};

}  // namespace game
