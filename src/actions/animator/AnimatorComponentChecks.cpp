/*
 * Answers questions about what the animator is playing, by comparing the current state of a layer
 * with hashed or plain state names. Short lists are hashed at compile time and scanned; long ones
 * are hashed and sorted on first use and searched by halves. A list of checks is turned into
 * methods by the macros below, which end in the same few helpers as the handwritten checks.
 * Attacks are the special case: an archer's are read from the upper layer, other units' from the
 * body layer. The state checks answer false while the component is not live.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "engine/core/Lists.h"
#include "features/social/relations/SocialactionsData.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// The array takes its length from the number of names, and being constexpr it lets the macros keep
// their hashes as compile-time constants.
template <class... Names>
constexpr std::array<int32_t, sizeof...(Names)> StateHashes(Names... names) {
  return {AnimatorHash(names)...};
}

// The states of several lists. Some have hundreds, so they are searched by halves.
class StateGroup {
 public:
  // Flattens the lists into one. A name present in two lists gives its hash twice, which does not
  // change the result of a search.
  StateGroup(std::initializer_list<std::vector<std::string>> lists) {
    for (const auto& names : lists)
      for (const std::string& name : names) mHashes.push_back(AnimatorHash(name));
    // binary_search needs ascending order, and nothing adds to the hashes after this sort.
    std::ranges::sort(mHashes);
  }

  // A state matches by its short name or by its full path, so the lists may hold names of either
  // form. The caller must have checked the animator, since it comes as a reference.
  bool IsPlayedBy(const Animator& animator) const {
    AnimatorStateInfo state = animator.CurrentState(AnimatorComponent::kBodyLayer);
    return std::ranges::binary_search(mHashes, state.shortNameHash) ||
           std::ranges::binary_search(mHashes, state.fullPathHash);
  }

 private:
  std::vector<int32_t> mHashes;
};

}  // namespace

// Entries of this kind produce no method here; the empty macro lets the included list still
// mention them.
#define OTHER(test)
// Turns one entry into a method that is true while the body layer plays one of the listed states.
#define STATES(test, ...)                                     \
  bool AnimatorComponent::test() const {                      \
    PATCHABLE(this);                                          \
    static constexpr auto kStates = StateHashes(__VA_ARGS__); \
    return Plays(kStates);                                    \
  }
// The argument "needed" comes with its own parentheses, so that ("a", "b") turns "StateHashes
// needed" into the call StateHashes("a", "b"). Plays must stay on the left of the &&: it rejects a
// component that is not live before HasAnyState uses the animator.
#define STATES_WITH(test, needed, ...)                        \
  bool AnimatorComponent::test() const {                      \
    PATCHABLE(this);                                          \
    static constexpr auto kNeeded = StateHashes needed;       \
    static constexpr auto kStates = StateHashes(__VA_ARGS__); \
    return Plays(kStates) && HasAnyState(kNeeded);            \
  }
// Goes through CheckActionStatus name by name instead of comparing hashes, so a change to that
// method also changes these checks. The strings are built once, on the first call.
#define ASKS(test, ...)                                                                                \
  bool AnimatorComponent::test() const {                                                               \
    PATCHABLE(this);                                                                                   \
    static const std::string kStates[] = {__VA_ARGS__};                                                \
    return std::ranges::any_of(kStates,                                                                \
                               [this](const std::string& state) { return CheckActionStatus(state); }); \
  }
// The archer's states come first, in their own parentheses, and the other units' states follow as
// plain arguments.
#define ATTACK(test, shots, ...)                              \
  bool AnimatorComponent::test() const {                      \
    PATCHABLE(this);                                          \
    static constexpr auto kShots = StateHashes shots;         \
    static constexpr auto kStates = StateHashes(__VA_ARGS__); \
    return PlaysAttack(kShots, kStates);                      \
  }
#include "actions/animator/AnimatorChecks.def"

// The state is fetched once and compared with the whole list, so one answer never mixes two
// states.
bool AnimatorComponent::Plays(std::span<const int32_t> states) const {
  if (!IsLive()) return false;
  AnimatorStateInfo current = mAnimator->CurrentState(kBodyLayer);
  return std::ranges::any_of(states, [&](int32_t state) { return current.Is(state); });
}

// Asks whether the controller has one of these states at all, playing or not. It does not test
// mAnimator, so call it after a check that does.
bool AnimatorComponent::HasAnyState(std::span<const int32_t> states) const {
  return std::ranges::any_of(states, [&](int32_t state) { return mAnimator->HasState(kBodyLayer, state); });
}

// An archer strikes with the upper layer while the body layer may be running, so its body states
// say nothing about the attack. As a side effect the archer's branch refreshes
// mAnimatorStateInfo1, and it compares short names alone.
bool AnimatorComponent::PlaysAttack(std::span<const int32_t> shots, std::span<const int32_t> states) const {
  if (!IsArcher()) return Plays(states);
  if (!IsLive()) return false;
  mAnimatorStateInfo1 = mAnimator->CurrentState(kUpperLayer);
  return Contains(shots, mAnimatorStateInfo1.shortNameHash);
}

bool AnimatorComponent::isAttack() const {
  PATCHABLE(this);
  using A = ActionDefine;
  // The archer's list has the leaning shots, but neither the fifth attack nor the wind target ones
  // that the list below has.
  static constexpr int32_t kShots[] = {A::hash_attack1,    A::hash_attack2,     A::hash_attack3,
                                       A::hash_attack4,    A::hash_leanattack1, A::hash_leanattack2,
                                       A::hash_leanattack3};
  static constexpr int32_t kStrikes[] = {A::hash_attack1,
                                         A::hash_attack2,
                                         A::hash_attack3,
                                         A::hash_attack4,
                                         A::hash_attack5,
                                         A::hash_wind_target_attack1,
                                         A::hash_wind_target_attack2,
                                         A::hash_wind_target_attack3};
  if (!IsLive()) return false;
  // While an archer has a controller with "social" in its name, it counts as not attacking,
  // whatever the upper layer plays. The live check above has to come first, as the controller is
  // used here without a test.
  if (UnitObject && UnitObject->mIsArrow &&
      mAnimator->Controller()->Name().find("social") != std::string::npos)
    return false;
  return PlaysAttack(kShots, kStrikes);
}

bool AnimatorComponent::isSkill() const {
  PATCHABLE(this);
  using A = ActionDefine;
  // Rolling, rolling back and dashing count as skills too, so callers that wait for a skill to end
  // wait for these as well.
  static const StateGroup kSkills{A::Skills, A::skill_winds, {A::Roll, A::RollBack, A::Dash}};
  return IsLive() && kSkills.IsPlayedBy(*mAnimator);
}

bool AnimatorComponent::isSkillWind() const {
  PATCHABLE(this);
  using A = ActionDefine;
  static const StateGroup kWinds{
      A::skill_winds, {A::skill_wind_loop, A::skill_wind_loop1, A::skill_wind_loop2, A::skill_wind_loop3}};
  return IsLive() && kWinds.IsPlayedBy(*mAnimator);
}

bool AnimatorComponent::isSkillWindTarget() const {
  PATCHABLE(this);
  using A = ActionDefine;
  // The three wind target attacks belong to this group besides the loops, so this check can be
  // true during a strike.
  static const StateGroup kWinds{A::skill_winds_target,
                                 {A::skill_wind_target_loop, A::skill_wind_target_loop1,
                                  A::skill_wind_target_loop2, A::skill_wind_target_loop3},
                                 {A::wind_target_attack1, A::wind_target_attack2, A::wind_target_attack3}};
  return IsLive() && kWinds.IsPlayedBy(*mAnimator);
}

bool AnimatorComponent::isBackSkill() const {
  PATCHABLE(this);
  static const StateGroup kBackSkills{ActionDefine::BackSkills};
  return IsLive() && kBackSkills.IsPlayedBy(*mAnimator);
}

bool AnimatorComponent::isWarning() const {
  PATCHABLE(this);
  static const StateGroup kWarnings{ActionDefine::warning_action};
  return IsLive() && kWarnings.IsPlayedBy(*mAnimator);
}

bool AnimatorComponent::IsSocialControllerActive() const {
  // Compares the controller objects, not their names. Without a social controller the answer is
  // false, even if the animator has no controller either.
  return mSRAnimatorController && mAnimator && mAnimator->Controller() == mSRAnimatorController.Get();
}

bool AnimatorComponent::isSealIng() const {
  PATCHABLE(this);
  static constexpr auto kSeals = StateHashes("Seal_Loop", "Seal");
  // State names mean something within one controller, so the seal states count while the social
  // controller is active and not otherwise.
  return IsSocialControllerActive() && Plays(kSeals);
}

bool AnimatorComponent::isSocialActions() const {
  PATCHABLE(this);
  if (!IsLive() || !IsSocialControllerActive()) return false;
  AnimatorStateInfo state = mAnimator->CurrentState(kBodyLayer);
  // The actions come from the social table at the time of the call, so new rows need no change
  // here.
  return std::ranges::any_of(SocialactionsData::GetSocialActions(),
                             [&](const std::string& action) { return state.IsName(action); });
}

bool AnimatorComponent::isInTransition() const {
  PATCHABLE(this);
  return IsLive() && mAnimator->IsInTransition(kBodyLayer);
}

bool AnimatorComponent::isAnimName(const std::string& actionName) const {
  PATCHABLE(this, actionName);
  return IsLive() && mAnimator->CurrentState(kBodyLayer).IsName(actionName);
}

// Same test as isAnimName; the methods made by ASKS depend on this one.
bool AnimatorComponent::CheckActionStatus(const std::string& actionName) const {
  PATCHABLE(this, actionName);
  return IsLive() && mAnimator->CurrentState(kBodyLayer).IsName(actionName);
}

AnimatorStateInfo AnimatorComponent::GetAnimatorStateInfo() {
  PATCHABLE(this);
  // Without a controller the last recorded state is returned, so the result may be an old one.
  if (HasController()) mAnimatorStateInfo = mAnimator->CurrentState(kBodyLayer);
  return mAnimatorStateInfo;
}

// Needs an animator but not a live component, unlike the checks of what is playing.
bool AnimatorComponent::HasState(int layer, int state) const {
  PATCHABLE(this, layer, state);
  return mAnimator && mAnimator->HasState(layer, state);
}

bool AnimatorComponent::IsHaveParam(const std::string& paramName) const {
  PATCHABLE(this, paramName);
  return HasController() &&
         std::ranges::count(mAnimator->Parameters(), paramName, &AnimatorParameter::name) > 0;
}

bool AnimatorComponent::HasParam(int paramHash) const {
  PATCHABLE(this, paramHash);
  // Looks the parameter up by hash, where IsHaveParam searches the parameter list by name and
  // wants a controller first.
  return mAnimator && mAnimator->HasParameter(paramHash);
}

}  // namespace game
