// How time passes in an animator.

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// Plays one layer on by some time. The time is cut where a transition begins or ends, so that a long frame
// goes through the same states and events as many short ones. Every call of a behaviour or an event may play
// another state or replace the controller: the steps return false when it has been replaced.
class Animator::Run {
 public:
  Run(Animator& animator, int layer) : mAnimator(animator), mIndex(layer), mStarts(animator.mStarts) {}

  void Play(double seconds) {
    constexpr int kMostChanges = 32;  // ends a circle of states that take no time
    for (int change = 0; change < kMostChanges; ++change) {
      if (!EnterRequested() || !Enter(Layer().current)) return;
      if (Layer().requested.state) continue;
      bool changed = Layer().next.state ? Blend(seconds) : PlayToTransition(seconds);
      if (!IsValid() || (!changed && !Layer().requested.state)) return;
    }
  }

  void CallUpdates() {
    for (Playing PlayingLayer::*which : {&PlayingLayer::current, &PlayingLayer::next})
      if (IsValid() && (Layer().*which).entered)
        mAnimator.CallBehaviours(&StateBehaviour::OnStateUpdate, Layer().*which, mIndex);
  }

 private:
  static constexpr double kNever = std::numeric_limits<double>::infinity();

  bool IsValid() const { return mAnimator.mStarts == mStarts; }
  PlayingLayer& Layer() const { return mAnimator.mLayers[mIndex]; }
  const AnimatorController::Layer& Authored() const { return mAnimator.mController->layers[mIndex]; }

  bool Enter(Playing& playing) {
    if (!std::exchange(playing.entered, true))
      mAnimator.CallBehaviours(&StateBehaviour::OnStateEnter, playing, mIndex);
    return IsValid();
  }
  bool Leave(Playing& playing) {
    mAnimator.Leave(playing, mIndex);
    return IsValid();
  }

  bool EnterRequested() {
    PlayingLayer& layer = Layer();
    if (!layer.requested.state) return true;
    Playing coming = std::exchange(layer.requested, {});
    for (Playing* playing : {&layer.current, &layer.next})
      if (layer.requestGoesOn && playing->state == coming.state && !coming.entered) {
        coming = *playing;
        playing->entered = false;  // it isn't left
      }
    if (!Leave(layer.current) || !Leave(layer.next)) return false;
    layer.current = coming;
    layer.next = {};
    return true;
  }

  // These two use up `seconds` as far as they get, and tell whether the layer's states have changed.
  bool PlayToTransition(double& seconds) {
    auto [way, wait] = FirstTransition();
    double slice = std::min(wait, seconds);
    if (!Pass(Layer().current, slice)) return false;
    seconds -= slice;
    if (Layer().requested.state || wait > slice) return false;
    if (!Holds(*way)) return true;  // an event has changed a parameter
    mTookUntimedWay |= !way->exitTime;
    Layer().next = Playing::From(Authored().states[way->state], 0);
    Layer().blendTime = 0;
    Layer().blendDuration = way->duration;
    return way->duration > 0 ? Enter(Layer().next) : EndTransition();
  }

  bool Blend(double& seconds) {
    double left = Layer().blendDuration - Layer().blendTime, slice = std::min(left, seconds);
    if (!Pass(Layer().current, slice) || !Pass(Layer().next, slice)) return false;
    seconds -= slice;
    Layer().blendTime += slice;
    return slice >= left && EndTransition();
  }

  bool EndTransition() {
    if (!Leave(Layer().current)) return false;
    Layer().current = std::exchange(Layer().next, {});
    return true;
  }

  // The transition that comes first if the parameters stay, and the seconds until it does.
  std::pair<const Transition*, double> FirstTransition() const {
    const Playing& playing = Layer().current;
    std::pair<const Transition*, double> first{nullptr, kNever};
    auto consider = [&](const Transition& way) {
      // One a frame: conditions that contradict each other shall not spin.
      if ((!way.exitTime && mTookUntimedWay) || !Holds(way)) return;
      if (double wait = SecondsUntil(way, playing); wait < first.second) first = {&way, wait};
    };
    for (const Transition& way : Authored().fromAnyState)
      if (&Authored().states[way.state] != playing.state) consider(way);
    for (const Transition& way : playing.state->transitions) consider(way);
    return first;
  }

  bool Holds(const Transition& way) const {
    return std::ranges::all_of(way.conditions, [&](const AnimatorController::Condition& condition) {
      using Test = AnimatorController::Condition::Test;
      double value = mAnimator.mValues[condition.parameter];
      if (condition.test == Test::Greater) return value > condition.value;
      if (condition.test == Test::Less) return value < condition.value;
      return (value == condition.value) == (condition.test == Test::Equal);
    });
  }

  double SecondsUntil(const Transition& way, const Playing& playing) const {
    if (!way.exitTime) return 0;
    double exit = *way.exitTime;
    if (playing.state->clip->loop && exit < 1) exit += std::max(std::ceil(playing.time - exit), 0.0);
    if (playing.time >= exit) return 0;
    return Pace(*playing.state) > 0 ? (exit - playing.time) / Pace(*playing.state) : kNever;
  }

  // In plays of the clip a second.
  double Pace(const State& state) const {
    double speed = state.speed * (state.speedParameter < 0 ? 1 : mAnimator.mValues[state.speedParameter]);
    return speed > 0 && state.clip->length > 0 ? speed / state.clip->length : 0;
  }

  // Moves a state's time on and calls the events on the way. Once one of them has asked for another state,
  // later moments are not reached, and `seconds` is cut short.
  bool Pass(Playing& playing, double& seconds) {
    constexpr double kMostLoops = 1000, kRounding = 1e-9;
    const AnimationClip& clip = *playing.state->clip;
    const double start = playing.time, pace = Pace(*playing.state);
    const double end = start + (seconds > 0 ? std::min(seconds * pace, kMostLoops) : 0);
    while (!clip.events.empty()) {
      if (playing.nextEvent == clip.events.size()) {
        if (!clip.loop) break;
        playing.nextEvent = 0;
        ++playing.loop;
      }
      const ClipEvent& event = clip.events[playing.nextEvent];
      double moment = double(playing.loop) + event.time / clip.length;
      if (!(moment <= end + kRounding) || (Layer().requested.state && moment > playing.time)) break;
      playing.time = std::max(playing.time, moment);
      ++playing.nextEvent;
      CallClipEvent(event, mAnimator.GetTransform());
      if (!IsValid()) return false;
    }
    if (!Layer().requested.state) {
      playing.time = std::max(playing.time, end);
    } else if (pace > 0) {
      seconds = std::min((playing.time - start) / pace, seconds);
    }
    return true;
  }

  Animator& mAnimator;
  const int mIndex;
  const uint32_t mStarts;
  bool mTookUntimedWay = false;
};

void Animator::Advance(double seconds, bool isFrame) {
  if (mAdvancing || !mController) return;
  mAdvancing = true;
  Own<AnimatorController> kept = mController;
  double scaled = seconds > 0 && speed > 0 ? seconds * speed : 0;
  for (uint32_t layer = 0, starts = mStarts; layer < mLayers.size() && starts == mStarts; ++layer)
    Run(*this, int(layer)).Play(scaled);
  Pose();
  for (int layer = 0; isFrame && layer < LayerCount(); ++layer) Run(*this, layer).CallUpdates();
  // What the calls have asked of other layers, or of another controller, shows in this frame too.
  for (int layer = 0; layer < LayerCount() && GetSceneObject().IsActive(); ++layer) {
    if (!mLayers[layer].requested.state) continue;
    kept = mController;
    Run(*this, layer).Play(0);
  }
  mAdvancing = false;
}

}  // namespace engine
