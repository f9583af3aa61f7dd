#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays the states of a controller on its object, in the loop's animation pass: runs their behaviours, calls
// their clips' events and moves their bones. States and parameters go by name or by the name's Hash; one that
// the controller lacks is ignored. It starts afresh when its object has been inactive.
class Animator : public Component {
  struct PlayingLayer;
  struct BoundBone;

  // What each frame asks for, side by side.
  Own<AnimatorController> mController;
  std::vector<double> mValues;  // of the parameters
  std::vector<PlayingLayer> mLayers;
  std::vector<Own<StateBehaviour>> mBehaviours;
  std::vector<BoundBone> mBones;  // found with the first pose
  uint32_t mStarts = 0;  // when it changes under a call, all that the caller knew of the states is void
  bool mAdvancing = false;

 public:
  static constexpr int kAnyLayer = -1;

  // Goals of inverse kinematics; they count for one frame, by their weights.
  struct LookAt {
    Vector3 position{0};
    float weight = 0, bodyWeight = 0, headWeight = 0;
  };
  struct HandGoal {
    Vector3 position{0};
    Quaternion rotation{kNoRotation};
    float positionWeight = 0, rotationWeight = 0;
  };

  float speed = 1;
  bool logWarnings = false;  // of states and parameters that the controller lacks
  HandGoal rightHand;
  LookAt lookAt;
  Delegate<void()> onInverseKinematics;  // after each pass, to set the goals

  static int32_t Hash(std::string_view name) { return AnimatorHash(name); }

  READABLE AnimatorController* Controller() const { return mController.Get(); }
  // Leaves the playing states; the new controller begins with its first states and its own parameters.
  void SetController(AnimatorController* controller);

  // The state is entered in the next pass or Update, without a transition; the last play counts. Without a
  // start time a state that is already playing just goes on.
  void Play(std::string_view state, int layer = kAnyLayer, std::optional<float> normalizedTime = {});
  void Play(int32_t state, int layer = kAnyLayer, std::optional<float> normalizedTime = {});
  // Plays on by this time, now; by 0 to enter what Play has asked for. From within a behaviour or an event it
  // does nothing, as a play is then entered as soon as the call returns.
  void Update(float seconds);

  READABLE int LayerCount() const { return int(mLayers.size()); }
  bool HasState(int layer, int32_t state) const;
  AnimatorStateInfo CurrentState(int layer) const;  // the old one until a transition ends
  AnimatorStateInfo NextState(int layer) const;     // of a transition
  bool IsInTransition(int layer) const;

  READABLE const std::vector<AnimatorParameter>& Parameters() const;
  bool HasParameter(int32_t parameter) const;
  bool GetBool(int32_t parameter) const { return Get(parameter) != 0; }
  bool GetBool(std::string_view parameter) const { return GetBool(Hash(parameter)); }
  int32_t GetInteger(int32_t parameter) const { return int32_t(Get(parameter)); }
  int32_t GetInteger(std::string_view parameter) const { return GetInteger(Hash(parameter)); }
  float GetFloat(int32_t parameter) const { return float(Get(parameter)); }
  float GetFloat(std::string_view parameter) const { return GetFloat(Hash(parameter)); }
  void SetBool(int32_t parameter, bool value) { Set(parameter, AnimatorParameter::Type::Bool, value); }
  void SetBool(std::string_view parameter, bool value) { SetBool(Hash(parameter), value); }
  void SetInteger(int32_t parameter, int32_t value) { Set(parameter, AnimatorParameter::Type::Int, value); }
  void SetInteger(std::string_view parameter, int32_t value) { SetInteger(Hash(parameter), value); }
  void SetFloat(int32_t parameter, float value) { Set(parameter, AnimatorParameter::Type::Float, value); }
  void SetFloat(std::string_view parameter, float value) { SetFloat(Hash(parameter), value); }

  void OnAnimationPass() override;
  void OnDisabled() override;
  void OnCopied(const Component& original) override;

 private:
  using State = AnimatorController::State;
  using Transition = AnimatorController::Transition;

  struct Playing {
    const State* state = nullptr;
    double time = 0;   // normalized
    int64_t loop = 0;  // of the next event
    size_t nextEvent = 0;
    bool entered = false;

    static Playing From(const State& state, double time);
    AnimatorStateInfo Info() const;
  };
  struct PlayingLayer {
    Playing current, next, requested;
    bool requestGoesOn = false;               // with the time that the state has, if it is playing
    double blendTime = 0, blendDuration = 0;  // of the transition to `next`
  };
  struct BoundBone {
    Ref<Transform> bone;
    BonePose rest;
  };
  class Run;  // one advance of time, in AnimatorRun.cpp

  double Get(int32_t parameter) const;
  void Set(int32_t parameter, AnimatorParameter::Type type, double value);
  void Warn(const char* what, int32_t hash) const;
  void StartAfresh();
  void Advance(double seconds, bool isFrame);
  void Leave(Playing& playing, int layer);
  using BehaviourCall = void (StateBehaviour::*)(Animator&, const AnimatorStateInfo&, int);
  void CallBehaviours(BehaviourCall call, Playing playing, int layer);

  // In AnimatorPose.cpp.
  void Pose();
  void ReturnToRest();
  void PlaceBone(size_t index, const BonePose& pose);
};

}  // namespace engine
