/*
 * Parses the bytes as an animator controller and plays the states of its last layer on a new
 * object, each for three steps of time. An Error from any step ends the attempt, and the loop and
 * the log are put back after either outcome.
 */
#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"

// A controller's file: what is accepted is played, each state and with every parameter set.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace engine;
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  try {
    Own<AnimatorController> controller =
        AnimatorController::Parse({reinterpret_cast<const char*>(data), size}, "");
    Animator& animator = SceneObject::Create("model").Add<Animator>();
    animator.SetController(controller.Get());
    for (const AnimatorController::State& state : controller->layers.back().states) {
      animator.Play(state.nameHash);
      for (float seconds : {0.f, 0.03f, 0.3f}) animator.Update(seconds);
      // These values are set after the updates, so they first count in the updates of the state
      // that is played next.
      for (const AnimatorParameter& parameter : animator.Parameters()) {
        animator.SetBool(parameter.nameHash, true);
        animator.SetInteger(parameter.nameHash, 1);
      }
    }
  } catch (const Error&) {
  }
  Loop::Reset();
  Log::Redirect(std::move(sink));
  return 0;
}
