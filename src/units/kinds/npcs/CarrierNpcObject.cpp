/*
 * Keeps an effect at an NPC that can be boarded. CreateObject looks up the data for its model and
 * asks for the effect, which arrives through LoadEffectCallBack; from then on SetInEffectActive
 * shows or hides it, until DestroyObject gives it back to the pool.
 */
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcItem.h"

namespace game {

CarrierNpcObject::CarrierNpcObject() = default;
CarrierNpcObject::~CarrierNpcObject() = default;

void CarrierNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
  // Both fields share one object, found by ModelId read as a number.
  ChangeRoleData = skillData = ShareOwnership(SkillData::GetChangeRoleInfo(GameTools::LongParse(ModelId)));
  ShowLoadEffect();
}

void CarrierNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
}

void CarrierNpcObject::DestroyObject() {
  PATCHABLE(this);
  ClearInEffect();
  NpcObject::DestroyObject();
}

void CarrierNpcObject::ShowLoadEffect() {
  PATCHABLE(this);
  const NpcItem* row = npcConfigData();
  if (Script() == GameDefine::NPC_SCRIPT::WorldWarCannon || !row || row->EventLoadEffect <= 0 || mInEffectObj)
    return;
  ClearInEffect();
  EffectManager::Instance->PlayEffect(Position(), row->EventLoadEffect, Transform().Get(), true,
                                      {this, &CarrierNpcObject::LoadEffectCallBack});
}

void CarrierNpcObject::LoadEffectCallBack(SceneObject* go) {
  PATCHABLE(this, go);
  mInEffectObj = go;
  if (linkObj) SetInEffectActive(false);  // somebody has got on meanwhile
}

void CarrierNpcObject::SetInEffectActive(bool state) {
  PATCHABLE(this, state);
  if (!mInEffectObj || IsDead()) return;
  mInEffectObj->SetActive(state);
  // The carrier may have moved since the effect was placed, so it is set down anew when shown.
  if (state) mInEffectObj->GetTransform().SetPosition(Position());
}

void CarrierNpcObject::ClearInEffect() {
  PATCHABLE(this);
  GiveToPool(mInEffectObj);
}

}  // namespace game
