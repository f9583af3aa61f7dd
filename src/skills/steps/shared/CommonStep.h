#pragma once

#include "net/values/ObjID.h"
#include "resources/LoadComplete.h"
#include "skills/effects/EffectManager.h"
#include "skills/steps/ISkillStep.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillEffectInfo;

// What the steps of the library do alike: their rows, the action, effects, the shake, the own role's reports
// and the hand-over.
class CommonStep : public ISkillStep {
 public:
  using Texts = Nullable<std::vector<std::string>>;

  float mCompleteTime = 0;
  float mShakeTime = 0;  // of its one shake of the camera; 0 for none
  int mShakeId = 0;
  bool mShakePlayed = false;

  void OnDestroy() override;
  void PlayAction();  // the row's
  void PlayEffect();  // the row's first, on the sender

 protected:
  OPEN_TO_SCRIPTS;

  // The first line of OnInit and of OnUpdate: the base's work, and whether the step may go on. A step that
  // lacks a row shows nothing, and ends in its first frame.
  HIDDEN bool Begin(IUnitObject* sender, int64_t skillId, int step);
  HIDDEN bool Advance();
  HIDDEN bool EndIf(bool over);         // whether it has ended
  HIDDEN bool HasWaitedInVain() const;  // for its effect
  // Of a first step whose animator isn't in the next stage's state yet. It would otherwise wait for that of
  // the next cast, and join in.
  HIDDEN bool IsOpeningBrokenOff();
  HIDDEN void ReadShake();
  HIDDEN void ShakeWhenDue();
  HIDDEN int RangeParam() const;
  HIDDEN void ReadSkillRanges(Texts& rangeIds) const;  // absent for a skill without any

  // ---- The sender
  HIDDEN bool IsOwn() const;  // only the own role's steps report
  HIDDEN bool HasAnimator() const;
  HIDDEN bool IsInState(const std::string& state) const;
  HIDDEN void Force(const std::string& action);
  HIDDEN Vector3 Ahead(float distance) const;
  HIDDEN std::string_view ModelName() const;
  HIDDEN bool HasLostModel(const std::string& name) const;

  // ---- Effects. Without a row nothing plays, and the result is false.
  HIDDEN bool PlayOnSender(int effectId, const GameObjectDelegate& callback = {});
  HIDDEN void ShowOnSender(int effectId, const GameObjectDelegate& callback = {},
                           float angle = 0);  // one that has a row
  HIDDEN bool PlayAt(const Vector3& point, int effectId, const GameObjectDelegate& callback = {});
  HIDDEN bool PlayFromBone(int effectId, bool loop, const GameObjectDelegate& callback);
  // A parked instance at the row's bone of the sender; otherwise null, and `loaded` hands its arguments to
  // StepEffects::MakeOnBone. If the cast has gone on to its next step by then, the effect is shown all the
  // same.
  HIDDEN SceneObject* TakeOrLoadOnBone(const SkillEffectInfo& row, const std::string& path,
                                       const LoadComplete& loaded, std::optional<bool> isBall = {});
  HIDDEN static Transform* PlaceOf(const Ref<SceneObject>& effect);  // null once it has parked itself

  // ---- Reports, for the own role
  HIDDEN bool IsDue(const std::vector<float>& moments, int hit) const;
  HIDDEN void CountHit(int& next) const;  // unless a script has ended the step at this one
  HIDDEN bool ServerDecidesHits() const;
  HIDDEN bool ClientDecidesHits() const;
  HIDDEN void ReportHit(const ObjID& target = ObjID::zero,
                        const Vector3& pos = Vector3(0));  // if the server decides
  HIDDEN void ReportNextStage();
  HIDDEN void EndMovement();
  // If the client decides: reports whom a hit has struck, and lets them reel from `from`, or where they
  // stand.
  HIDDEN void StrikeUnits(const Units& struck, const std::optional<Vector3>& from, int hit);
  HIDDEN void StrikeRegion(const Vector3& centre, int rangeId, const std::optional<Vector3>& from, int hit);
  HIDDEN void StrikeRegion(const Vector3& centre, const std::string& rangeId,
                           const std::optional<Vector3>& from, int hit);
  HIDDEN void StrikeUnit(IUnitObject& unit);
  // The first past the end.
  HIDDEN static const std::string& RangeOfHit(const std::vector<std::string>& rangeIds, int hit);

  // ---- The hand-over. The follower plays the same cast, with the row so many `stages` on. It gets the
  // effects that live on between InitNext and RunNext.
  HIDDEN void StartNext(const Own<ISkillStep>& next, int stages = 1);
  HIDDEN void InitNext(ISkillStep& next, int stages = 1);
  HIDDEN void RunNext(const Own<ISkillStep>& next);
  template <class Next>
  HIDDEN static Own<Next> Take() {
    return EffectManager::Instance->Take<Next>();
  }
  template <class Next>
  HIDDEN void HandOverTo() {  // once, and ends
    if (mNextPlayed) return;
    StartNext(Take<Next>());
    End();
  }

 private:
  HIDDEN bool mHasOpened = false;  // the sender has played its action
};

}  // namespace game
