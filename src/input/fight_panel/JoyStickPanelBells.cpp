/*
 * Keeps the panel's skill slots in step with the role's small_fight_skill_rec record, and switches
 * the panel between the layout for those skills and the usual one. ReadBellSkill turns a record
 * row into an entry with its slot, id and uses, which the record handlers store in
 * mSmallFightSkills and mSkillIds. Icons come by callback: LoadSkillIcon asks for the sprite,
 * SkillIconLoadEnd puts it on the button, and PlayGetSkillUIEffect lets it fly there. The stores
 * are indexed by slot and not by row, so a row has to go through SlotOfRow first.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/GameDefine.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "input/joystick/TouchButton.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectPlayManager.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

const std::string kBellRecord = "small_fight_skill_rec";
constexpr int kBellSlots = JoyStickPanel::kStunt + 1;
constexpr Vector2 kBellPlace{-144, 148};  // the attack button's
constexpr float kBellScale = 1.1f;

// The record's first row is the stunt slot's, the others are the main slots'. Nothing for any further row.
std::optional<int> SlotOfRow(int row) {
  if (row < 0 || row >= kBellSlots) return std::nullopt;
  // Row 0 gives kStunt, row 1 gives slot 0 and row 2 gives slot 1, so no two rows share a slot.
  return row == 0 ? JoyStickPanel::kStunt : row - 1;
}

// Scripts may have shortened the lists of what marks the uses.
template <class T>
Ref<T> MarkIn(const std::vector<Ref<T>>& marks, int index) {
  // Just the upper end is checked, so index has to be 0 or more. Past the end the caller gets
  // null.
  return index < std::ssize(marks) ? marks[index] : nullptr;
}

}  // namespace

// Null ends the callers' loops: it comes for a row that has no slot or lies past the record's
// last. The entry is new at each call, so mSmallFightSkills doesn't change until a caller stores
// it.
Own<JoyStickPanel::BellSkill> JoyStickPanel::ReadBellSkill(int row) const {
  if (!SlotOfRow(row) || row >= RoleData().GetRecordRows(kBellRecord)) return nullptr;
  Own<BellSkill> skill = Make<BellSkill>();
  skill->skillID = RoleData().QueryRecordInt64(kBellRecord, row, 0);
  skill->useCount = RoleData().QueryRecordInt(kBellRecord, row, 1);
  skill->index = *SlotOfRow(row);
  return skill;
}

// No value hides the number and empties its text, while a value of 0 is still shown as "0".
void JoyStickPanel::ShowBellUses(int index, std::optional<int> uses) {
  SetScale(MarkIn(mSmallFightSkillNumT, index), uses ? 1 : 0);
  if (Ref<Text> text = MarkIn(mSmallFightSkillsNum, index))
    text->SetContent(uses ? std::to_string(*uses) : "");
}

// Leaves mSmallFightSkills alone. The caller has to clear the entry there too, or
// InitSmallSkillData would put the old id back.
void JoyStickPanel::EmptyBellSlot(int index) {
  SetSkillIcon(index, nullptr);
  mSkillIds[index] = 0;
  SetScale(MarkIn(mSmallFightSkillNumT, index), 0);
  Activate(mIcons.at(index), false);
}

// Rebuilds the slots from the whole record. InitSmallSkillData goes first, so a role without the
// record is left with what the remembered entries give.
void JoyStickPanel::SetAllLingdangSkillData() {
  PATCHABLE(this);
  InitSmallSkillData();
  if (!RoleData().FindRecord(kBellRecord)) return;
  GameDefine::RoleLingdangeSkill::Clear();
  for (size_t index = 0; index < mLocks.size(); ++index) Activate(mLocks[index], false);
  for (int row = 0; Own<BellSkill> skill = ReadBellSkill(row); ++row) {
    const int index = skill->index;
    GameDefine::RoleLingdangeSkill::AddSkillID(index, skill->skillID);
    mSmallFightSkills.at(index) = skill;
    mSkillIds[index] = skill->skillID;
    // With an id of 0 or no uses left, the slot keeps its entry and id but gets neither number nor
    // icon.
    const bool usable = skill->skillID && skill->useCount;
    ShowBellUses(index, usable ? std::optional(skill->useCount) : std::nullopt);
    if (!usable) continue;
    // A stunt slot that is still active keeps its place and scale; a hidden one is placed before
    // it is shown.
    if (index == kStunt && !IsActivated(&Slot(kStunt))) {
      Slot(kStunt).SetLocalPosition(Vector3(kBellPlace, 0));
      ShowSlot(kStunt, true);
      SetScale(&Slot(kStunt), kBellScale);
    }
    LoadSkillIcon(*skill);
  }
}

// The reset has to come first because it sets the ids to 0, which the loop then fills again from
// the remembered entries. Icons aren't loaded here.
void JoyStickPanel::InitSmallSkillData() {
  PATCHABLE(this);
  ResetLingdangSkillIcon(true);
  for (int index = 0; index < std::ssize(mSmallFightSkills); ++index) {
    const Own<BellSkill> skill = mSmallFightSkills[index];
    if (skill) mSkillIds[index] = skill->skillID;
    ShowBellUses(index, skill ? std::optional(skill->useCount) : std::nullopt);
  }
}

void JoyStickPanel::ResetLingdangSkillIcon(bool active) {
  PATCHABLE(this, active);
  for (int index = 0; index < kBellSlots; ++index) {
    mIcons.at(index)->Dress(active && index == kStunt ? mEscapeIcon : nullptr);
    Activate(mIcons.at(index), false);
    mSkillIds[index] = 0;
    ShowBellUses(index, std::nullopt);
  }
  if (active) ShowSlot(kStunt, false);
}

// Takes over one changed row. The stored entry is updated in place, so std::exchange saves the
// former id and uses, which decide below about the cooldown and the icon.
void JoyStickPanel::OnBellSkillChanged(int row) {
  const Own<BellSkill> news = row < std::ssize(mSmallFightSkills) ? ReadBellSkill(row) : nullptr;
  if (!news) return;
  const int index = news->index;
  if (!mSmallFightSkills.at(index)) mSmallFightSkills[index] = Make<BellSkill>();
  const Own<BellSkill> skill = mSmallFightSkills[index];
  skill->index = index;
  const int64_t formerId = std::exchange(skill->skillID, news->skillID);
  const int formerUses = std::exchange(skill->useCount, news->useCount);
  // A slot without a number widget gets its entry updated and nothing more.
  if (index >= std::ssize(mSmallFightSkillNumT)) return;
  if (news->skillID < 1) {
    GameDefine::RoleLingdangeSkill::RemoveSkillID(index);
    mSmallFightSkills.at(index) = nullptr;
    mSkillIds[index] = 0;
    // IsCooling has found an entry that isn't null, so the lookup with [] can't add an empty one.
    // A negative new id doesn't stop the cooldown.
    if (news->skillID == 0 && formerId > 0 && IsCooling(formerId)) mCDDic[formerId]->StopCD();
    return EmptyBellSlot(index);
  }
  ShowBellUses(index, news->useCount);
  mSkillIds[index] = news->skillID;
  GameDefine::RoleLingdangeSkill::AddSkillID(index, news->skillID);
  // Going from 1 use to 3 loads the icon again, and a main slot then repeats its flight. Going
  // from 3 to 2 just changes the number.
  if (formerUses < news->useCount) LoadSkillIcon(*skill);
}

void JoyStickPanel::OnRecordAddRow(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  if (strRecordName != kBellRecord) return;
  for (int row = nRow; Own<BellSkill> skill = ReadBellSkill(row); ++row) {
    const bool usable = skill->skillID > 0;
    if (!usable) {
      SetScale(MarkIn(mSmallFightSkillNumT, skill->index), 0);
    } else if (skill->index < std::ssize(mSmallFightSkillNumT)) {
      ShowBellUses(skill->index, skill->useCount);
      GameDefine::RoleLingdangeSkill::AddSkillID(skill->index, skill->skillID);
    }
    if (skill->index < std::ssize(mSmallFightSkills)) {
      mSmallFightSkills[skill->index] = skill;
    } else {
      mSmallFightSkills.push_back(skill);
    }
    mSkillIds[skill->index] = skill->skillID;
    if (usable) LoadSkillIcon(*skill);
    // Tested after the row's work. With nRow 2 and nRows 2, row 2 counts as 1 and the loop goes
    // on, then row 3 counts as 2 and ends it.
    if (row - nRow + 1 >= nRows) break;
  }
}

// The slot picks the entry to clear, not the row: removing row 0 empties the stunt slot.
void JoyStickPanel::OnRecordBeforeRemoveRow(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  const std::optional<int> index = SlotOfRow(nRow);
  if (strRecordName != kBellRecord || !index || nRow >= std::ssize(mSmallFightSkills)) return;
  mSmallFightSkills.at(*index) = nullptr;
  EmptyBellSlot(*index);
}

void JoyStickPanel::LoadSkillIcon(const BellSkill& skillData) {
  PATCHABLE(this, skillData);
  // Slot and path travel with the request, since SkillIconLoadEnd learns from them which button
  // the sprite is for. A skill without a table row loads nothing, and its button stays as it is.
  if (SkillInfoDataItem* row = SkillInfoData::GetSkillInfo(skillData.skillID))
    IResManager::Instance->LoadAsset(row->IconPath, {this, &JoyStickPanel::SkillIconLoadEnd},
                                     ValueList{skillData.index, row->IconPath}, IResExtend::Png, true, false);
}

void JoyStickPanel::SkillIconLoadEnd(const Own<Object>& res, const Value& args) {
  PATCHABLE(this, res, args);
  if (!res) return;
  const ValueList request = args.As<ValueList>();
  const int index = request.at(0).As<int>();
  const Ref<TouchButton> button = index == kThrow ? mThrowBtn : index == kAttack ? mAttack : mIcons.at(index);
  // An asset that is no Sprite casts to null, so the button is dressed with no picture.
  button->Dress(Own<Sprite>(dynamic_cast<Sprite*>(res.Get())));
  // A negative index gets its picture, but is neither activated nor given a flight.
  if (index < 0) return;
  Activate(button, true);
  if (index != kStunt) PlayGetSkillUIEffect(index, request.at(1).AsText());
}

// The icon flies from the role to its slot.
void JoyStickPanel::PlayGetSkillUIEffect(int index, const std::string& path) {
  PATCHABLE(this, index, path);
  constexpr Vector2 kAboveRole{0, 100};
  constexpr float kSeconds = 0.5f;
  Ref<Camera> camera = CameraManager::Instance->mCurrentCamera;
  if (!camera || !GetRole()) return;
  RectTransform& button = RectOf(mIcons.at(index));
  // The role's place goes from the world to the screen and then into the button's own space. A
  // local point of (50, -20) starts the flight at (50, 80), and if there is no local point it
  // starts at (0, 100).
  const std::optional<Vector2> role =
      button.ScreenToLocal(camera->WorldToScreen(GetRole()->Position()), SelfCanvas()->Root().ViewCamera());
  UIEffectPlayManager::Instance->PlayUIMoveEffect(ResourcesDefine::mUIEffectPath + "UI_ZJM_huodejineng_1",
                                                  &button, 0, kSeconds,
                                                  Vector3(role.value_or(Vector2(0)) + kAboveRole, 0),
                                                  Vector3(button.AnchoredPosition(), 0), path, true, 0);
}

void JoyStickPanel::UpdateSkillOpentePanel(bool isLingdangScene) {
  PATCHABLE(this, isLingdangScene);
  const bool bells = isLingdangScene;
  RectTransform& stunt = Slot(kStunt);
  if (bells) {
    ShowSlot(kStunt, true);
    SetScale(&stunt, kBellScale);
  }
  RectOf(mSkill5).SetSizeDelta(Vector2(bells ? 130 : 82));
  stunt.SetAnchoredPosition(bells ? kBellPlace : Vector2(-351, 58));
  // 130 to 82 is about 1.6 to 1, so this scale keeps pace with the size set for mSkill5 above.
  SetScale(mTSkill5CD, bells ? 1.6f : 1);
  Activate(stunt.FindChild("shanbidibg"), !bells);

  // A scale of 0 hides these parts without deactivating them, so their active state is still there
  // when the usual layout returns.
  const float ownScale = bells ? 0 : 1;  // of what the role fights with elsewhere
  SetScale(mSkillStickCancel, ownScale);
  for (const Ref<Transform>& part :
       {mTSkill6, mTSkill7, mTSkill8, mTSkill11, mTSkill13, mTSkill14, mTAttack, mTBigSkill})
    SetScale(part, ownScale);
  for (const auto& [index, stars] : mEnergys) SetScale(stars, ownScale);
  if (bells) {
    Activate(&Charges(), false);
  } else {
    for (const Ref<Transform>& uses : mSmallFightSkillNumT) SetScale(uses, 0);
    ShowSafely(&Charges(), true);
  }
  Charges().SetAnchoredPosition(bells ? Vector2(-9999, 9999) : Vector2(-309, 69));
  SetPartnerBtnVisible();
}

void JoyStickPanel::OnLingdangSkill1() {
  PATCHABLE(this);
  PressAimed(kStunt, &JoyStickPanel::PlayLingdangSkill);
}

// The effect is asked for whatever comes of TestReleaseSkill, as no result is looked at here.
void JoyStickPanel::PlayLingdangSkill(const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, vec, cancelAutoPath);
  TestReleaseSkill(SkillIn(kStunt), kMainSlots, vec, cancelAutoPath);
  PlayLingdangEffect();
}

}  // namespace game
