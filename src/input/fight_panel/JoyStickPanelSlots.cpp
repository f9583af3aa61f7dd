/*
 * Decides what each skill slot holds and shows: its skill id, icon, lock or blank. SetSkillData
 * rebuilds the slots from the role's genre and level and then lets a shape that the role has taken
 * on override them through TakeShape; LeaveShape brings the genre's skills back. Changes of level,
 * genre, shape or unlock record lead back to that rebuild, and cooldowns are refreshed after it
 * because they belong to the skills just filled in. The ids end up in mSkillIds, which presses
 * read, and in mAutoFightSkillIds. Indexes count slots from 0, while lock states, equip rows and
 * lock effects go by numbers from 1.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ObjectIn.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Routine.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "input/fight_panel/parts/LockEffectCheck.h"
#include "input/joystick/TouchButton.h"
#include "net/messages/CustomHeader.h"
#include "resources/IResExtend.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

constexpr int kFirstStoryJob = 98;  // such roles have no locks
const std::string kUnlockRecord = "skill_bar_unlock_rec", kLevelRecord = "skill_category_level_rec";
// The values are the column positions in kLevelRecord: genre 0, skill 1, level 2. Reordering them
// would read the wrong columns.
enum LevelColumn { kGenreColumn, kSkillColumn, kLevelColumn };

}  // namespace

// Can be called again at will, since it starts from a clean state. Bell battles fill the slots in
// their own way, so it leaves them alone.
void JoyStickPanel::SetSkillData() {
  PATCHABLE(this);
  constexpr int kLastLearntGenre = 99;
  Ref<RoleObject> role = GetRole();
  if (InBellBattle() || !role) return;
  LoadIcon(role->mRollId, kRoll);
  LoadIcon(role->mStuntId, kStunt);
  role->CheckSkillVisble = true;
  RecoveryAll();
  mAutoFightSkillIds.clear();
  const int64_t genreId = RolePropQueryMgr::CurSkillCategory();
  Ref<ChangeRoleData> genre = SkillData::GetSkillGenreInfo(genreId);
  if (!genre) return;
  UnlockByLevel(*role);
  const int64_t ids[] = {genre->Skill01, genre->Skill02, genre->Skill03, genre->Skill04};
  // Stops at the first skill that the tables don't know, and then the steps below are skipped too.
  // Genres above 99 that aren't a partner's need no learning: 100 shows its skills at level 0,
  // while 99 has to learn them first.
  for (int index = 0; index < kMainSlots; ++index)
    if (!FillMainSlot(index, ids[index],
                      GlobalData::IsDIYOpen || (genreId > kLastLearntGenre && !genre->IsPartner)))
      return;
  // CheckSkillState refuses a slot without an id, so stunt, roll and artifact need theirs here as
  // well.
  mSkillIds[kStunt] = role->mStuntId;
  mSkillIds[kRoll] = role->mRollId;
  mSkillIds[kArtifact] = role->mArtifactId;
  if (!CheckNoTrickScene(mode)) Activate(mTrickBG, true);
  SetRoleAngerStatus(genre->OmegaSkill);
  CheckEnergy();
  OnShowRoleBuffSkillUI(true);
  OnShowRoleBuffSkill123UI({});
  ChangeSkillAnger({});
  ChangeRoleData* shape = ShapeNow();  // which outlasts a new level or scene
  if (!shape || shape->Skills.empty()) return;
  // FillMainSlot has just entered the genre's skills, which must not mix with those of the shape.
  mAutoFightSkillIds.clear();
  TakeShape(*shape);
}

// Anger and artifact open by role level, unlike the main slots, which follow the unlock record. A
// slot without an equip row keeps its present look.
void JoyStickPanel::UnlockByLevel(const RoleObject& role) {
  for (int index : {kAnger, kArtifact}) {
    SkillEquipItem* slot = SkillInfoData::GetSkillEquipData(index + 1);
    if (!slot) continue;
    const bool locked = role.Level < slot->UnLocalLevel;
    Activate(mLocks.at(index), locked);
    Activate(mIcons.at(index), !locked);
    if (locked) Activate(mBlanks.at(index), false);
    if (locked || index != kAnger) continue;
    mAngerLock = false;
    // Level alone isn't enough for anger: number 5 must also be unlocked in the record, and the
    // role must be fighting.
    ShowSlot(kAnger, GetLockState(kMainSlots + 1) == kUnlocked && role.LogicState == GameDefine::LS_FIGHTING);
  }
}

// A carried role takes the shape of its carrier; otherwise its own property counts. A model below
// 1 means no shape.
ChangeRoleData* JoyStickPanel::ShapeNow() const {
  static const std::string kShape = "TransfigurationModel";
  const IUnitObject* carrier = GetRole() && GetRole()->mIsCarrier ? Carrier() : nullptr;
  const int64_t model = carrier ? GameTools::LongParse(carrier->ModelId) : RoleData().QueryPropInt64(kShape);
  return model < 1 ? nullptr : SkillData::GetChangeRoleInfo(model);
}

// False for a skill that the tables don't know.
bool JoyStickPanel::FillMainSlot(int index, int64_t id, bool alwaysKnown) {
  const int state = GetLockState(index + 1), job = GetRole()->Job;
  // Relies on the order of the lock states: whatever lies above kReadyToUnlock counts as open. Of
  // lock, blank and icon, exactly one is then active.
  const bool open = state > kReadyToUnlock || job == kFirstStoryJob || GlobalData::IsDIYOpen;
  Activate(mLocks.at(index), !open);
  Activate(mBlanks.at(index), open && id < 1);
  Activate(mIcons.at(index), open && id >= 1);
  if (!open) {
    // The glow is loaded only if the slot has none yet, since this runs again at each rebuild.
    if (state == kReadyToUnlock) ShowLockGlow(index, !mLockEffectDic.contains(index + 1));
    return true;
  }
  // Negative ids become 0, which CheckSkillState treats as an empty slot.
  mSkillIds[index] = std::max<int64_t>(id, 0);
  if (id < 1) return true;
  mAutoFightSkillIds[index] = id;
  SetSkillLevel(id);
  // SetSkillLevel has left a level of 0 if the record doesn't know the skill. It then stays hidden
  // if the tables hold a cost for level 1, that is, if it can be learnt; without such a cost it is
  // shown.
  if (!alwaysKnown && !mSkillLevels[id] && SkillInfoData::GetSkillUpConsumeDataById(id, 1)) {
    Activate(mIcons.at(index), false);  // it is still to be learnt
    return true;
  }
  if (state == kUnlocked || job >= kFirstStoryJob) LoadIcon(id, index);
  return SkillInfoData::GetSkillInfo(id);
}

void JoyStickPanel::InitAttackData(const Value& changeData) {
  PATCHABLE(this, changeData);
  constexpr int64_t kBellSkill = 26190001;
  Ref<RoleObject> role = GetRole();
  if (!role) return;
  // Only a value that holds a shape changes the role's attack; with other values the icons are
  // just loaded again.
  if (auto* shape = ObjectIn<ChangeRoleData>(changeData)) role->mAttackId = shape->Attack01;
  LoadIcon(role->mAttackId, kAttack);
  LoadIcon(role->mRollId, kRoll);
  if (SkillInfoData::GetSkillInfo(role->mStuntId))
    LoadIcon(InBellBattle() ? kBellSkill : role->mStuntId, kStunt);
}

void JoyStickPanel::OnRoleChangeResource(const Value& arg) {
  PATCHABLE(this, arg);
  if (!GetRole()) return;
  RecoveryAll();
  mAutoFightSkillIds.clear();
  InitAttackData(arg);
  // The argument's text is looked up as a shape id, and an id without a row means that the role is
  // back to itself.
  if (ChangeRoleData* shape = SkillData::GetChangeRoleInfo(GameTools::LongParse(arg.ToText()))) {
    ShowSlot(kGranted, false);
    ClearSkill123BuffUIEffect();
    if (shape->Skills.empty()) return;
    TakeShape(*shape);
  } else {
    LeaveShape();
  }
  RefreshCooldowns();
  CheckLockPartnerSKill();
  OnBossBreakSkillEnd({});
}

// Undoes what TakeShape and CheckSkillVisible changed, then refills the slots from the genre.
void JoyStickPanel::LeaveShape() {
  isNoRollBtn = false;
  Activate(mTJump, true);
  ShowAttack();
  SetScale(mAttackBg, 1);
  SetPartnerSkillBtnStatus(true);
  ReadMode();
  if (!CheckNoTrickScene(mode)) Activate(mTrickBG, true);
  for (int index = 0; index < kMainSlots; ++index) ShowSlot(index, true);
  ShowRoll(true);
  // Cleared before SetSkillData, because TakeShape sets it again if ShapeNow still finds a shape.
  mIsChangeRole = false;
  SetSkillData();
  ShowBuffSkill();
  SetTakeOffSkillImage(nullptr);
}

void JoyStickPanel::TakeShape(ChangeRoleData& shape) {
  constexpr int kFirstMainSkill = 7;  // of all that the shape can do
  // The views in ids point into this copy, so it must live as long as they do.
  const std::string skills = shape.Skills;
  std::vector<std::string_view> ids = Split(skills, ',');
  // Makes entries 7 to 10 readable even in a short list. With nine entries, slots 0 and 1 get
  // entries 7 and 8, and slots 2 and 3 get empty ones.
  ids.resize(kFirstMainSkill + kMainSlots);
  for (int index = 0; index < kMainSlots; ++index) {
    const int64_t id = mSkillIds[index] = GameTools::LongParse(std::string(ids[kFirstMainSkill + index]));
    const bool shown = id > 0 && SkillInfoData::GetSkillInfo(id) &&
                       (GetLockState(index + 1) == kUnlocked || GetRole()->Job >= kFirstStoryJob);
    Activate(mBlanks.at(index), false);
    Activate(mIcons.at(index), shown);
    // Entered for auto fight even if the slot stays hidden, for instance because it is still
    // locked.
    if (id > 0) mAutoFightSkillIds[index] = id;
    if (shown) LoadIcon(id, index, true);
  }
  mSkillIds[kStunt] = GetRole()->mStuntId;
  mSkillIds[kRoll] = GetRole()->mRollId;
  SetRoleAngerStatus(shape.OmegaSkill);
  SetTakeOffSkillImage(&shape);
  CheckEnergy();
  mIsChangeRole = true;
  ShowBuffUIEffect(false);
}

void JoyStickPanel::CheckSkillVisible(ChangeRoleData& data) {
  PATCHABLE(this, data);
  Activate(mTJump, !data.IsNoJump);
  // An id of 0 hides its slot.
  for (int index = 0; int64_t id : {data.Skill01, data.Skill02, data.Skill03, data.Skill04})
    ShowSlot(index++, id);
  ShowRoll(data.Roll);
  ShowAttack();
  // The attack background is scaled away rather than switched off; LeaveShape sets the scale back
  // to 1.
  if (!data.Attack01) SetScale(mAttackBg, 0);
  isNoRollBtn = !data.Roll;
  SetPartnerSkillBtnStatus(!data.IsNoPartner);
  ReadMode();
  if (!CheckNoTrickScene(mode)) Activate(mTrickBG, !data.IsNoPartner);
  // These conditions hide anger whatever the record says. If none holds but the slot isn't
  // unlocked, it stays as it is.
  if (data.IsNoAngry || LacksAnger() || !GetRole()->LogicState || IsActivated(mLocks.at(kAnger))) {
    ShowSlot(kAnger, false);
  } else if (GetLockState(kMainSlots + 1) == kUnlocked) {
    ShowSlot(kAnger, true);
  }
  CheckLockPartnerSKill();
}

void JoyStickPanel::OnCreateRole_ChangeResource(const Value& arg) {
  PATCHABLE(this, arg);
  if (mIsChangeRole) LeaveShape();  // that of the role before, which has ended with its scene
  if (!InBellBattle()) Start(DelaySetSkillData(arg.As<Nullable<std::string>>()));
}

// Takes its parameter by value, as the routine goes on after its caller has returned. A parameter
// that isn't empty skips the refill and only renews the cooldowns.
Routine JoyStickPanel::DelaySetSkillData(Nullable<std::string> param) {
  PATCHABLE_ROUTINE(this, param);
  co_await Seconds(0.3);
  if (param.empty()) {
    ShowSlot(3, true);
    SetSkillData();
    InitAttackData({});
  }
  mAllSkillCD = mAllSkillCDSkill;
  RefreshCooldowns();
}

void JoyStickPanel::OnPlayerLevelChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // A carried role shows its carrier's skills, so its own level doesn't matter then.
  if (LoadingManager::Instance->IsNewBattleScene() || !GetRole() || GetRole()->mIsCarrier) return;
  SetSkillData();
  RefreshCooldowns();
  SetPartnerBtnVisible();
  SetProgress();
}

void JoyStickPanel::OnPlayerTricksChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // A change of genre has a shared cooldown of its own; it must be set before RefreshCooldowns
  // runs.
  mAllSkillCD = mAllSkillCDTrick;
  SetSkillData();
  RefreshCooldowns();
}

void JoyStickPanel::SetSkillAndAutoData(int64_t skillId) {
  PATCHABLE(this, skillId);
  mSkillIds[kAnger] = mAutoFightSkillIds[kAnger] = skillId;
}

// Returns whether the tables know the skill. If they don't, nothing is loaded and the old icon
// stays. The slot index travels with the load, so that SkillIconLoadOver knows where the sprite
// belongs.
bool JoyStickPanel::LoadIcon(int64_t skillId, int index, bool async) {
  SkillInfoDataItem* skill = SkillInfoData::GetSkillInfo(skillId);
  if (skill)
    mIconLoads[index].Load(this, &JoyStickPanel::SkillIconLoadOver, skill->IconPath, IResExtend::Png, index,
                           true, async);
  return skill;
}

void JoyStickPanel::SkillIconLoadOver(const Own<Object>& res, const Value& args) {
  PATCHABLE(this, res, args);
  if (res) SetSkillIcon(args.As<int>(), Own<Sprite>(dynamic_cast<Sprite*>(res.Get())));
}

// Attack, throw and take-off have widgets of their own outside mIcons. The last two are also
// resized to their new sprite.
void JoyStickPanel::SetSkillIcon(int index, const Own<Sprite>& sp) {
  PATCHABLE(this, index, sp);
  if (index == kStunt) mEscapeIcon = sp;
  if (index != kThrow && index != kTakeOff) return (index == kAttack ? mAttack : mIcons.at(index))->Dress(sp);
  (index == kThrow ? mThrowBtn : mTakeOff)->Dress(sp);
  (index == kThrow ? mThrowImage : mTakeOffImage)->SetNativeSize();
}

Transform* JoyStickPanel::GetSkillTransByIndex(int index) const {
  PATCHABLE(this, index);
  return index >= 0 && index < kMainSlots ? &mIcons.at(index)->GetTransform() : nullptr;
}

Transform* JoyStickPanel::GetSkillBuffTransByIndex(int index) const {
  PATCHABLE(this, index);
  return index >= 0 && index < kMarkedSlots ? Slot(index).FindChild("buff") : nullptr;
}

// Gives -1 for a slot without an entry, which differs from the 0 of an empty slot.
int64_t JoyStickPanel::SkillIn(int index) const {
  return mSkillIds.contains(index) ? mSkillIds.at(index) : -1;
}

int64_t JoyStickPanel::GetSkillIdByIndex(int index) const {
  PATCHABLE(this, index);
  return SkillIn(index);
}

// Partners are asked first, then medicines, then the slots, so an id found in several places goes
// to the earliest of these. The result is -1 if nothing matches.
int JoyStickPanel::GetIndexBySkillId(int64_t skillid) const {
  PATCHABLE(this, skillid);
  if (skillid == mFormatSkillId1) return kPartner1;
  if (skillid == mFormatSkillId2) return kPartner2;
  if (IsMedicine(skillid)) return skillid == kRedMedicineId ? kRedMedicine : kBlueMedicine;
  for (const auto& [index, id] : mSkillIds)
    if (id == skillid) return index;
  return -1;
}

// Number 1 reads row 0. Without role data, or for a number beyond the rows, the slot counts as
// locked: number 5 with four rows gives kLocked.
int JoyStickPanel::GetLockState(int index) const {
  PATCHABLE(this, index);
  GameSceneObj* data = UnitObjectManager::RoleData();
  return data && index >= 1 && index <= data->GetRecordRows(kUnlockRecord)
             ? data->QueryRecordByte(kUnlockRecord, index - 1, 0)
             : kLocked;
}

// Unlike GetLockState, this counts from 0. Slots past the main ones go by level, and one without
// an equip row is never locked.
bool JoyStickPanel::CheckIsLock(int index) {
  PATCHABLE(this, index);
  if (index < kMainSlots) return GetLockState(index + 1) != kUnlocked;
  SkillEquipItem* row = SkillInfoData::GetSkillEquipData(index + 1);
  return row && GetRole()->Level < row->UnLocalLevel;
}

void JoyStickPanel::SetSkillLevel(int64_t skillId) {
  PATCHABLE(this, skillId);
  // Creates the entry with level 0 if it is new. Without a matching row the value stays, so a
  // skill once looked up but not learnt has 0.
  int& level = mSkillLevels[skillId];
  GameSceneObj* data = UnitObjectManager::RoleData();
  for (int row = 0; data && row < data->GetRecordRows(kLevelRecord); ++row) {
    if (data->QueryRecordInt(kLevelRecord, row, kSkillColumn) != skillId) continue;
    level = data->QueryRecordInt(kLevelRecord, row, kLevelColumn);
    return;
  }
}

int JoyStickPanel::GetSkillLevel(int64_t skillId) {
  PATCHABLE(this, skillId);
  // A skill that was never looked up counts as level 1 here, while GetSkillStudy calls it not
  // learnt.
  return mSkillLevels.contains(skillId) ? mSkillLevels[skillId] : 1;
}

bool JoyStickPanel::GetSkillStudy(int64_t skillId) {
  PATCHABLE(this, skillId);
  return mSkillLevels.contains(skillId) && mSkillLevels[skillId] > 0;
}

// Appends the follow-up skills to what the caller's list already holds. If 10 leads to 11, 11 to
// 12 and 12 back to 11, the result is 11 and 12.
void JoyStickPanel::GetPassiveSkill(int64_t skillId, std::vector<int64_t>& skills) const {
  PATCHABLE(this, skillId, skills);
  std::vector<int64_t> chain;
  for (SkillInfoDataItem* row = SkillInfoData::GetSkillInfo(skillId); row;
       row = SkillInfoData::GetSkillInfo(row->NextSkillId)) {
    if (!row->NextSkillId || row->NextSkillId == skillId || Contains(chain, row->NextSkillId))
      break;  // or it would go round
    chain.push_back(row->NextSkillId);
  }
  skills.insert(skills.end(), chain.begin(), chain.end());
}

// Whether a skill of the role's genre is at its first level.
bool JoyStickPanel::HasNewSkill() const {
  for (int row = 0; row < RoleData().GetRecordRows(kLevelRecord); ++row)
    if (RoleData().QueryRecordInt(kLevelRecord, row, kLevelColumn) == 1 &&
        RoleData().QueryRecordInt64(kLevelRecord, row, kGenreColumn) == RolePropQueryMgr::CurSkillCategory())
      return true;
  return false;
}

void JoyStickPanel::OnSkillBarUnlockRecChanged(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  // RemoveEvent empties mLocks, so a late record change must find it too short and stop here.
  if (strRecordName != kUnlockRecord || nRow < 0 || nRow >= kMainSlots || std::ssize(mLocks) < kMainSlots ||
      !UnitObjectManager::RoleData())
    return;
  const int state = RoleData().QueryRecordByte(kUnlockRecord, nRow, 0);
  if (state > kUnlocked || !mLocks.at(nRow)) return;
  Activate(mLocks.at(nRow), state != kUnlocked);
  if (state == kReadyToUnlock) ShowLockGlow(nRow, true);
  if (state != kUnlocked) return;
  // The waiting glow goes before the unlock effect is loaded on the same slot, and the refill
  // comes last, when the record already says unlocked.
  DropEffect(mLockEffectDic, nRow + 1);
  LoadEffect("UI_ZJM_ButtonLock_2", &Slot(nRow), &JoyStickPanel::LoadUnLockEffectComplete, false);
  SetSkillData();
}

void JoyStickPanel::LoadUnLockEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  Start(DelayDestroyUnLockEffect(go));
}

Routine JoyStickPanel::DelayDestroyUnLockEffect(Ref<SceneObject> go) {
  PATCHABLE_ROUTINE(this, go);
  co_await Seconds(2);
  UIEffectManager::GiveBack(go);
}

void JoyStickPanel::ShowLockGlow(int index, bool loads) {
  Transform& lock = mLocks.at(index)->GetTransform();
  Activate(lock.FindChild("img_lable"), false);
  if (loads)
    LoadEffect("UI_ZJM_ButtonLock_1", &lock, &JoyStickPanel::LoadLockEffectComplete, Value(index + 1));
}

void JoyStickPanel::LoadLockEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  if (!go) return;
  // Loads finish later and may overlap; dropping the earlier effect leaves one glow for each slot.
  DropEffect(mLockEffectDic, obj.As<int>());
  mLockEffectDic[obj.As<int>()] = go;
  const Transform* lock = go->GetTransform().Parent();
  if (auto* check = lock ? lock->GetSceneObject().Get<LockEffectCheck>() : nullptr) check->SetLockEffect(go);
}

void JoyStickPanel::OnClickUnLock(SceneObject* go) {
  PATCHABLE(this, go);
  const Transform* slot = go ? go->GetTransform().Parent() : nullptr;
  for (int number = 1; slot && number <= kMainSlots; ++number) {
    // The slot is recognised by its object's name, Skill1 to Skill4, so renaming these objects
    // would make the tap do nothing.
    if (slot->GetSceneObject().Name() != fmt::format("Skill{}", number)) continue;
    const int state = GetLockState(number);
    if (state == kReadyToUnlock) CheckSendUnLock(number);
    SkillEquipItem* row = state == kLocked ? SkillInfoData::GetSkillEquipData(number) : nullptr;
    if (row) ShowTip(TextData::GetText(row->Tips));
  }
}

// Only sends the request. The slot opens when the changed record arrives in
// OnSkillBarUnlockRecChanged.
void JoyStickPanel::CheckSendUnLock(int index) {
  PATCHABLE(this, index);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SKILL_BAR_UNLOCK, index);
}

}  // namespace game
