/*
 * Draws the gauges of the fight panel from the role's current properties: anger, energy stars,
 * potion cooldowns and the experience bar. Amounts are read afresh through RoleData() at each
 * redraw, so a handler can run again at no cost but the drawing. Slot visibility is settled before
 * filling: SetRoleAngerStatus and OnDealLogicStateChange show or hide the anger button and then
 * call ChangeSkillAnger, while CheckEnergy picks the star rows that ChangeSkillEnergy fills. The
 * potion methods send a request and leave health and mana as they are.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/GameDefine.h"
#include "app/tools/GameTools.h"
#include "config/game/LevelData.h"
#include "config/game/UnLockData.h"
#include "config/game/UnLockRows.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Nearly.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "net/messages/CustomHeader.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/containers/ViewItem.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

// Does not ask LacksAnger, so a caller that cares about the shape or genre has to check that as
// well.
bool JoyStickPanel::MayShowAnger() const {
  return GetRole() && GetRole()->LogicState == GameDefine::LS_FIGHTING && !IsActivated(mLocks.at(kAnger)) &&
         GetLockState(kMainSlots + 1) == kUnlocked;
}

// A shape with skills of its own decides before the role's genre.
bool JoyStickPanel::LacksAnger() const {
  const ChangeRoleData* shape = ShapeNow();
  // Returns for a shape with skills whatever the answer, so the genre is not consulted. A shape
  // without skills falls through to the genre, and a genre without a row counts as having anger.
  if (shape && !shape->Skills.empty()) return shape->IsNoAngry || !shape->OmegaSkill;
  const ChangeRoleData* genre = SkillData::GetChangeRoleInfo(RolePropQueryMgr::CurSkillCategory());
  return genre && genre->IsNoAngry;
}

void JoyStickPanel::SetRoleAngerStatus(int64_t id) {
  PATCHABLE(this, id);
  constexpr int kAngerUnlock = 22;
  // An id of 0 leaves unlock null, so an empty slot hides the button by the same path as a role
  // below the unlock level.
  UnLockItemData* unlock = id ? UnLockData::GetUnLockItemDataByUnLockId(kAngerUnlock) : nullptr;
  if (!unlock || RolePropQueryMgr::Level() < unlock->level) return SwitchOn(mTSkill11, false);
  DestroyParEffect(0, 0, false);
  if (MayShowAnger()) ShowSlot(kAnger, true);
  // The empty value is fine here, since ChangeSkillAnger reads its amounts from the role and not
  // from its argument.
  ChangeSkillAnger({});
  if (LoadIcon(id, kAnger)) SetSkillAndAutoData(id);
}

void JoyStickPanel::ChangeSkillAnger(const Value& obj) {
  PATCHABLE(this, obj);
  if (!GetRole() || IsGuided()) return;
  if (MayShowAnger() && !LacksAnger()) SwitchOn(mTSkill11, true);
  const int64_t anger = RoleData().QueryPropInt("Ang"), most = RoleData().QueryPropInt("MaxAng"),
                added = RoleData().QueryPropInt("MaxAngAdd");
  // Compares with the real maximum, while limit below puts 1 in place of a zero MaxAng so that the
  // divisions have something to divide by.
  const bool full = anger >= most + added;
  ShowSafely(mAngerMaskIma, !full);
  PlaySkill11AppearEffect(full);
  const float limit = float(added + (most ? most : 1));
  const int rounded = ToWhole(std::ceil(float(anger * 100) / limit));  // 0.3f times 100 would give 31
  // Rounding up must not announce a full gauge too early: 999 of 1000 gives 99.9, rounds to 100
  // and is held at 99 until full is true. An amount just above zero shows as 1%.
  const int percent = full ? rounded : std::min(rounded, 99);
  mAngerImg->SetFillAmount(float(anger) / limit);
  if (percent >= 1 && percent < 100) mAngerText->SetContent(fmt::format("{}%", percent));
  ShowSafely(mAngerText, percent >= 1 && percent <= 100);
}

void JoyStickPanel::OnDealLogicStateChange(bool isAttact) {
  PATCHABLE(this, isAttact);
  if (!UnitObjectManager::RoleData()) return;
  if (IsGuided() || LacksAnger()) return SwitchOn(mTSkill11, false);
  if (!isAttact || IsActivated(mLocks.at(kAnger))) {
    SwitchOn(mTSkill11, false);
  } else if (GetLockState(kMainSlots + 1) == kUnlocked) {
    // Must be read before SwitchOn, which would make the button active in any case. The gauge is
    // redrawn just when the button newly appears.
    const bool appears = !IsActivated(mTSkill11);
    SwitchOn(mTSkill11, true);
    if (appears) ChangeSkillAnger({});
  }
  if (isAttact) return;
  SetPartnerEffect(0, 1);
  SetPartnerEffect(0, 2);
}

void JoyStickPanel::PlaySkill11AppearEffect(bool isPlay) {
  PATCHABLE(this, isPlay);
  SetPartnerBtnEffectStatus(0, isPlay);
}

Routine JoyStickPanel::DelayPlaySkill11AppearEffect() {
  PATCHABLE_ROUTINE(this);
  // Lets the current frame finish before the effect starts.
  co_await EndOfFrame();
  PlaySkill11AppearEffect(true);
}

void JoyStickPanel::CheckEnergy() {
  PATCHABLE(this);
  // Walks a copy, so a change to mEnergys from within the loop cannot upset the iteration.
  for (const auto& [index, stars] : std::map(mEnergys)) {
    const bool isShape = GetRole() && GetRole()->ChangeResource;
    // While the role has a ChangeResource the skill stays null, which hides the star rows of the
    // ordinary bar.
    SkillInfo* skill = isShape ? nullptr : SkillData::GetSkillInfo(GetSkillIdByIndex(index));
    const bool shown = skill && skill->mHasEnergy;
    Activate(stars, shown);
    // Comes after Activate, because ChangeSkillEnergy skips rows that are not active.
    if (shown) ChangeSkillEnergy({});
  }
}

void JoyStickPanel::ChangeSkillEnergy(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr int kStars = 3;
  const int stars = RoleData().QueryPropInt("SkillStar");
  // A count outside 0 to 3 is ignored and the stars keep their last state.
  if (stars < 0 || stars > kStars) return;
  for (const auto& [index, marks] : mEnergys)
    if (IsActivated(marks)) ShowMarks(*marks, stars, kStars);
}

// The checks run in order: a banned slot does nothing, a visible add mark opens the choice of
// potion, a missing item does nothing, and a full bar gives a tip. What passes them all is sent as
// a request to use the item.
void JoyStickPanel::DrinkPotion(int index) {
  const bool red = index == kRedMedicine;
  if (IsActivated(mBanList.at(index))) return;
  if (IsActivated(red ? mAdd1 : mAdd2)) return ChoosePotion(index);
  const Own<ViewItem> item = red ? mRedItemData : mBlueItemData;
  if (!item) return;
  auto value = [&](const char* ofRed, const char* ofBlue) {
    return RoleData().QueryPropInt64(red ? ofRed : ofBlue);
  };
  // The bonus counts towards the maximum: with Hp 1000, MaxHp 1000 and MaxHpAdd 100 the potion is
  // still sent, and at 1100 the tip appears instead.
  if (value("Hp", "Mp") >= value("MaxHp", "MaxMp") + value("MaxHpAdd", "MaxMpAdd"))
    return ShowTip(TextData::GetTextByLua(red ? "Medicine_NoRed" : "Medicine_NoBlue"));
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_USEMED, 0, GameTools::IntParse(item->viewid),
                          item->itemId, item->uniqueId, 1);
}

void JoyStickPanel::ChoosePotion(int index) {
  OpenPanel("MedicinePanel", index == kRedMedicine ? 1 : 2);
}

// Looks up the record row by the item's CoolDownType, so items that share a type share a cooldown.
// The cooldown object is created first, even if it then turns out that nothing is running.
void JoyStickPanel::SetMedicineCD(bool isRed, int64_t itemId) {
  PATCHABLE(this, isRed, itemId);
  constexpr int kTypeAt = 0, kEndAt = 2, kLengthAt = 3;  // columns
  const std::string record = "cool_down_rec";
  const int64_t id = isRed ? kRedMedicineId : kBlueMedicineId;
  if (!HasCDObj(id)) CreateCD(id);
  ItemDataItem* item = ItemData::GetItem(itemId);
  const int row =
      item ? RoleData().FindRecordRow(record, kTypeAt, Var(VarType::Int64, item->CoolDownType), 0) : -1;
  if (row < 0) return;
  const int64_t end = RoleData().QueryRecordInt64(record, row, kEndAt);
  // The remaining time is capped at the item's own cooldown, which guards against a clock that
  // differs from the server's. With an end of 50000, a current time of 42000 and a CoolDownTime of
  // 5000, left is 5000 and not 8000.
  const double left =
      std::min(double(end) - double(TimeSyncManager::Instance->ServerNowTicks()), double(item->CoolDownTime));
  if (left <= 0) return;
  // Counts back from the recorded end, so the cap moves the start and not the end: in the same
  // example the start is taken from 45000.
  const float start = GameTools::Long2Float(end - int64_t(left), 7) / 1000;
  StartCD(id, start, start + float(left / 1000),
          GameTools::Long2Float(RoleData().QueryRecordInt64(record, row, kLengthAt), 0) / 1000);
}

std::string JoyStickPanel::GetItemDi(int level) const {
  PATCHABLE(this, level);
  constexpr int kFirst = 2;
  constexpr const char* kSprites[] = {"yao_lv", "yao_lan", "yao_zi", "yao_cheng"};
  // Levels 2 to 5 index the table from zero, so level 3 gives "yao_lan". A level below or above
  // that range gets the plain button sprite.
  return level >= kFirst && level < kFirst + std::ssize(kSprites) ? kSprites[level - kFirst]
                                                                  : "Main_BtnSkill2";
}

void JoyStickPanel::OnPlayerExpChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  SetProgress();
}

void JoyStickPanel::SetProgress() {
  PATCHABLE(this);
  constexpr float kFullWidth = 1334, kTextMargin = 20;
  constexpr int kLastLevelWithExp = 70;
  if (!mExpProgress) return;
  float share = 0;
  std::string text = "0/0(0%)";
  if (GetRole()) {
    const int64_t exp = RoleData().QueryPropInt64("PlayerExp");
    int64_t need = LevelData::GetExpByLevel(RolePropQueryMgr::Level());
    // Without a requirement for the level, exp + 1 avoids a division by zero and keeps the bar
    // just short of full: 500 becomes 500/501, written as 99% after truncation.
    if (need < 1) need = exp + 1;
    share = float(exp) / float(need);
    auto written = [](int64_t number) { return GameTools::FormatMoney(number, false, -1); };
    text = GetRole()->Level > kLastLevelWithExp ? TextData::GetText("UI_ChatPanel_LvMax")
                                                : fmt::format("{}/{}({}%)", written(exp), written(need),
                                                              written(ToWhole(std::trunc(share * 100))));
  }
  // The cap applies to the bar alone. With 150 of 100 the bar stops at 1334 while the text says
  // 150%.
  SetWidth(mExpProgress, std::min(share, 1.0f) * kFullWidth);
  mExpText->SetContent(text);
  // Has to follow SetContent, since the preferred width depends on the text.
  SetWidth(mExpRect, mExpText->PreferredWidth() + kTextMargin);
}

}  // namespace game
