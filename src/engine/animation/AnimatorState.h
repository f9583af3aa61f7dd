#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Object.h"

namespace engine {

class Animator;

// The number that stands for the name of a state or parameter (FNV-1a).
constexpr int32_t AnimatorHash(std::string_view name) {
  uint32_t hash = 2166136261u;
  for (char letter : name) hash = (hash ^ uint8_t(letter)) * 16777619u;
  return int32_t(hash);
}

// A state as it plays; all zero for none.
struct AnimatorStateInfo {
  int32_t shortNameHash = 0;
  int32_t fullPathHash = 0;  // of "Layer.State"
  float normalizedTime = 0;  // how many times its clip has been played
  float length = 0;          // of its clip, in seconds
  bool loop = false;

  bool IsName(std::string_view name) const { return Is(AnimatorHash(name)); }
  bool Is(int32_t hash) const { return hash == shortNameHash || hash == fullPathHash; }
};

// What a controller attaches to a state. Each animator makes an object of its own for each state, when it
// first enters it. Errors that the calls raise are logged.
class StateBehaviour : public Object {
 public:
  // During a transition both states play: the new one is entered at its start, the old one left at its end.
  virtual void OnStateEnter(Animator& /*animator*/, const AnimatorStateInfo& /*state*/, int /*layer*/) {}
  virtual void OnStateUpdate(Animator& /*animator*/, const AnimatorStateInfo& /*state*/, int /*layer*/) {}
  virtual void OnStateExit(Animator& /*animator*/, const AnimatorStateInfo& /*state*/, int /*layer*/) {}
};

}  // namespace engine
