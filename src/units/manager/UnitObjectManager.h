#pragma once

#include "engine/scene/Component.h"

namespace game {

class GameReceiver;
class GameSceneObj;
class RoleObject;
class VarList;

// Creates, finds, updates and removes the units of the scene.
class UnitObjectManager : public Component {
 public:
  static inline Ref<UnitObjectManager> Instance;

  void OnCreated() override;

  Ref<RoleObject> mRoleObject;  // absent until the role is in the world
  // The player's role and its mirrored object, for those who may ask before there is one, or a manager: null.
  HIDDEN static RoleObject* Role();
  HIDDEN static GameSceneObj* RoleData();

  void OnUpdate();
  void OnFixedUpdate();
  void RegisterCallback(GameReceiver* iRecv);
  void UnregisterCallback(GameReceiver* iRecv);
  void ClearAllUnit();
  void FreshUnitEmptyRes();

  void on_object_property_change(const VarList& args);

  // Handlers of custom messages.
  void OnEffectCreate(const VarList& args);
  void OnUnitObjectAction(const VarList& args);
  void OnUnitSkillSuccess(const VarList& args);
  void OnStopSocialAction(const VarList& args);
  void OnCancelSkill(const VarList& args);
  void OnSyncIK(const VarList& args);
  void OnChangeResource(const VarList& args);
  void OnPlayerPlayAction(const VarList& args);
  void OnUnitObjectSituDead(const VarList& args);
};

}  // namespace game
