#pragma once

#include "engine/scene/Component.h"

#include "ui/widgets/pointer/PointerDelegates.h"

#include "net/values/ObjID.h"

namespace game {

class ISkillStep;

class IUnitObject;

// Advances the running skill steps and effects.
class EffectManager : public Component {
 public:
  static inline Ref<EffectManager> Instance;

  void OnCreated() override;

  void OnUpdate();

  // By the id of an effect's row.
  void PlayEffect(IUnitObject* releaser, IUnitObject* sender, const Vector3& pos, int effectId,
                  const GameObjectDelegate& callback, bool band);
  void PlayEffect(const Vector3& pos, int effectId);
  void PlayEffect(int effectId, Transform* trans, bool loop);
  void PlayEffect(const Vector3& pos, int effectId, Transform* trans, bool loop,
                  const GameObjectDelegate& callback);
  void PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser, bool bandP,
                  bool bandR, const GameObjectDelegate& callback);
  void PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser);
  void PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, bool loop,
                  const GameObjectDelegate& callback, int64_t buffId);
  void PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, float angle,
                  const GameObjectDelegate& callback, float offsetY, int64_t buffId, bool dontDestroyInPool);
  // By the path of its template.
  void PlayEffect(IUnitObject* releaser, IUnitObject* sender, Transform* t, const Vector3& pos, bool bandP,
                  bool bandR, const std::string& path, bool loop, const GameObjectDelegate& callback,
                  float angle, float pTime, float offsetY, bool isEmptyEffect, bool isSkill, bool deadDestroy,
                  int64_t buffId, bool dontDestroyInPool);
  void PlayCSEffect(IUnitObject* unit, const std::string& path);
  void StopCSEffect();
  void PlayEffectDeviceQuality(const Vector3& pos, int effectId, Transform* trans, bool loop,
                               const GameObjectDelegate& callback);
  void AddSkillStep(const Own<ISkillStep>& step);
  void RemoveSpecailEffect(int effectId, const ObjID& sender, const ObjID& receiver);
  void UnLoad();
};

}  // namespace game
