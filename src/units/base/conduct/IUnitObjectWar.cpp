/*
 * Turns changes of a unit's war properties into labels, facing, visibility and effects, and plays
 * a few effects on request. Seal and charge targets take one shared path that ends in a single
 * effect slot, which is emptied before it is filled again. The camp read here is kept on the unit,
 * and sides and trap visibility are later judged by comparing it with the role's camp. The bell
 * effect has a slot of its own, made of a path, a pending load and a placed instance, which are
 * cleared together before another effect takes their place.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "ui/hud/HUDMonster.h"
#include "ui/hud/HUDRole.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void IUnitObject::OnIsMarriageMarch(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  UnitObjectManager& units = *UnitObjectManager::Instance;
  if (mDataObject->QueryPropInt("IsMarriageMarch") == 1) {
    units.SetMarryParade(mIdent);
  } else if (units.GetMarryParade() == mIdent) {
    // The parade is given up only if this unit still holds it, so a unit whose flag drops late
    // cannot wipe out a parade that another one has taken over.
    units.SetMarryParade(ObjID());
  }
}

void IUnitObject::WorldWarSquadTypeChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject) return;
  mWorldWarTeamStatus = mDataObject->QueryPropByte("WorldWarSquadType");
  bool hasSquadSkill = mWorldWarTeamStatus == ClientConstDefine::WORLD_WAR_SQUAD_TYPE_FEEL ||
                       mWorldWarTeamStatus == ClientConstDefine::WORLD_WAR_SQUAD_TYPE_MEDICAL;
  if (AsRole() && hasSquadSkill) RaiseEvent(ClientEventDefine::MainPanelSkillDesBtnEvent, true);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->OnVantorWarTeamChange(mWorldWarTeamStatus);
}

void IUnitObject::WorldWarSealTargetChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnWarTargetChange("WorldWarSealTarget", ClientEventDefine::VantorSealStatus);
}

void IUnitObject::WorldWarChargeTargetChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnWarTargetChange("WorldWarChargeTarget", ClientEventDefine::VantorChargeStatus);
}

// A set target turns the unit towards it and starts the effect; a null one removes the effect,
// reports the end through endEvent and lets the animator finish a seal that is still playing. The
// end is reported for the role only, and only in the battle scene.
void IUnitObject::OnWarTargetChange(const std::string& property, const std::string& endEvent) {
  if (!mDataObject) return;
  if (ObjID target = mDataObject->QueryPropObject(property); !target.IsNull()) {
    // The target may not be among the known units; the effect is then shown without a turn.
    if (IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(target)) Turn2Target(unit);
    if (IsRoleOrPlayer()) SealAndChargeEffect(true);
    return;
  }
  SealAndChargeEffect(false);
  if (AsRole() && SceneModeNow() == SceneMode::VantorBattleScene) RaiseEvent(endEvent, false);
  if (AnimatorComponent && AnimatorComponent->isSealIng()) AnimatorComponent->PlaySealEnd();
}

void IUnitObject::SealAndChargeEffect(bool status) {
  PATCHABLE(this, status);
  // Cancelling and giving back come before the check of status, so switching on twice leaves one
  // effect, and switching off during a load leaves none to turn up afterwards.
  mSealLoad.Cancel();
  GiveToPool(mWorldSealEffect);
  if (!status) return;
  const std::string& effect = GameData::GetGameData("ChargeEnergyEffect");
  if (effect.empty()) return;
  PlayEffectOn(this, GameTools::IntParse(effect),
               mSealLoad.Newest(this, &IUnitObject::LoadSealEffect, GiveLateToPool));
}

void IUnitObject::LoadSealEffect(SceneObject* go) {
  PATCHABLE(this, go);
  // Kept so that the next SealAndChargeEffect call, whichever way it switches, can give it back to
  // the pool.
  mWorldSealEffect = go;
}

void IUnitObject::WorldWarMedicneCountChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HUDRole* label = LabelOf<HUDRole>(*this); label && mDataObject) label->ShowVantorBattleGather();
}

void IUnitObject::WorldFlagPkFlagChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (mDataObject) mWorldPkFlag = mDataObject->QueryPropInt("WorldWarPKFlag");
}

void IUnitObject::OnWorldWarCampChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!sceneObj) return;
  mWorldWarCamp = sceneObj->QueryPropByte("WorldWarCamp");
  if (HUDMonster* label = LabelOf<HUDMonster>(*this); label && dynamic_cast<CarrierNpcObject*>(this))
    label->SetName();
  RoleObject* role = UnitObjectManager::Role();
  // The carrier's name is already set at this point, because it needs neither the HUD component
  // nor the role.
  if (!HudComponent || !role) return;
  if (AsRole()) UnitObjectManager::Instance->SetRoleWorldWarCampChange();
  if (AsPlayer()) {
    // Sides are relative to the role: with the role in camp 1, a player who moves to camp 0
    // becomes ENEMY_PLAYER and one who moves to camp 1 becomes TEAM_PLAYER. A change of the role's
    // own camp can therefore turn the side of other players, which is why the manager is told
    // above.
    bool isEnemy = mWorldWarCamp != role->mWorldWarCamp;
    HudComponent->ChangeTeam(isEnemy ? HUD::HUDType::ENEMY_PLAYER : HUD::HUDType::TEAM_PLAYER, isEnemy);
  }
}

void IUnitObject::OnWorldWarTrapVisual(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr int kAsNpc = 2;
  RoleObject* role = UnitObjectManager::Role();
  if (!mDataObject || !role) return;
  // The role's own camp sees the trap whatever the property says; the other camp sees it only
  // while WorldWarTrapVisual is not 0.
  SetModelActive(role->mWorldWarCamp == mWorldWarCamp || mDataObject->QueryPropInt("WorldWarTrapVisual") != 0,
                 kAsNpc);
}

void IUnitObject::OnBossSealChange(int sealValue) {
  PATCHABLE(this, sealValue);
  RoleObject* role = UnitObjectManager::Role();
  // The event goes out in either case; without a role that has a transform it carries 0 instead of
  // sealValue.
  RaiseEvent(ClientEventDefine::SealBossStatusChangeEvent, role && role->Transform() ? sealValue : 0);
}

void IUnitObject::CheckFixedPosEffect() {
  PATCHABLE(this);
  // Looked up once a model is there and then kept. Slot 0 holds child "1", so the order of this
  // list is what ties an index to a child.
  if (npcFixedPosEffect.empty() && ModelObject)
    npcFixedPosEffect = {ModelChild("1"), ModelChild("2"), ModelChild("3")};
}

void IUnitObject::PlayNpcFixedPosEffectByIndex(int index) {
  PATCHABLE(this, index);
  CheckFixedPosEffect();
  // The index counts from 1 like the names of the children: 2 picks slot 1, which is child "2".
  // Zero, negative and too large values are ignored, and so is every index while the list is
  // empty.
  if (index < 1 || index > std::ssize(npcFixedPosEffect)) return;
  if (Ref<engine::Transform> point = npcFixedPosEffect[index - 1]) point->GetSceneObject().SetActive(true);
}

void IUnitObject::EndPlayNpcFixedPosEffect() {
  PATCHABLE(this);
  CheckFixedPosEffect();
  // The loop walks a copy, so a change to the list while the points are switched off cannot
  // invalidate it.
  for (const Ref<engine::Transform>& point : std::vector(npcFixedPosEffect)) Activate(point, false);
}

void IUnitObject::ShowSupman(uint8_t camp) {
  PATCHABLE(this, camp);
  constexpr size_t kCamps = 2;
  // The setting is split once and kept. A text such as "101,102" gives camp 0 the effect 101 and
  // camp 1 the effect 102.
  if (!mSuperMenEffectID.IsThere())
    mSuperMenEffectID =
        ReadDelimited<std::vector<std::string>>(GameData::GetGameData("SmallBellEffect"), ",");
  // Guards the index below: two camps at most, and fewer if the setting lists fewer, so with one
  // entry camp 1 shows nothing.
  if (camp >= std::min(kCamps, mSuperMenEffectID.size())) return;
  SkillEffectInfo* effect = SkillData::GetSkillEffectInfo(GameTools::IntParse(mSuperMenEffectID[camp]));
  if (!effect || effect->mSkillEffectPath.empty()) return;
  std::string path = ResourcesDefine::GetSkillEffectPath() + effect->mSkillEffectPath;
  // Nothing to do if this effect is already in place. While it is still loading mSuperEffect is
  // null, so the load is started afresh.
  if (path == mSuperEffectPath && mSuperEffect) return;

  // Has to run before the new path is stored, since it empties mSuperEffectPath.
  HideSupman();
  mSuperEffectPath = path;
  SceneObject* parked = PoolManager::ParkedInstance(path);
  if (!parked) return mBellLoad.Load(this, &IUnitObject::OnLoadSupermanEffect, path, IResExtend::Prefab);
  mSuperEffect = &parked->GetTransform();
  PlaceSuperEffect();
}

void IUnitObject::OnLoadSupermanEffect(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The model may have gone during the load, and then nothing is created. The path still belongs
  // to this load, because HideSupman cancels the load whenever it clears the path.
  SceneObject* effect = ModelObject ? PoolManager::NewInstance(o, mSuperEffectPath) : nullptr;
  if (!effect) return;
  mSuperEffect = &effect->GetTransform();
  PlaceSuperEffect();
}

void IUnitObject::PlaceSuperEffect() {
  engine::Transform* spine = ModelObject ? GameDefine::GetModelPoint(ModelObject->GetTransform(),
                                                                     GameDefine::ModelPoint_Bip001_Spine)
                                         : nullptr;
  // Without a model or a spine bone the effect hangs on the unit itself. ShowSupman can arrive
  // here with a parked effect and no model.
  AttachTo(mSuperEffect, spine ? spine : mTransform.Get());
  ShowAsSeen(&mSuperEffect->GetSceneObject());
}

void IUnitObject::HideSupman() {
  PATCHABLE(this);
  // Stops a load that is still on its way from attaching its effect after the unit has been
  // cleared.
  mBellLoad.Cancel();
  if (mSuperEffect) GiveLateToPool(&mSuperEffect->GetSceneObject());
  mSuperEffect = nullptr;
  mSuperEffectPath = "";
}

}  // namespace game
