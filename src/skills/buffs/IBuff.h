#pragma once

#include "engine/core/Nullable.h"
#include "skills/tables/BuffInfo.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class AnimatorComponent;
class IUnitObject;

// A buff on a unit: its texts, its time, its effects, action and sound. BuffComponent makes it for a row of
// the server's record and ends it; it then waits in a pool for another. The type in its table row chooses the
// class.
class IBuff : public Object {
  float mExcuteTime = 0;  // beside what else each frame asks for

 public:
  static inline int mCurrentBuffEffectIndex = 0;  // capped effects that run on other players and NPCs
  // What stands for the unit's properties in formulas.
  static inline const std::vector<std::string> BuffProp = {"@CritAdd", "@AtkAdd", "@IntAdd",     "@MaxHpAdd",
                                                           "@DefAdd",  "@Crit",   "@Atk",        "@Int",
                                                           "@MaxHp",   "@Def",    "@CritDamage", "@Ang"};

  bool IsPooled = false;
  bool mClientExcute = true, mActionPlayed = false, PlayingAction = false;
  // Counts down for the case that the server never takes it away; not for a buff without an end.
  float ClientExcuteTime = 0;
  Own<BuffInfo> mBuffInfo;
  int64_t mUnitId = 0;  // unique to this buff
  int64_t mBuffId = 0;  // its table row; 0 once it has ended
  BuffType mBuffType = BuffType_0;
  int Lay = 1;             // the stack count
  float ContinueTime = 0;  // the seconds that it had left when the server last set its end
  HIDDEN std::optional<int64_t> mServerEnd;
  Ref<IUnitObject> UnitObject;
  Nullable<std::vector<Ref<SceneObject>>> BuffGo;  // its effects; absent once they have been taken away
  bool mShowUI = false, mHead = false;
  Nullable<std::string> mIcon, BuffName, BuffDesc;
  bool ShowTime = false, ShowByUnitHide = false;
  float BuffValue = 0;

  // Null without a row, or for a type without a class.
  static Own<IBuff> CreateBuff(int64_t unitId, int64_t buffId, IUnitObject* owner);

  // An override calls the base first, but for OnDestroy, which forgets the unit and the row. Times, stacks
  // and value are set after OnInit.
  virtual void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner);
  virtual void OnUpdate();
  virtual void UpdateState();
  virtual void Excute();
  virtual void DestroyBuffEffect(int weight);  // if it is lighter than that
  virtual void OnDestroy();

  READABLE float ExcuteTime() const;  // the seconds left
  void SetExcuteTime(float value);    // after ContinueTime
  HIDDEN bool IsOverdue() const { return mClientExcute && ClientExcuteTime <= kOverdue; }
  std::string GetTimeStr() const;
  // Other names of the fields above, for patches.
  READABLE int mLay() const;
  void SetmLay(int value);
  READABLE float mClientExcuteTime() const;
  void SetmClientExcuteTime(float value);

  void Show();                 // puts its value into its description
  void SetValue(float value);  // or another

  void ShowEffect();                     // not on a player's placeholder
  HIDDEN virtual void ShowOnNewModel();  // all that lasts
  void LoadBuffComplete(SceneObject* go);
  void Show(bool show);  // its effects
  bool UnitHideModel() const;
  void PlayBuffEffectAdd();
  void CheckActionPlay();
  void ShowAction();
  void PlaySound();

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN bool IsOnOwnRole() const;
  HIDDEN Ref<game::AnimatorComponent> Animation() const;
  HIDDEN void PlayOnce(int effectId, int64_t buffId = -1);

 private:
  HIDDEN static constexpr float kOverdue = -1;  // two seconds past its end

  HIDDEN bool TakeEffectPlace();  // false when there is none under the limit
  HIDDEN void ParkEffects();
  HIDDEN void DropEffects();  // and their place

  HIDDEN std::string mPattern;  // of its description
  HIDDEN bool mCounted = false;
  HIDDEN std::optional<Object> mShowing;  // keeps the effects that are still loading
};

}  // namespace game
