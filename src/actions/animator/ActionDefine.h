#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimatorState.h"

namespace game {

// The names that tie the client to the models' animator controllers. One hash stands for both the state and
// the parameter of a name.
class ActionDefine {
 public:
#define HASH_OF(member, text) static constexpr int32_t member = AnimatorHash(text);
#define HASH(name) HASH_OF(Action_##name, #name)
#define NAMED(member, text) static const std::string member;
#define NAME(member) static const std::string member;
#include "actions/animator/ActionDefine.def"

  static constexpr int mAttackMaxCount = 4;

  static const std::vector<std::string> skill_winds, skill_winds_target, warning_action, Skills, BackSkills;
  static const std::vector<std::string> RuntimeController, QteRuntimeController;  // by job, from job 1
};

}  // namespace game
