/*
 * Records what an animator does as one line of words, which tests compare with the expected text.
 * Behaviours look up the diary on the animator's own object, so both components must sit on the
 * same object.
 */
#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// Writes down the clip events of its object, and the calls of the behaviours below.
struct AnimatorDiary : Component {
  void Mark(const std::string& what) { Note(what); }
  void Step() { ++steps; }
  // Calls back into the animator from within its own event; the zero update passes no time.
  void Jump(const std::string& state) {
    GetSceneObject().Get<Animator>()->Play(state, 0, 0);
    GetSceneObject().Get<Animator>()->Update(0);
  }
  void Note(const std::string& what) {
    notes += (notes.empty() ? "" : " ") + what;
    // Comes last, as a test may destroy the diary's object here.
    then(what);
  }
  std::string notes;
  int steps = 0;
  Delegate<void(const std::string&)> then;
};

struct NotingBehaviour : StateBehaviour {
  void OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) override {
    // Repeated entries gain an apostrophe each: "+Idle", then "+Idle'", then "+Idle''".
    animator.GetSceneObject().Get<AnimatorDiary>()->Note("+" + name + std::string(entries++, '\''));
  }
  void OnStateUpdate(Animator&, const AnimatorStateInfo&, int) override { ++updates; }
  void OnStateExit(Animator& animator, const AnimatorStateInfo&, int) override {
    animator.GetSceneObject().Get<AnimatorDiary>()->Note("-" + name);
  }
  std::string name;
  int entries = 0;
  // Shared by all instances, so a test sets it to 0 before it counts.
  static inline int updates = 0;
};

}  // namespace engine
