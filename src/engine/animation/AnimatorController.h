#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorState.h"

namespace engine {

struct ClassInfo;

struct AnimatorParameter {
  enum class Type { Bool, Int, Float };
  std::string name;
  int32_t nameHash = 0;
  Type type = Type::Bool;
  double initial = 0;
};

// The states that animators play and the ways between them. Any number of animators share one;
// docs/animator.md shows how it is authored.
class AnimatorController : public Asset {
 public:
  struct HIDDEN Condition {
    enum class Test { Equal, NotEqual, Greater, Less };
    int parameter;
    Test test;
    double value;
  };
  struct HIDDEN Transition {
    int state;
    std::vector<Condition> conditions;  // all must hold
    std::optional<double> exitTime;     // normalized; below 1 it comes again in each loop
    float duration = 0;
  };
  struct HIDDEN Behaviour {
    const ClassInfo* type;
    std::vector<std::pair<std::string, std::string>> fields;

    Own<StateBehaviour> Make() const;
  };
  struct HIDDEN State {
    std::string name;
    int32_t nameHash = 0, pathHash = 0;
    Own<AnimationClip> clip;
    std::vector<int> bones;  // for each of the clip's tracks
    float speed = 1;
    int speedParameter = -1;
    std::vector<Behaviour> behaviours;
    size_t firstBehaviour = 0;  // its place among those of all states
    std::vector<Transition> transitions;
  };
  struct HIDDEN Layer {
    std::string name;
    std::vector<State> states;  // it starts with the first
    std::vector<Transition> fromAnyState;
    std::unordered_map<int32_t, int> stateOfHash;
  };
  // A bone that some clip keys, and what of it.
  struct HIDDEN Bone {
    const BoneTrack* track;
    bool position = false, rotation = false, scale = false;
  };

  // Raises an Error that tells what is wrong, and where in `origin`.
  HIDDEN static Own<AnimatorController> Parse(std::string_view text, const std::string& origin);

  // -1 when there is none.
  HIDDEN int FindParameter(int32_t hash) const;
  HIDDEN int FindState(int layer, int32_t hash) const;

  HIDDEN std::vector<AnimatorParameter> parameters;
  HIDDEN std::vector<Layer> layers;
  HIDDEN std::vector<Bone> bones;
  HIDDEN size_t behaviourCount = 0;
};

}  // namespace engine
