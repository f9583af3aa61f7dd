#pragma once

#include "engine/core/classes/TypeName.h"
#include "engine/scene/Component.h"
#include "net/values/ObjID.h"
#include "skills/buffs/IBuff.h"
#include "skills/effects/EffectRequest.h"
#include "skills/effects/IEffect.h"
#include "skills/steps/Common_Skill_Warning.h"
#include "skills/steps/ISkillStep.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillEffectInfo;
class SkillInfo;

// Runs the skill steps and the server's lines of all units, keeps idle steps and buffs for the next cast, and
// places effects in the scene. Each theme below has a source file.
class EffectManager : public Component {
 public:
  static inline Ref<EffectManager> Instance;

  // ---- The frame, the steps and the pools (EffectManager.cpp). A pool goes by the name of its exact class.
  std::vector<Own<ISkillStep>> mSkillSteps;  // running, in the order of their start
  std::unordered_map<std::string, std::vector<Own<ISkillStep>>> mSkillDics;  // the oldest first
  std::unordered_map<std::string, std::vector<Own<IBuff>>> mBuffDics;

  void OnCreated() override;
  void OnUpdate();
  // What is added during these walks is reached in the same walk. What raises an error is logged and ended.
  void UpdateSkill();
  void UpdateEffect();
  void UnLoad();  // before a level loads

  // Start a skill's first step. `uuid` is the server's name for the cast, `skillIndex` what the step reports.
  void PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid, IUnitObject* enemy, const Vector3& pos,
                 int64_t skillIndex);
  void PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid, const std::vector<ObjID>& targets,
                 int64_t skillIndex);
  void PlaySkill(IUnitObject& sender, SkillInfo& si, int64_t uuid, const std::vector<Vector3>& positions,
                 int64_t skillIndex);
  void AddSkillStep(const Own<ISkillStep>& iss);
  void RemoveSkillStep(ISkillStep* iss);  // ends it, once, and pools it
  ISkillStep* GetSkill(int64_t uuid) const;
  void ChangeSkillState(int64_t uuid);      // the server has moved another unit's cast on
  ISkillStep* GetRoleCurrentSkill() const;  // its newest step
  int GetCurrentOtherSkillStep() const;     // how many steps other players have

  bool HasSkillStep(const std::string& type) const;
  Own<ISkillStep> GetSkillStep(const std::string& type);
  bool HasIBuff(const std::string& type) const;
  Own<IBuff> GetIBuff(const std::string& type);
  void PoolIBuff(IBuff* buff);

  // A step or buff of exactly this class from its pool, or a new one.
  template <class T>
  HIDDEN Own<T> Take();

  // ---- The server's lines between two units (EffectManagerLines.cpp)
  std::vector<Own<IEffect>> mEffects;

  void PlayServerEffect(const std::string& effectType, int64_t effectId, const ObjID& sender,
                        const ObjID& reviever, int64_t effectId2);
  Own<IEffect> PlayServerEffect(const std::string& effectType, int64_t effectId, const ObjID& sender,
                                const ObjID& reviever, bool IsBossLine, int64_t effectId2);
  void RemoveServerEffect(const std::string& effectType, int64_t effectId, const ObjID& sender,
                          const ObjID& reviever);
  void AddSpecailEffect(const Own<IEffect>& effect);
  void RemoveSpecailEffect(IEffect* effect);
  // The newest such line between the two, in either direction.
  void RemoveSpecailEffect(int64_t effectId, const ObjID& sender, const ObjID& reciever);

  // ---- Effects (EffectManagerEffects.cpp). The callback gets the instance once it is placed: at once if one
  // was parked, later if it has to be loaded, and never if it isn't shown.
  Ref<SceneObject> mCSEffect;  // of a teleport

  // At a point. `band` has no effect.
  void PlayEffect(IUnitObject* releaser, IUnitObject* sender, const Vector3& pos, int effectId,
                  const GameObjectDelegate& callback, bool band);
  void PlayEffect(const Vector3& pos, int effectId);  // for 3 seconds
  // At the row's bone of a model, or else at `pos`.
  void PlayEffect(int effectId, Transform* trans, bool loop);
  void PlayEffect(const Vector3& pos, int effectId, Transform* trans, bool loop,
                  const GameObjectDelegate& callback);
  void PlayEffectDeviceQuality(const Vector3& pos, int effectId, Transform* trans, bool loop,
                               const GameObjectDelegate& callback);
  // At the sender itself; `pos` counts only in the first, and only without a sender.
  void PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser, bool bandP,
                  bool bandR, const GameObjectDelegate& callback);
  void PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser);
  // At the row's bone of a unit.
  void PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, bool loop,
                  const GameObjectDelegate& callback, int64_t buffId);
  void PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, float angle,
                  const GameObjectDelegate& callback, float offsetY, int64_t buffId, bool dontDestroyInPool);
  // What loops is ended by its keeper alone, so it isn't shown if that has gone before it is loaded.
  HIDDEN void PlayLoopFor(Object& keeper, IUnitObject* unit, int effectId, const GameObjectDelegate& callback,
                          int64_t buffId = -1);
  void LuaPlayEffect(IUnitObject* receiver, int effectId, bool loop, const GameObjectDelegate& callback);
  // By the path of its template; all others end here. EffectRequest tells of the values.
  void PlayEffect(IUnitObject* releaser, IUnitObject* sender, Transform* t, const Vector3& pos, bool bandP,
                  bool bandR, const std::string& path, bool loop, const GameObjectDelegate& callback,
                  float angle, float pTime, float offsetY, bool isEmptyEffect, bool isSkill, bool deadDestroy,
                  int64_t buffId, bool dontDestroyInPool);
  void LoadEffectISkillEffectComplete(const Own<Object>& o, const Value& obj);
  bool BanEffect(IUnitObject* sender) const;  // whether the player has chosen not to see its effects

  void PlayCSEffect(IUnitObject* unit, const std::string& path);
  void PlayCSEffectLoadComplete(SceneObject* go);
  void StopCSEffect();

  // ---- Warnings of a skill's region (EffectManagerWarnings.cpp)
  void PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time);
  void PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time, float angle);
  void PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time, IUnitObject* target,
                         bool band);
  void PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time, const Vector3& vec,
                         bool isWarningPath);
  void LoadWarningEffectComplete1(const Own<Object>& o, const Value& obj);  // at a unit
  void LoadWarningEffectComplete2(const Own<Object>& o, const Value& obj);  // at a point
  void LoadWarningEffectComplete3(const Own<Object>& o, const Value& obj);  // turned
  void SetWarningEffectTime(Transform& t, float time);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Own<ISkillStep> MakeFirstStep(IUnitObject& sender, const SkillInfo& si);
  HIDDEN void BeginFirstStep(const Own<ISkillStep>& step, IUnitObject& sender, const SkillInfo& si,
                             int64_t uuid, int64_t skillIndex);
  HIDDEN void DropLine(IEffect* effect);

  enum class HIDDEN MissingRow { Silent, Logged, Error };
  HIDDEN const SkillEffectInfo* RowToPlay(int effectId, IUnitObject* unit, MissingRow missing) const;
  HIDDEN void PlayRow(const SkillEffectInfo& row, EffectRequest request, IUnitObject* unit);
  HIDDEN const std::string& PathOf(const SkillEffectInfo& row,
                                   std::string_view quality);  // until the next call
  HIDDEN void Play(const std::string& path, const EffectRequest& request);
  HIDDEN void Load(const std::string& path, void (EffectManager::*complete)(const Own<Object>&, const Value&),
                   const Value& request);

  HIDDEN void Warn(int effectId, WarningRequest request,
                   void (EffectManager::*complete)(const Own<Object>&, const Value&));
  HIDDEN void ShowLoadedWarning(const Own<Object>& o, const Value& obj);
  HIDDEN void ShowWarning(SceneObject& mark, const WarningRequest& request);
  HIDDEN void HoldWarning(SceneObject& mark, const WarningRequest& request);
  HIDDEN void EndPastWarnings();

  HIDDEN size_t mNextStep = 0, mNextEffect = 0;             // of the walks
  HIDDEN std::vector<Own<Common_Skill_Warning>> mWarnings;  // they don't run, but wait for a break
  HIDDEN std::string mPath;                   // of the effect being asked for; kept for its memory
  HIDDEN uint32_t mLevel = 0;                 // what was asked for in an earlier one is no longer wanted
  HIDDEN std::optional<Ref<Object>> mKeeper;  // during PlayLoopFor
};

template <class T>
Own<T> EffectManager::Take() {
  static const std::string& pool = TypeName<T>();
  Own<Object> idle;
  if constexpr (std::derived_from<T, IBuff>) {
    if (HasIBuff(pool)) idle = GetIBuff(pool);
  } else {
    if (HasSkillStep(pool)) idle = GetSkillStep(pool);
  }
  T* taken = dynamic_cast<T*>(idle.Get());
  return taken ? Own<T>(taken) : Make<T>();
}

}  // namespace game
