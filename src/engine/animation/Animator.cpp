/*
 * Lets callers swap the controller, ask for states and set parameters, and hooks the animator into
 * the frame. Play only leaves a request in its layer, which the next Advance enters. mLayers,
 * mValues and mBehaviours follow the order of the controller's layers, parameters and behaviours,
 * so StartAfresh rebuilds them together. It also raises mStarts, by which loops that call
 * behaviours notice that their states are void.
 */
#include "engine/animation/Animator.h"

#include "engine/core/Log.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

Animator::Playing Animator::Playing::From(const State& state, double time) {
  const AnimationClip& clip = *state.clip;
  // In a looping clip of 2 seconds, time 2.25 gives loop 2 and 0.5 seconds within it. With events
  // at 0.2 and 0.5, nextEvent is 1: an event exactly at the start is still to come.
  Playing playing{&state, time, clip.loop ? int64_t(time) : 0};
  double within = (time - double(playing.loop)) * clip.length;
  playing.nextEvent =
      std::ranges::lower_bound(clip.events, float(within), {}, &ClipEvent::time) - clip.events.begin();
  return playing;
}

AnimatorStateInfo Animator::Playing::Info() const {
  if (!state) return {};
  return {state->nameHash, state->pathHash, float(time), state->clip->length, state->clip->loop};
}

void Animator::SetController(AnimatorController* controller) {
  if (controller == mController.Get()) return;
  Own<AnimatorController> coming = ShareOwnership(controller);
  // The behaviours undo what they have done. A change that one of them makes meanwhile is overruled.
  bool wasAdvancing = std::exchange(mAdvancing, true);
  for (int layer = 0; layer < LayerCount(); ++layer) {
    Leave(mLayers[layer].current, layer);
    // The first call may have led to fewer layers, so the bound is checked again.
    if (layer < LayerCount()) Leave(mLayers[layer].next, layer);
  }
  // Not simply false: a behaviour or event may have called this from within Advance, which is
  // still running.
  mAdvancing = wasAdvancing;
  // Must come before the controller is replaced, as PlaceBone looks up mBones' indices in the old
  // controller's bones.
  ReturnToRest();
  mController = std::move(coming);
  StartAfresh();
}

void Animator::StartAfresh() {
  ++mStarts;
  mValues.clear();
  mLayers.clear();
  mBehaviours.clear();
  if (!mController) return;
  for (const AnimatorParameter& parameter : mController->parameters) mValues.push_back(parameter.initial);
  // Each layer needs at least one state.
  for (const AnimatorController::Layer& layer : mController->layers)
    mLayers.push_back({Playing::From(layer.states.front(), 0)});
  // The places stay empty until CallBehaviours first needs them.
  mBehaviours.resize(mController->behaviourCount);
}

void Animator::Play(std::string_view state, int layer, std::optional<float> normalizedTime) {
  Play(Hash(state), layer, normalizedTime);
}

void Animator::Play(int32_t state, int layer, std::optional<float> normalizedTime) {
  // Stops at the first layer that has the state. If none has, layer stays -1, which HasState
  // refuses.
  for (int first = 0; layer == kAnyLayer && first < LayerCount(); ++first)
    if (HasState(first, state)) layer = first;
  if (!HasState(layer, state)) return Warn("state", state);
  const State& wanted = mController->layers[layer].states[mController->FindState(layer, state)];
  PlayingLayer& playing = mLayers[layer];
  constexpr float kLatestStart = 1e6f;
  // An empty optional compares below 0, so it starts at 0, as negative times do. The cap keeps
  // infinity from the integer cast in From.
  float start = normalizedTime > 0 ? std::min(*normalizedTime, kLatestStart) : 0;
  playing.requested = Playing::From(wanted, start);
  playing.requestGoesOn = !normalizedTime;
  // Drops an earlier request too. During a transition the request stays, so that entering it ends
  // the transition.
  if (!normalizedTime && playing.current.state == &wanted && !playing.next.state) playing.requested = {};
}

void Animator::Update(float seconds) {
  // With 0, requested states are entered and posed, but OnStateUpdate isn't called.
  if (GetSceneObject().IsActive()) Advance(seconds, seconds > 0);
}

bool Animator::HasState(int layer, int32_t state) const {
  return mController && mController->FindState(layer, state) >= 0;
}

AnimatorStateInfo Animator::CurrentState(int layer) const {
  return size_t(layer) < mLayers.size() ? mLayers[layer].current.Info() : AnimatorStateInfo();
}

AnimatorStateInfo Animator::NextState(int layer) const {
  return size_t(layer) < mLayers.size() ? mLayers[layer].next.Info() : AnimatorStateInfo();
}

bool Animator::IsInTransition(int layer) const {
  return size_t(layer) < mLayers.size() && mLayers[layer].next.state;
}

const std::vector<AnimatorParameter>& Animator::Parameters() const {
  static const std::vector<AnimatorParameter> none;
  return mController ? mController->parameters : none;
}

bool Animator::HasParameter(int32_t parameter) const {
  return mController && mController->FindParameter(parameter) >= 0;
}

double Animator::Get(int32_t parameter) const {
  int index = mController ? mController->FindParameter(parameter) : -1;
  if (index < 0) Warn("parameter", parameter);
  return index < 0 ? 0 : mValues[index];
}

void Animator::Set(int32_t parameter, AnimatorParameter::Type type, double value) {
  int index = mController ? mController->FindParameter(parameter) : -1;
  if (index < 0 || mController->parameters[index].type != type)
    return Warn("parameter of this type", parameter);
  mValues[index] = value;
}

void Animator::Warn(const char* what, int32_t hash) const {
  if (logWarnings)
    Log::Warning(
        fmt::format("the animator of '{}' has no {} with the hash {}", GetSceneObject().Name(), what, hash));
}

void Animator::OnAnimationPass() {
  Advance(Time::Delta(), true);
  // Cleared before the delegate runs, so a goal lasts only if it is set again each pass.
  lookAt.weight = rightHand.positionWeight = rightHand.rotationWeight = 0;
  if (onInverseKinematics) onInverseKinematics();
}

void Animator::OnDisabled() {
  // While the object itself stays active, states, parameters and pose are kept.
  if (GetSceneObject().IsActive()) return;
  ReturnToRest();
  StartAfresh();
}

void Animator::OnCopied(const Component& original) {
  SetController(static_cast<const Animator&>(original).Controller());
}

void Animator::Leave(Playing& playing, int layer) {
  // The flag is cleared before the call, so a nested Leave can't exit the state twice.
  if (std::exchange(playing.entered, false)) CallBehaviours(&StateBehaviour::OnStateExit, playing, layer);
}

// Takes a copy of `playing`, as a behaviour may cause mLayers to be cleared.
void Animator::CallBehaviours(BehaviourCall call, Playing playing, int layer) {
  const State& state = *playing.state;
  if (state.behaviours.empty()) return;
  // Keeps `state` alive, which belongs to the controller, should a behaviour replace it.
  Own<AnimatorController> kept = mController;
  for (uint32_t i = 0, starts = mStarts; i < state.behaviours.size() && starts == mStarts; ++i) {
    LoopLists::Guarded([&] {
      Own<StateBehaviour>& place = mBehaviours[state.firstBehaviour + i];
      if (!place) place = state.behaviours[i].Make();
      // A second owner, because StartAfresh may empty mBehaviours during the call.
      Own<StateBehaviour> behaviour = place;
      (behaviour.Get()->*call)(*this, playing.Info(), layer);
    });
  }
}

}  // namespace engine
