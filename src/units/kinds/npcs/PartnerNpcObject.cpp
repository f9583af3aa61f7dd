/*
 * Turns a partner NPC towards the player's role when it appears, gives it the role's direction
 * when it halts, and may play a battle cry when a fight begins. LogicState drives the fighting
 * part, while changes of the PK, convoy and force properties refresh the label. CreateObject sets
 * up the handlers and an event subscription that OnDestroyed has to end.
 */
#include "units/kinds/npcs/PartnerNpcObject.h"
#include "app/events/ClientEventDefine.h"
#include "config/game/GameData.h"
#include "engine/core/math/Random.h"
#include "engine/scene/Transform.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "ui/hud/HUDMonster.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "world/loading/GameSceneManager.h"

namespace game {

void PartnerNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
  for (const char* property : {"PKStatus", "ConvoyLordGuildStatus", "ForceState"})
    RegisterHandlers(*this, {{property, &PartnerNpcObject::OnHudChangeSelf}});
  // This event isn't tied to a property, so the handler gets an empty name, which it ignores.
  mSubscriptions.Event(ClientEventDefine::RolePKStatesChange,
                       {this, [this](const Value&) { OnHudChangeSelf(""); }});
  if (DataObject() && MasterRole())
    RegisterHandlers(*this, {{"LogicState", &PartnerNpcObject::OnLogicStateChange}});
}

void PartnerNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  AddSkillBase();
  AddFightBase();
  AddMoveBase();
  SetTargetLookAtRole();
  CheckRolePartner();
}

void PartnerNpcObject::MoveState(bool move) {
  PATCHABLE(this, move);
  if (!DataObject() || IsDead()) return;
  NpcObject::MoveState(move);
  RoleObject* role = UnitObjectManager::Role();
  // Halted outside a fight, the partner looks the way the role looks, not at the role.
  if (!move && !IsFighting() && role && role->Transform())
    SetRotation(LookAlong(role->Transform()->Forward()));
}

void PartnerNpcObject::OnDestroyed() {
  PATCHABLE(this);
  // The subscription's callback uses this object, so it must not outlast it.
  mSubscriptions.Clear();
}

bool PartnerNpcObject::IsFighting() const {
  return MirrorOf(*this).QueryPropInt("LogicState") == GameDefine::LS_FIGHTING;
}

void PartnerNpcObject::SetTargetLookAtRole() {
  PATCHABLE(this);
  int64_t partnerScene = GameData::GetPartnerSceneBySceneId(GameSceneManager::Instance->SceneId);
  // In a fight, or in a scene whose display type is fighting, the partner keeps its own direction.
  if (IsFighting() ||
      GameData::GetDisplayTypeById(partnerScene) == GameDefine::PARTNER_FIGHT_DISPLAY_TYPE_FIGHTING)
    return;
  if (IUnitObject* role = UnitObjectManager::Role()) Turn2Target(role);
}

void PartnerNpcObject::CheckRolePartner() {
  PATCHABLE(this);
  if (PartnerBattleDataManager::GetPartnerBattleData(Ident()))
    RaiseEvent(ClientEventDefine::PartnerBattleChangeEvent);
}

void PartnerNpcObject::OnLogicStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (IsFighting() && MasterRole()) PlayBattleCry();
  CheckRolePartner();
}

void PartnerNpcObject::PlayBattleCry() {
  enum { kPercent, kSound, kFields };
  auto cry =
      ReadDelimited<std::vector<int>>(FieldOr(NpcData::GetNpcItem(ConfigId()), &NpcItem::BattleSound), ",");
  // With "30,1205" a draw of 29 plays sound 1205 and a draw of 30 stays silent; fewer than two
  // fields mean no cry.
  if (cry.size() < kFields || Random::Range(0, 100) >= cry[kPercent]) return;
  PlaySoundOn(cry[kSound], this);
}

void PartnerNpcObject::OnHudChangeSelf(const std::string& propName) {
  PATCHABLE(this, propName);
  if (HUDMonster* label = LabelOf<HUDMonster>(*this)) label->UpdateInfomation();
}

}  // namespace game
