/*
 * Responds to changes in an NPC's mirrored properties and records. Most handlers read the new
 * value from the mirror and not from their arguments, then pass it on to the label, the animator,
 * an effect or an event for the panels. Some values are also kept in fields that other methods
 * rely on, such as bossState, NpcType and mChargeStatus. Record callbacks that matter meet in
 * OnRecordChanged, which offers the record's name to both of its handlers.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "config/game/GameData.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "session/mirror/GameScene.h"
#include "session/role/EntityPropertyGetter.h"
#include "skills/effects/EffectManager.h"
#include "ui/hud/HUDBoss.h"
#include "ui/hud/HUDMonster.h"
#include "ui/main/target/MainFightPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

void NpcObject::OnChangeShowingState(const std::string& propName) {
  PATCHABLE(this, propName);
  using enum GameDefine::ShowingStep;
  // Stored first, because the event at the end may lead listeners to ask for it, and
  // BossLineConter reads it on each update.
  bossState = GameDefine::ShowingStep(MirrorOf(*this).QueryPropByte("ShowingState"));
  // The bar is hidden from READY_IDLE up to and including TALKING, so a step added between the two
  // hides it as well.
  if (HudComponent) HudComponent->SetBloodBarVisible(bossState < READY_IDLE || bossState > TALKING);
  if (AnimatorComponent) {
    AnimatorComponent->PlayBossReadyIdle(bossState == READY_IDLE);
    if (bossState == DEAD) AnimatorComponent->PlayBossLoss();
    // The two excluded states have animations of their own, started just above, which Idle would
    // cut short.
    if (bossState != DEAD && bossState != READY_IDLE) ForceAction(*this, "Idle");
  }
  RaiseEvent(ClientEventDefine::KillStarCreatNPC);
}

void NpcObject::OnChangeDamagePlayer(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::UpdateSmallBossBelong, ToValue(Ident()));
}

void NpcObject::OnBuffEffectState(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::NpcFloatedEvent, this);
}

void NpcObject::OnConvoyWERideRatioChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // A ratio of 1 is the ordinary pace and leaves the effect off; 1.5 turns it on.
  Activate(ConvoyLordFastRunEffect, MirrorOf(*this).QueryPropFloat("ConvoyWERideRatio") > 1);
}

void NpcObject::OnNpcTypeChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // Only the field changes here. The label was chosen from the old type and stays until it is made
  // again.
  NpcType = MirrorOf(*this).QueryPropInt("NpcType");
}

void NpcObject::OnRoleHideChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ShowIfSeen();
}

void NpcObject::OnHelpSkillCDBegin(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::KillStarCreatNPC);
}

void NpcObject::OnShowingState(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (MirrorOf(*this).QueryPropByte("ShowingState") == 0) RaiseEvent(ClientEventDefine::KillStarCreatNPC);
}

void NpcObject::OnCurStateChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr int kAlert = 8;
  bool alert = MirrorOf(*this).QueryPropByte("CurState") == kAlert;
  if (alert) {
    ForceAction(*this, "Alert");
  } else if (AnimatorComponent && AnimatorComponent->isAlert()) {
    ForceAction(*this, "Idle");
  }
  SetAlertEffect(alert);
}

void NpcObject::OnNpcHpChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::MainPanel_NpcHpMsg, ToValue(Ident()));
  PartnerHurtBeLockTarget(sceneObj);
  OnTowerHpChange();
}

void NpcObject::OnNpcHideChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowIfSeen();
}

void NpcObject::PartnerHurtBeLockTarget(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ObjID last = MirrorOf(*this).QueryPropObject("LastObject");
  IUnitObject* attacker = last.IsNull() ? nullptr : UnitObjectManager::Instance->FindUnitObject(last);
  if (!attacker ||
      (attacker->AsNpc() && !FieldOr(NpcData::GetNpcItem(attacker->ConfigId()), &NpcItem::CanBeLocked, true)))
    return;
  // Health changes reach this method for other NPCs too; those without partner battle data stop
  // here.
  if (!PartnerBattleDataManager::GetPartnerBattleData(Ident())) return;
  const std::string name = "MainFightPanel";
  // An open panel hears the event. Otherwise it is opened and told directly, provided that its
  // view exists by then.
  if (GUIManager::Instance->HasView(name)) return RaiseEvent(ClientEventDefine::BeLockTargetEnemy, attacker);
  OpenPanel(name);
  if (auto* panel = dynamic_cast<MainFightPanel*>(GUIManager::Instance->GetView(name)))
    panel->BeLockTargetEnemy(attacker);
}

// The result is 0 on every path; what counts is the event with the share of health left.
float NpcObject::OnTowerHpChange() {
  PATCHABLE(this);
  constexpr int64_t kGuildTower = 62140000;
  if (!SceneNow() ||
      SceneMode(EntityPropertyGetter::GetSceneType(SceneNow())) !=
          SceneMode::SCENE_BASE_TYPE_SMALL_GUILD_TOWER ||
      ConfigId() != kGuildTower)
    return 0;
  const GameSceneObj& object = MirrorOf(*this);
  // Summed as doubles, so two large limits cannot overflow. With Hp 30, MaxHp 50 and MaxHpAdd 10
  // the share is 0.5, and a maximum of 0 is divided by as 1.
  double most = double(object.QueryPropInt64("MaxHp")) + double(object.QueryPropInt64("MaxHpAdd"));
  RaiseEvent(ClientEventDefine::NpcTowerHpChange,
             double(object.QueryPropInt64("Hp")) / (most == 0 ? 1 : most));
  return 0;
}

void NpcObject::OnGuildWorldWarModelChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnResourceChange(MirrorOf(*this).QueryPropString("Resource"));
}

// A boss gets a further effect with each third of its seal.
void NpcObject::OnNpcSealPointsChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr int kBossSeal = 2;
  const NpcItem* row = NpcData::GetNpcItem(ConfigId());
  if (!row || !DataObject()) return;
  int points = DataObject()->QueryPropInt("WorldWarSealPoints"), most = row->WarSealMaxNum;
  // The label shows the rate for any NPC with a row, while the effects below are for the boss seal
  // alone.
  if (HUDMonster* label = LabelOf<HUDMonster>(*this)) label->SetSealRate(points, most);
  if (row->WarSealType != kBossSeal) return;

  GetSealGameData();
  // The division drops the remainder, so a maximum of 10 gives the steps 3, 6 and 10.
  const bool reached[] = {points >= most / 3, points >= most / 3 * 2, points == most};
  // Each step needs its own effect id, and with fewer than three configured none is played.
  if (mSealData.size() < std::size(reached)) return;
  // The exchange tests a step and marks it as played in one go, so points that fall and rise again
  // do not repeat its effect. The return ends the call after one effect.
  for (size_t third = 0; third < std::size(reached); ++third)
    if (reached[third] && !std::exchange(mSealData[third].sealEffectState, true))
      return EffectManager::Instance->PlayEffect(Position(), mSealData[third].id, Transform().Get(), true,
                                                 {this, &NpcObject::LoadEffectCallBack});
}

void NpcObject::GetSealGameData() {
  PATCHABLE(this);
  // Read once and then kept, since the entries also remember which effects have been played.
  // Reading them again would lose that.
  if (!mSealData.empty()) return;
  for (int id : ReadDelimited<std::vector<int>>(GameData::GetGameData("SealBoosData"), ","))
    mSealData.push_back({id});
}

void NpcObject::LoadEffectCallBack(SceneObject* go) {
  PATCHABLE(this, go);
  // The effects are collected here so that ClearSealEffect can give them back to the pool.
  if (go) mSealEffectList.push_back(go);
}

void NpcObject::ClearSealEffect() {
  PATCHABLE(this);
  GiveToPool(mSealEffectList);
}

void NpcObject::OnChargePointChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  HUDMonster* label = LabelOf<HUDMonster>(*this);
  const Ref row = npcConfigData();
  if (label && row)
    label->SetChargeRate(MirrorOf(*this).QueryPropInt("WorldWarChargePoints"), row->WarChargeMaxNum);
}

void NpcObject::WorldChargeStatus(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  mChargeStatus = MirrorOf(*this).QueryPropByte("WorldWarChargeStatus") == 1;
}

// Added rows, removed rows and the grid callback lead to OnRecordChanged. The other record
// callbacks carry nothing beyond their PATCHABLE line, so a change reported only through them does
// not reach the labels.
void NpcObject::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  OnRecordChanged(strRecordName);
}

void NpcObject::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  OnRecordChanged(strRecordName);
}

void NpcObject::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
  OnRecordChanged(strRecordName);
}

void NpcObject::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}

void NpcObject::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}

void NpcObject::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
}

void NpcObject::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
}

void NpcObject::OnRecordChanged(const std::string& record) {
  WorldOperateNumberChangeRec(record);
  EventNpcRecChange(record);
}

void NpcObject::WorldOperateNumberChangeRec(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  if (!UnitObjectManager::Role()) return;
  HUDMonster* label = LabelOf<HUDMonster>(*this);
  if (strRecordName == "WorldWarChargeMemberRec" && label) label->SetChargeEffect();
  if (strRecordName != "WorldWarSealMemberRec") return;
  // An NPC of boss type shows the seal on its HUDBoss label and others on a HUDMonster label. A
  // label of another kind is left alone.
  if (NpcType != GameDefine::NPC_TYPE_BOSS) {
    if (label) label->SetSealEffect();
  } else if (HUDBoss* bossLabel = LabelOf<HUDBoss>(*this)) {
    bossLabel->SetSealEffect();
  }
}

void NpcObject::EventNpcRecChange(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  // The callback arrives in the base class for all NPCs, and the cast gives null for those that
  // are not an EventNpcObject.
  if (auto* seats = dynamic_cast<EventNpcObject*>(this); seats && strRecordName == "sit_down_rec")
    seats->SitDownRecChange();
}

}  // namespace game
