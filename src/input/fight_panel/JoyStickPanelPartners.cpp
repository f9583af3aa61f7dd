/*
 * Fills the two partner buttons from the role's formation record and keeps their health, anger,
 * colours and visibility up to date. SetPartnerSkillData is the full refresh: it stores who stands
 * in each place, applies the scene's rules and bans, then draws the fighters' state through
 * PartnerMatch. Later events go to PartnerMatch or straight to the health bar. Indexes 1 and 2
 * mean the two places, and 0 the role's own partner. Visibility is worked out before the locks are
 * applied, since a lock may hide what was just shown.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "config/game/GameData.h"
#include "config/game/UnLockData.h"
#include "config/game/UnLockRows.h"
#include "engine/core/Log.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/dungeons/copies/MultiSceneData.h"
#include "features/dungeons/trials/PracticePartnerData.h"
#include "features/dungeons/trials/PracticePartnerRows.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "features/partners/PartnerData.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "input/joystick/TouchButton.h"
#include "net/values/ObjID.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/ChangeRoleData.h"
#include "ui/panels/PanelSteps.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

constexpr int kFullAnger = 100;

// Place gives the second place for any index but 1, so methods that may get 0 ask this first.
bool IsPartnerButton(int index) {
  return index == 1 || index == 2;
}

}  // namespace

// The id refers to the panel's own field: assigning place.id in SetPartnerSkillData changes
// mFormatSkillId1 or mFormatSkillId2, even though the place itself is const there.
JoyStickPanel::PartnerPlace JoyStickPanel::Place(int index) {
  if (index == 1)
    return {kPartner1,    mFormatSkillId1, mBanPartner1, mSkill7HpIma,
            mSkill7MpIma, mSkill7MaskIma,  mSkill7Add,   mSkill7RateTxt};
  return {kPartner2,    mFormatSkillId2, mBanPartner2, mSkill8HpIma,
          mSkill8MpIma, mSkill8MaskIma,  mSkill8Add,   mSkill8RateTxt};
}

int JoyStickPanel::GetPartnerIndex(int64_t partnerId) const {
  PATCHABLE(this, partnerId);
  return partnerId == mFormatSkillId1 ? 1 : partnerId == mFormatSkillId2 ? 2 : 0;
}

int64_t JoyStickPanel::GetPartnerIdByIndex(int index) const {
  PATCHABLE(this, index);
  // -1 marks an index out of range and keeps it apart from 0, which an empty place can hold.
  return index == 0 ? mChangePartnerId : index == 1 ? mFormatSkillId1 : index == 2 ? mFormatSkillId2 : -1;
}

Transform* JoyStickPanel::GetParSkillBtn(int index) const {
  PATCHABLE(this, index);
  if (index < 0 || index > 2) return nullptr;
  return &(index == 0 ? mSkill11 : index == 1 ? mSkill7 : mSkill8)->GetTransform();
}

// ---- Who stands in the two places

// A formation's row has the role's own partner in column 1, and the two places after it.
void JoyStickPanel::SetPartnerSkillData() {
  PATCHABLE(this);
  const std::string record = "PartnerFormationRec";
  if (!UnitObjectManager::RoleData()) return;
  mFormation = RoleData().QueryPropInt("PartnerFormation");
  // During a countdown the mask and its text belong to CountFormationDown, which writes the
  // formation number itself at the end.
  if (DownTimes <= 0) {
    mTrick->SetFillAmount(0);
    mTrickMaskTxt->SetContent(std::to_string(mFormation));
  }
  if (RoleData().FindRecord(record)) {
    // Rows count from 0: formation 1 is row 0 and formation 2 is row 1, while anything lower gives
    // -1.
    const int row = std::max(mFormation, 0) - 1;
    mChangePartnerId = RoleData().QueryRecordInt64(record, row, 1);
    for (int index : {1, 2}) {
      const PartnerPlace place = Place(index);
      const int64_t partner = RoleData().QueryRecordInt64(record, row, 1 + index);
      // place.id must still hold the former partner here. SetPartnerSkill compares the two and
      // returns if they are equal, which saves loading the icon again and keeps the effects; hence
      // the assignment comes afterwards.
      SetPartnerSkill(partner, place.id, index, place.add.Get(), ScenePart(mIcons.at(place.slot)).Object(),
                      place.mask.Get());
      place.id = partner;
    }
    // Needs the new ids, because the bans are worked out from the types of the partners now in the
    // two places.
    PartnerBtnBySceneId(SceneModeNow());
    PartnerMatch(true, true);
  }
  for (int index : {1, 2}) mSkillIds[Place(index).slot] = Place(index).id;
  // Comes after PartnerBtnBySceneId, which may show mTrickBG again although a locked partner
  // should hide it.
  CheckLockPartnerSKill();
}

void JoyStickPanel::SetPartnerSkill(int64_t partnerId, int64_t skillId, int index, Image* add,
                                    SceneObject* button, Image* mask) {
  PATCHABLE(this, partnerId, skillId, index, add, button, mask);
  if (partnerId == skillId || !IsPartnerButton(index)) return;
  const int slot = Place(index).slot;
  const bool empty = partnerId <= 0;
  ShowSafely(add, empty);
  SwitchOn(button, !empty);
  ShowSafely(mLocks.at(slot), !empty);
  if (empty) {
    LogManager::Log(Slot(slot).GetSceneObject().Name());
    ShowSafely(mask, false);
  } else {
    ShowPartnerIcon(partnerId, index);
  }
  // The names of the effects depend on the partner's type, so those of the former partner can't
  // stay, even if the place is now empty.
  DestroyParEffect(partnerId, index, false);
}

void JoyStickPanel::ShowPartnerIcon(int64_t partnerId, int index) {
  PATCHABLE(this, partnerId, index);
  // The slot number travels with the load for SkillIconLoadOver. Without a path nothing is loaded
  // and the button's picture isn't touched.
  if (const std::string path = PartnerData::GetPartnerRoundIconPath(partnerId); !path.empty())
    IResManager::Instance->LoadAsset(path, {this, &JoyStickPanel::SkillIconLoadOver},
                                     index == 0 ? kAnger : Place(index).slot, IResExtend::Png, true, false);
}

// ---- Their health and anger

void JoyStickPanel::OnPartnerPlayCallback(const Value& obj) {
  PATCHABLE(this, obj);
  PartnerMatch(true, true);
}

void JoyStickPanel::OnNpcAngerChange(const Value& obj) {
  PATCHABLE(this, obj);
  PartnerMatch(false, true);
}

void JoyStickPanel::OnNpcHpChange(const Value& obj) {
  PATCHABLE(this, obj);
  const ObjID objId = obj.As<ObjID>();
  // SetPartnerIconInfo sets matchStatus when it finds the fighter in one of the places, so a
  // fighter it has not yet matched is ignored here.
  if (Fighter* fighter = PartnerBattleDataManager::GetPartnerBattleData(objId);
      fighter && fighter->matchStatus)
    OnPartnerHpChange(objId, GetPartnerIndex(fighter->partnerId));
}

void JoyStickPanel::PartnerMatch(bool isHp, bool isMp) {
  PATCHABLE(this, isHp, isMp);
  const auto& fighters = PartnerBattleDataManager::GetPartnerData();
  if (!fighters.IsThere() || !UnitObjectManager::RoleData() || (!mFormatSkillId1 && !mFormatSkillId2)) return;
  for (int index : {1, 2}) SetPartnerIconInfo(fighters, index, isHp, isMp);
}

void JoyStickPanel::SetPartnerIconInfo(const std::vector<Own<Fighter>>& dataList, int index, bool isHp,
                                       bool isMp) {
  PATCHABLE(this, dataList, index, isHp, isMp);
  Fighter* fighter = FirstWhere(dataList, &Fighter::partnerId, Place(index).id);
  if (fighter) fighter->matchStatus = true;
  // A place without a fighter is updated too: null becomes a default ObjID and a rate of 0, so its
  // anger is drawn as 0%.
  UpdatePartnerHpOrMp(fighter, index, isHp, isMp);
}

void JoyStickPanel::UpdatePartnerHpOrMp(const Fighter* data, int index, bool isHp, bool isMp) {
  PATCHABLE(this, data, index, isHp, isMp);
  const ObjID objId = data ? data->objId : ObjID();
  const int rate = data ? data->angleRate : 0;
  if (isHp) OnPartnerHpChange(objId, index);
  if (isMp) OnPartnerAngerChange(objId, rate, index);
}

void JoyStickPanel::OnPartnerHpChange(const ObjID& objId, int index) {
  PATCHABLE(this, objId, index);
  if (index == 0) return;
  // A unit that is found draws its share of health, and a null id draws a full bar. An id whose
  // unit can't be found leaves the bar as it was.
  if (IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(objId)) {
    const GameSceneObj& data = MirrorOf(*unit);
    // With Hp 250, MaxHp 900 and MaxHpAdd 100 the share is 0.25, which is below the 0.3 of
    // SetPartnerImageColor and turns the mask red. A maximum of 0 is replaced by 1 to avoid
    // dividing by it.
    const float most = float(data.QueryPropInt64("MaxHp")) + float(data.QueryPropInt64("MaxHpAdd"));
    SetPartnerHpImage(float(data.QueryPropInt64("Hp")) / (most ? most : 1), index);
  } else if (objId.IsNull()) {
    SetPartnerHpImage(1, index);
  }
}

void JoyStickPanel::SetPartnerHpImage(float rate, int index) {
  PATCHABLE(this, rate, index);
  if (!IsPartnerButton(index)) return;
  Place(index).health->SetFillAmount(rate);
  SetPartnerImageColor(rate, *Place(index).mask);
}

void JoyStickPanel::SetPartnerImageColor(float rate, Image& maskImg) {
  PATCHABLE(this, rate, maskImg);
  constexpr float kLowHealth = 0.3f, kAlpha = 0.65f;
  maskImg.SetColor(rate < kLowHealth ? Color{1, 0, 0, kAlpha} : Color{1, 1, 1, kAlpha});
}

void JoyStickPanel::OnPartnerAngerChange(const ObjID& objId, int rate, int index) {
  PATCHABLE(this, objId, rate, index);
  SetPartnerEffect(float(rate), index);
  if (IsPartnerButton(index)) {
    const PartnerPlace place = Place(index);
    SetPartnerBtnAngle(rate, *place.anger, *place.rate);
    SetPartnerMaskStatus(objId, rate, place.id, place.mask.Get(), mLocks.at(place.slot).Get());
  }
  OnPartneStateChange(objId, index);
}

void JoyStickPanel::SetPartnerBtnAngle(int rate, Image& rateImg, Text& rateText) {
  PATCHABLE(this, rate, rateImg, rateText);
  rateImg.SetFillAmount(float(rate) / kFullAnger);
  rateText.SetContent(fmt::format("{}%", rate));
}

void JoyStickPanel::SetPartnerMaskStatus(const ObjID& objId, int rate, int64_t partnerId, Image* maskImg,
                                         Image* lockImg) {
  PATCHABLE(this, objId, rate, partnerId, maskImg, lockImg);
  const bool dead = PartnerBattleDataManager::PartnerIsDead(partnerId);
  // From 1 to 99 a living partner shows the mask and no lock. At 0, or when dead below 100, it is
  // the reverse; from 100 on both are hidden. An empty place hides the mask and leaves the lock as
  // SetPartnerSkill set it.
  const bool charges = partnerId > 0 && !dead && rate >= 1 && rate < kFullAnger;
  ShowSafely(maskImg, charges);
  if (partnerId > 0) ShowSafely(lockImg, !charges && rate < kFullAnger);
}

void JoyStickPanel::SetPartnerMpText(Text& txt, float rate, bool flag) {
  PATCHABLE(this, txt, rate, flag);
  txt.SetContent(flag ? Value(rate).ToText() + "%" : "");
}

// ---- Their deaths

void JoyStickPanel::OnPartneStateChange(const ObjID& objId, int index) {
  PATCHABLE(this, objId, index);
  const bool fights = RolePropQueryMgr::LogicState() == GameDefine::LS_FIGHTING;
  const bool dead = PartnerBattleDataManager::PartnerIsDead(GetPartnerIdByIndex(index));
  // In a fight, a partner that is dead or has no object turns grey. Outside one the colours stay
  // as they are and the server is asked to bring partners back; OnPartnerReviveEvent sets the
  // colours when that event comes.
  fights ? SetPartnerBtnGray(dead || objId.IsNull(), index) : RequestPartnerAlive();
}

void JoyStickPanel::OnPartnerReviveEvent(const Value& obj) {
  PATCHABLE(this, obj);
  for (int index : {1, 2}) SetPartnerBtnGray(PartnerBattleDataManager::PartnerIsDead(Place(index).id), index);
}

void JoyStickPanel::SetPartnerBtnGray(bool flag, int index) {
  PATCHABLE(this, flag, index);
  if (!IsPartnerButton(index)) return;
  const PartnerPlace place = Place(index);
  GameTools::SetButtonGray(mIcons.at(place.slot)->GetSceneObject().Get<Image>(), flag, flag);
  GameTools::OnlySetButtonGay(place.health.Get(), flag);
  GameTools::OnlySetButtonGay(place.anger.Get(), flag);
}

void JoyStickPanel::OnLogicStateChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RequestPartnerAlive();
  ChangeSkillAnger({});  // offers what the last fight has left, before the first blow
}

void JoyStickPanel::RemovePartnerData() {
  PATCHABLE(this);
  PartnerBattleDataManager::ClearData();
}

// ---- Where they may fight

void JoyStickPanel::SetPartnerSkillBtnStatus(bool satrus) {
  PATCHABLE(this, satrus);
  const ChangeRoleData* shape = ShapeNow();
  // The order matters: GetPartnerSkillUnLock checks that there is role data, which
  // GetPartnerSkillSceneShowStatus reads without asking.
  const bool shown =
      satrus && !(shape && shape->IsNoPartner) && GetPartnerSkillUnLock() && GetPartnerSkillSceneShowStatus();
  SwitchOn(mTSkill7, shown);
  SwitchOn(mTSkill8, shown);
  ShowSafely(mTrickBG, shown && !CheckNoTrickScene(mode));
}

bool JoyStickPanel::GetPartnerSkillUnLock() const {
  PATCHABLE(this);
  constexpr int kPartnerUnlock = 9;
  UnLockItemData* unlock = UnLockData::GetUnLockItemDataByUnLockId(kPartnerUnlock);
  return UnitObjectManager::RoleData() && unlock && GetRole()->Level >= unlock->level;
}

bool JoyStickPanel::GetPartnerSkillSceneShowStatus() const {
  PATCHABLE(this);
  GameDefine::SceneInfo* scene = GameData::GetSceneInfo(GameSceneManager::Instance->SceneId);
  if (!scene) return false;
  const int serversChoice = RoleData().QueryPropInt("PartnerScene");
  // A value above 0 shows the buttons and one below 0 hides them, whatever the table says. 0
  // leaves it to the table, where a hit for the scene's PartnerScene hides them.
  return serversChoice ? serversChoice > 0 : !PartnerData::GetPartnerSceneData(scene->PartnerScene);
}

void JoyStickPanel::PartnerBtnByProp(GameSceneObj* o) {
  PATCHABLE(this, o);
  SetPartnerSkillBtnStatus(true);
}

void JoyStickPanel::SetPartnerBtnVisible() {
  PATCHABLE(this);
  // Null will do, as PartnerBtnByProp doesn't read its object. The locks follow, so that they can
  // hide what this shows.
  PartnerBtnByProp(nullptr);
  CheckLockPartnerSKill();
}

void JoyStickPanel::CheckLockPartnerSKill() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  const int sceneId = SceneNow() ? SceneNow()->QueryPropInt("ID") : 0;
  CopyItem* copy = ChapterData::GetCopyDataBySceneID(sceneId);
  MultiDataItem* multi = MultiSceneData::GetItemBySceneID(sceneId);
  // The list of a copy goes before that of a multi scene; with neither, the cell is empty and
  // locks nobody.
  const std::string cell = copy ? copy->LockPartner : multi ? multi->LockPartner : "";
  // The entries are views into cell, which therefore has to live as long as this lambda. A cell of
  // "12,15" locks partners 12 and 15; an entry that isn't a number matches no id.
  auto isLockedOut = [entries = Split(cell, ',')](int64_t id) {
    return std::ranges::count(entries, id, ReadNumber<int64_t>) > 0;
  };
  for (int index : {1, 2}) {
    const PartnerPlace place = Place(index);
    const bool locked = place.id > 0 && isLockedOut(place.id);
    // A locked partner leaves 0 in mSkillIds, while the place itself keeps the id.
    mSkillIds[place.slot] = locked ? 0 : place.id;
    // An unlocked button isn't switched on here, as SetPartnerSkillBtnStatus may have hidden it
    // for another reason.
    if (!locked) continue;
    SwitchOn(&Slot(place.slot), false);
    if (index == 2 && LoadingManager::Instance->IsNewBattleScene()) SwitchOn(mTrickBG, false);
  }
}

void JoyStickPanel::PartnerBtnBySceneId(SceneMode mode) {
  PATCHABLE(this, mode);
  PartnerBtnByProp(nullptr);
  if (CheckNoTrickScene(mode)) {
    PartnerAtion* practice =
        PracticePartnerData::GetPartnerAtionBySceneId(GameSceneManager::Instance->SceneId);
    if (!practice || practice->PartnerType.empty()) return;
    const std::vector<std::string_view> types = Split(practice->PartnerType, ',');
    const std::vector<std::string> allowed(types.begin(), types.end());
    const int type1 = PartnerData::GetPartnerTypeById(mFormatSkillId1),
              type2 = PartnerData::GetPartnerTypeById(mFormatSkillId2);
    // With a list of "1,3" a partner of type 3 may fight and one of type 2 is banned.
    mBanPartner1 = !PartnerSkillTypeStatus(allowed, type1);
    mBanPartner2 = !PartnerSkillTypeStatus(allowed, type2);
  } else {
    mBanPartner1 = mBanPartner2 = false;
  }
  OnRoleUseSkillChange({});
}

bool JoyStickPanel::PartnerSkillTypeStatus(const std::vector<std::string>& check, int type) const {
  PATCHABLE(this, check, type);
  return std::ranges::count(check, type, GameTools::IntParse) > 0;
}

bool JoyStickPanel::SetPartnerBanStatus(Transform& obj) {
  PATCHABLE(this, obj);
  const std::string slot = obj.Parent() ? obj.Parent()->GetSceneObject().Name() : "";
  const bool banned = (mBanPartner1 && slot == "Skill7") || (mBanPartner2 && slot == "Skill8");
  // A ban shows the object, but without one it isn't hidden here; the caller learns from the
  // result which case it was.
  if (banned) SwitchOn(&obj, true);
  return banned;
}

}  // namespace game
