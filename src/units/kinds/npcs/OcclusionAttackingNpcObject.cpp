/*
 * Runs a destructible wall as an NPC with health. CreateObject takes the type and collision size
 * before the base class builds the unit; InstantiateComplete scales the model, gives it a health
 * label and binds the handlers. From then on health changes reach the main panel as an event, and
 * RoleHide changes decide anew whether the wall is shown.
 */
#include "units/kinds/npcs/OcclusionAttackingNpcObject.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/NpcItem.h"

namespace game {

void OcclusionAttackingNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcType = MirrorOf(*this).QueryPropInt("NpcType");
  RegisterHandlers(*this, {{"Hp", &IUnitObject::OnHpChange}});
  IsComputeCollision = true;
  const Ref row = npcConfigData();
  if (!row) return LogManager::LogError("NpcItem null: id = ", ConfigId());
  mCollisionSize = row->CollideRadius;
  NpcObject::CreateObject();
}

void OcclusionAttackingNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  // Without a model there is nothing to scale or label, so neither the health label nor the
  // property handlers are set up.
  if (!ModelObject) return;
  ScaleByRow();
  if (engine::Transform* wall = ModelChild("AirWall"))
    wall->GetSceneObject().SetLayer(Layers::Number("AirWall"));
  AddSkillBase();
  AddFightBase();
  AddScriptAnimBase();
  // The next line reads Name(), so the name is set first.
  SetName(OwnName());
  AddNormalHud(Name(), MirrorOf(*this).QueryPropInt("HpRatio"), kFullHealth, HUDType::MONSTER);
  BindHandlers(*this, {
                          {"Hp", &OcclusionAttackingNpcObject::OnNpcHpChange, kOnlyChanges},
                          {"MaxHp", &OcclusionAttackingNpcObject::OnNpcHpChange, kOnlyChanges},
                          {"MaxHpAdd", &OcclusionAttackingNpcObject::OnNpcHpChange},
                          {"RoleHide", &OcclusionAttackingNpcObject::OnNpcHideChange},
                      });
}

void OcclusionAttackingNpcObject::FreeHUD() {
  PATCHABLE(this);
  NpcObject::FreeHUD();
}

void OcclusionAttackingNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
}

void OcclusionAttackingNpcObject::DestroyObject() {
  PATCHABLE(this);
  NpcObject::DestroyObject();
}

void OcclusionAttackingNpcObject::OnLocation(Vector3 target, float orient) {
  PATCHABLE(this, target, orient);
  NpcObject::OnLocation(target, orient);
}

void OcclusionAttackingNpcObject::OnNpcHideChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowIfSeen();
}

void OcclusionAttackingNpcObject::OnNpcHpChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // Sends only the identity; Hp, MaxHp and MaxHpAdd share this handler, so the event doesn't tell
  // which of them changed.
  RaiseEvent(ClientEventDefine::MainPanel_NpcHpMsg, ToValue(Ident()));
}

void OcclusionAttackingNpcObject::SetInvisible(bool visible) {
  PATCHABLE(this, visible);
  // ShowModel takes the opposite sense, hence the negation.
  ShowModel(!visible);
}

}  // namespace game
