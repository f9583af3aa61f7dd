/*
 * Draws the role's corner of the main panel: level, fighting capacity, health, mana, will, head
 * icon and buffs. The notices carry little themselves; their handlers read the current role and
 * its mirrored properties again, so they can come in varying order and repeat without harm.
 * SetRoleInfo does the full redraw and ShowSupplies the two bars alone. A role on a carrier is
 * left out of the full redraw, and FrushCarrierHpAndMp draws it instead, hiding some of the texts
 * until an empty notice ends the ride.
 */
#include "actions/links/LinkNpcManager.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "platform/phone/NotificationData.h"
#include "resources/ResourcesDefine.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "ui/main/MainPanel.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

// Without a role, or with one on a carrier, this returns before touching anything, so the last
// drawn values and mRoleInfoInited stay as they were.
void MainPanel::SetRoleInfo() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || role->mIsCarrier) return;
  mRoleInfoInited = true;
  mRole = role;
  // The icon is set again just when the role object is a different one, not on each change of
  // experience or level. The null argument will do, as OnRoleChange works from RolePropQueryMgr
  // and not from the object.
  if (mRoleObj != mRole) {
    mRoleObj = mRole;
    OnRoleChange(nullptr);
  }
  const GameSceneObj& object = MirrorOf(*role);
  // In the prologue and the new battle scene a fixed number stands in for the real fighting
  // capacity.
  bool inPrologue = object.QueryPropInt("PlayerTemp") == 1 || LoadingManager::Instance->IsNewBattleScene();
  mFightTextTex->SetContent(inPrologue ? "99999" : AmountText(object.QueryPropInt("FightingCapacity")));
  mRoleLevelTex->SetContent(std::to_string(object.QueryPropInt("Level")));
  ShowSupplies(*role);
  if (!role->IsDead()) return;

  // A dead role's health is drawn a second time as 0, whatever "Hp" still holds: the maximum stays
  // in the text and the fill is empty. This must come after ShowSupplies, which would draw the
  // mirrored amount over it.
  Supply health(object, "Hp");
  health.current = 0;
  health.Show(*mRoleHpFillIma, *mHpTextTex);
  mRoleInfoInited = false;
}

void MainPanel::ShowSupplies(const IUnitObject& role) {
  Supply(MirrorOf(role), "Hp").Show(*mRoleHpFillIma, *mHpTextTex);
  Supply(MirrorOf(role), "Mp").ShowPlainly(*mRoleMpFillIma, *mMpTextTex);
}

void MainPanel::OnRoleInfoChange(const Value& obj) {
  PATCHABLE(this, obj);
  SetRoleInfo();
}

void MainPanel::onRoleExpChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  SetRoleInfo();
}

void MainPanel::onFightingCapacity(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!GUIManager::Instance->HasView("FightingPanel")) OpenPanel("FightingPanel");
}

// The notice that SP is full again is only logged.
void MainPanel::OnSPChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr int kFull = 100;
  // The wait is one "SPRecovery" for each missing point: with SP at 40 and a setting of 300, 60
  // points are missing and the notice is due after 18000 seconds. At 100 or above nothing is
  // missing and no notice is made.
  int64_t missing = int64_t(kFull) - RolePropQueryMgr::SP();
  if (missing <= 0) return;
  NotificationInfoData notice;
  notice.mTitle = TextData::GetText("Fuben_39");
  notice.mContent = TextData::GetText("Fuben_48");
  notice.mSecond = int(GameTools::IntParse(GameData::GetGameData("SPRecovery")) * missing);
  notice.mIdentifier = "999";
  LogManager::Log("OnSPChangeOnSPChangeOnSPChangeOnSPChange");
  for (const std::string& line : std::vector<std::string>{notice.mTitle, notice.mContent,
                                                          std::to_string(notice.mSecond), notice.mIdentifier})
    LogManager::Log(line);
}

void MainPanel::FrushMaxHpAndMp(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RoleObject* role = UnitObjectManager::Role();
  if (role && !role->mIsCarrier) ShowSupplies(*role);
}

void MainPanel::FrushCarrierHpAndMp(const Value& obj) {
  PATCHABLE(this, obj);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  // An empty value ends the ride. The bars are drawn here as well as in SetRoleInfo, because that
  // one returns early if the role is still marked as on a carrier.
  if (!obj) {
    ShowSupplies(*role);
    TakeCarrierTransVisible(true);
    return SetRoleInfo();
  }
  mRole = role;
  IUnitObject* carrier = UnitObjectManager::Instance->FindUnitObject(IdentIn(obj));
  // A notice may concern another role's carrier. It counts just when this role is riding, the unit
  // exists with its data, and the unit's link points back to this role.
  if (!role->mIsCarrier || !carrier || !carrier->DataObject()) return;
  if (!carrier->linkObj || carrier->linkObj->targetObjID != role->Ident()) return;
  ShowSupplies(*role);
  TakeCarrierTransVisible(false);
}

void MainPanel::TakeCarrierTransVisible(bool status) {
  PATCHABLE(this, status);
  ShowByScale(*mRoleLevelTex, status);
  ShowByScale(mFight->GetTransform(), status);
  ShowByScale(*mMpTextTex, status);
}

void MainPanel::OnRoleWillChange() {
  PATCHABLE(this);
  if (RoleObject* role = UnitObjectManager::Role()) mApFillIma->SetFillAmount(role->mWillRate);
}

void MainPanel::OnRoleChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // A changed role takes its icon from its row in the table. A missing row or an empty IconName
  // falls through to the usual head, as does a model of 0.
  if (int64_t model = RolePropQueryMgr::RoleChangeModel()) {
    if (LoadingManager::Instance->IsNewBattleScene())
      return mIconIma->SetImagePath(ResourcesDefine::mRoleIconPath + "Head_NineVantor");
    const ChangeRoleData* row = SkillData::GetChangeRoleInfo(model);
    if (row && !row->IconName.empty()) return mIconIma->SetImagePath(row->IconName);
  }
  InitIcon(sceneObj);
}

void MainPanel::InitIcon(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  mIconIma->SetImagePath(
      GameTools::GetPlayerHeadIconWithPartner(RolePropQueryMgr::Job(), RolePropQueryMgr::Sex(), 0));
}

void MainPanel::InitBuff() {
  PATCHABLE(this);
  mBuffRow.Find(mBuffIma->GetTransform());
}

void MainPanel::OnRoleBuffChange(const Value& obj) {
  PATCHABLE(this, obj);
  // The description is hidden before the row is redrawn, since the buff it tells about may no
  // longer be there.
  Activate(*mRoleBuffDesc, false);
  if (!mRole) mRole = UnitObjectManager::Role();
  if (mRole && mRole->BuffComponent)
    mBuffRow.Show(mRole->BuffComponent->GetAllUIBuff(), {this, &MainPanel::OnPressRoleBuff});
}

void MainPanel::OnPressRoleBuff(SceneObject* go, bool press) {
  PATCHABLE(this, go, press);
  if (!press) return Activate(*mRoleBuffDesc, false);
  if (go) BuffRow::ShowTip(*mRoleBuffDesc, *go, mRole.Get());
}

}  // namespace game
