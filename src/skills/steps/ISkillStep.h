#pragma once

#include "engine/core/Object.h"

namespace game {

class IUnitObject;

// The base of the steps in which a skill is played.
class ISkillStep : public Object {
 public:
  int64_t SkillIndex = 0;

  static Own<ISkillStep> CreateSkillStep(const std::string& stepType, const std::string& skillId, int step);
  virtual void OnInit(IUnitObject* sender, int64_t skillId, int step);
};

}  // namespace game
