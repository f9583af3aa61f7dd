/*
 * Fills the frames with the shown unit's name, level, health, shields, will, portrait and buffs.
 * SmallFrame and BossFrame give the same set of references for two groups of widgets, so the enemy
 * code asks FrameOf and then writes without caring which one it got. SetTargetInfo and
 * SetOtherPlayerInfo fill a whole frame, while handlers such as OnNpcHpChange and SetShield renew
 * parts of it after FindShownUnit has matched the event to the shown unit. Enemies and players
 * have separate widgets but share one buff row.
 */
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Colors.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/target/MainFightPanel.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/tweens/UGUITweenFill.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/NpcData.h"
#include "world/modes/SwitchSceneManager.h"

namespace game {

namespace {

// Three scripts have a name source of their own; other units are named by their ConfigId,
// completed with the master's or the role's name where needed. Without a role such a name cannot
// be completed, and the empty result tells setLockedUnitName to leave the old text.
std::optional<std::string> NameInFrame(IUnitObject& unit) {
  const GameSceneObj& object = MirrorOf(unit);
  const std::string& script = unit.Script();
  // Here NpcName is the finished name, while for TowerRobotNpc it is the key of a text.
  if (script == "NinjaArenaNpc") return LabelTexts::Literal(object.QueryPropString("NpcName"));
  if (script == "TowerRobotNpc") return TextData::GetCharacterText(object.QueryPropString("NpcName"));
  if (script == "ConvoyNpc") return TextData::GetTextByLua("ConvoyLord19");

  std::string name = TextData::GetCharacterText(std::to_string(unit.ConfigId()));
  if (script == "PartnerNpc") {
    std::string master = object.QueryPropString("MasterName");
    return master.empty() ? name : LabelTexts::Filled(name, LabelTexts::Literal(master));
  }
  if (!GameData::HasModifyNameByID(unit.ConfigId())) return name;
  RoleObject* role = UnitObjectManager::Role();
  return role ? std::optional(LabelTexts::Filled(name, LabelTexts::Literal(role->Name()))) : std::nullopt;
}

void WriteWill(const IUnitObject& unit, Image& fill, Text* text) {
  fill.SetFillAmount(unit.mWillRate);
  // The text may be null, as the player frame has none for will. Both numbers are rounded down, so
  // 99.7 counts as 99.
  if (text) text->SetContent(fmt::format("{}/{}", std::floor(unit.mCurrentWill), std::floor(unit.mMaxWill)));
}

void ShowWillBar(const IUnitObject& unit, Image& fill, Text* text) {
  // Switching the parent of the fill hides the whole bar, with its text and lock image.
  Activate(*fill.GetTransform().Parent(), unit.mShowWill);
  if (unit.mShowWill) WriteWill(unit, fill, text);
}

// A shield that fits beside the health lies behind it; a larger one lies over it.
void ShowShields(const IUnitObject& unit, Image& hpFill, Image& behind, Image& over) {
  const Supply health(MirrorOf(unit), "Hp");
  double absorb = unit.BuffComponent ? unit.BuffComponent->GetDamageAbsorb() : 0;
  // With 600 of 1000 health, an absorb of 300 fits: the bar behind reaches 0.9 and health covers
  // it up to 0.6. An absorb of 500 makes 1100 and does not fit, so the bar on top shows 0.5 by
  // itself.
  bool fits = health.current + absorb <= health.maximum;
  Activate(behind, absorb != 0 && fits);
  Activate(over, absorb != 0 && !fits);
  if (absorb == 0) return;
  if (!fits) return over.SetFillAmount(health.ShareOf(absorb));
  // Health is written from the same reading as the shield, so that the visible part between them
  // is the absorb.
  hpFill.SetFillAmount(health.ShareOf(health.current));
  behind.SetFillAmount(health.ShareOf(health.current + absorb));
}

}  // namespace

MainFightPanel::EnemyFrame MainFightPanel::SmallFrame() const {
  // The order is that of the fields of EnemyFrame. The compiler cannot notice two texts or two
  // images that have changed places.
  return {*mEnemyIma,         *mEnemyNameTex,         *mEnemyLevelTex,       *mEnemyHpTextTex,
          *mEnemyWillTextTex, *mEnemyHpFillIma,       *mEnemyShield1FillIma, *mEnemyShield2FillIma,
          *mEnemyWillFillIma, *mEnemyWillFillLockIma, *mEnemyIconIma};
}

MainFightPanel::EnemyFrame MainFightPanel::BossFrame() const {
  return {*mHudBossIma,         *mHudBossNameTex,         *mHudBossLevelTex,       *mHudBossHpTextTex,
          *mHudBossWillTextTex, *mHudBossHpFillIma,       *mHudBossShield1FillIma, *mHudBossShield2FillIma,
          *mHudBossWillFillIma, *mHudBossWillFillLockIma, *mHudBossIconIma};
}

std::optional<MainFightPanel::EnemyFrame> MainFightPanel::FrameOf(const IUnitObject& unit) const {
  // A small boss gets the boss frame whatever its EnemyType. Otherwise 2 gives the small frame, 3
  // the boss frame and 4 none, so callers must test the result.
  if (unit.NpcType == kSmallBoss || unit.EnemyType == kBoss) return BossFrame();
  return unit.EnemyType < kBoss ? std::optional(SmallFrame()) : std::nullopt;
}

void MainFightPanel::SetTargetInfo(const Value& obj) {
  PATCHABLE(this, obj);
  // Unlike FindShownUnit this does not compare with mLockIdent; OnLockTarget has stored the same
  // identity just before.
  mLockUnit = UnitObjectManager::Instance->FindUnitObject(IdentIn(obj));
  if (!mLockUnit) return;
  IUnitObject& unit = *mLockUnit;
  if (unit.UnitType() == kNpc) OnNpcWillChange();
  if (unit.UnitType() == kOtherPlayer) OnPlayerWillChange();
  std::optional<EnemyFrame> frame = FrameOf(unit);
  if (!frame) return;
  const NpcItem* row = NpcData::GetNpcItem(unit.ConfigId());
  // A unit without a row in NpcData has no kind or photo to show, so its frame is hidden.
  frame->root.SetActive(row != nullptr);
  if (!row) return;

  const Supply health(MirrorOf(unit), "Hp");
  setLockedUnitName(unit);
  frame->level.SetContent(std::to_string(MirrorOf(unit).QueryPropInt("Level")));
  frame->hpText.SetContent(AmountText(health.current) + "/" + AmountText(health.maximum));
  FitFrameToKind(*frame, unit, row->NpcType, row->Photo);
  frame->hpFill.SetFillAmount(health.ShareOf(health.current));
  // The will handlers above draw the role's target, which may be another unit. Here the bar gets
  // the values of the shown unit itself.
  WriteWill(unit, frame->willFill, &frame->willText);
  Activate(*frame->willFill.GetTransform().Parent(), unit.mShowWill);
  // The shield comes after the health fill, because ShowShields may write that fill again.
  SetShield(obj);
  OnEnemyBuffChange(obj);
}

void MainFightPanel::FitFrameToKind(const EnemyFrame& frame, IUnitObject& npc, int rowType,
                                    const std::string& photo) {
  constexpr int kEscorted = 30;
  constexpr float kFullBarWidth = 285, kLesserScale = 0.8f;
  // rowType comes from the table and npc.NpcType from the unit, and either can ask for the full
  // size. Type 30 does so only with the script ConvoyNpc.
  bool full = IsOneOf(rowType, {3, 6, 7, 15, 17, 24}) || npc.NpcType == kSmallBoss ||
              (rowType == kEscorted && npc.Script() == "ConvoyNpc");
  // A type in neither list leaves scale, bar width and portrait as they were.
  if (!full && !IsOneOf(rowType, {1, 2, 4, 12, 13, 14, 23})) return;
  frame.root.GetTransform().SetLocalScale(Vector3(full ? 1 : kLesserScale));
  if (full) ChangeTranRectX(*frame.hpFill.GetTransform().Parent(), kFullBarWidth);
  // The picture belongs to the first child of the icon, not to the icon itself.
  Widgets::At<UGUIImageLoader>(&frame.icon.GetTransform().Child(0), "")->SetImagePath(photo);
}

void MainFightPanel::ChangeTranRectX(Transform& trans, float width) {
  PATCHABLE(this, trans, width);
  SetWidth(trans.GetSceneObject(), width);
}

void MainFightPanel::setLockedUnitName(IUnitObject& unit) {
  PATCHABLE(this, unit);
  std::optional<EnemyFrame> frame = FrameOf(unit);
  std::optional<std::string> name = NameInFrame(unit);
  if (frame && name) frame->name.SetContent(*name);
}

void MainFightPanel::OnNpcHpChange(const Value& obj) {
  PATCHABLE(this, obj);
  IUnitObject* unit = FindShownUnit(obj);
  if (!unit) return;
  // The name is written again as well, which catches up on one that could not be completed earlier
  // for want of a role.
  setLockedUnitName(*unit);
  if (auto frame = FrameOf(*unit)) Supply(MirrorOf(*unit), "Hp").ShowPlainly(frame->hpFill, frame->hpText);
}

void MainFightPanel::SetShield(const Value& obj) {
  PATCHABLE(this, obj);
  IUnitObject* unit = FindShownUnit(obj);
  // ShowShields reads health from the unit's data, so there is nothing to draw without it.
  if (!unit || !unit->DataObject()) return;
  // Another player has widgets of his own; FrameOf knows just the two enemy frames.
  if (unit->UnitType() == kOtherPlayer) {
    ShowShields(*unit, *mOtherPlayerHpFillIma, *mOtherPlayerShield1FillIma, *mOtherPlayerShield2FillIma);
  } else if (auto frame = FrameOf(*unit)) {
    ShowShields(*unit, frame->hpFill, frame->shield1, frame->shield2);
  }
}

void MainFightPanel::OnNpcWillChange() {
  PATCHABLE(this);
  Ref<IUnitObject> target = RolesTarget();
  if (!target || target->UnitType() != kNpc) return;
  // The frame follows from the target's own type, not from which frame is visible.
  if (auto frame = FrameOf(*target)) ShowWillBar(*target, frame->willFill, &frame->willText);
}

void MainFightPanel::OnPlayerWillChange() {
  PATCHABLE(this);
  Ref<IUnitObject> target = RolesTarget();
  if (target && target->UnitType() == kOtherPlayer) ShowWillBar(*target, *mPlayerWillFillIma, nullptr);
}

void MainFightPanel::OnBuffWillLockAdd(const Value& obj) {
  PATCHABLE(this, obj);
  ShowWillLock(obj, true);
}

void MainFightPanel::OnBuffWillLockDel(const Value& obj) {
  PATCHABLE(this, obj);
  if (RolesTarget()) ShowWillLock(obj, false);
}

void MainFightPanel::ShowWillLock(const Value& obj, bool locked) {
  IUnitObject* unit = FindShownUnit(obj);
  // The player frame has no lock image, so other kinds of unit end here.
  if (!unit || unit->UnitType() != kNpc) return;
  if (auto frame = FrameOf(*unit)) Activate(frame->willLock, locked);
}

void MainFightPanel::SetOtherPlayerInfo(const ObjID& ident) {
  PATCHABLE(this, ident);
  constexpr Color kHostile{1, 0, 0, 1};
  UnitObjectManager& units = *UnitObjectManager::Instance;
  IUnitObject* unit = units.FindUnitObject(ident);
  // Events about players who are not shown end here. Role data is needed because the colours
  // depend on how the player stands to the role.
  if (ident != mLockIdent || !unit || !unit->DataObject() || !UnitObjectManager::RoleData()) return;

  // Either test is enough to count as a teammate; everyone else is drawn in red.
  bool teammate = IsTeammate(*unit) || units.IsTeam(UnitObjectManager::Role(), unit);
  mOtherPlayerNameTex->SetColor(teammate ? kWhite : kHostile);
  mOtherPlayerHpFillIma->SetColor(teammate ? kWhite : kHostile);
  if (teammate) RaiseEvent("HidePlayerTargetEffect", "");

  const GameSceneObj& object = MirrorOf(*unit);
  // The partner counts only while ChangeResource is set. Otherwise 0 goes into the choice of
  // portrait.
  int64_t partner = unit->ChangeResource ? object.QueryPropInt64("CurrTransPartner") : 0;
  std::string icon = GameTools::GetPlayerHeadIconWithPartner(object.QueryPropInt("Job"),
                                                             object.QueryPropInt("Sex"), partner);
  // Without an icon the previous picture stays.
  if (!icon.empty())
    Widgets::At<UGUIImageLoader>(&mOtherPlayerIconIma->GetTransform(), "")->SetImagePath(icon);
  mOtherPlayerLevelTex->SetContent(std::to_string(object.QueryPropInt("Level")));
  mOtherPlayerNameTex->SetContent(LabelTexts::Literal(GetFightServerName(unit->XName)));
  Supply(object, "Hp").Show(*mOtherPlayerHpFillIma, *mOtherPlayerHpTextTex);
  Supply(object, "Mp").Show(*mOtherPlayerMpFillIma, *mOtherPlayerMpTextTex);
  OnOtherPlayerBuffChange(ToValue(ident));
  // As with enemies, the shield follows the health, whose fill it may write again.
  SetShield(ToValue(ident));
  // A player whose state shows no will gets a full bar, not an empty one.
  mPlayerWillFillIma->SetFillAmount(unit->PlayerStateShowWill() ? unit->mWillRate : 1);
}

Nullable<std::string> MainFightPanel::GetFightServerName(const std::string& name) const {
  PATCHABLE(this, name);
  // On a fight server the name is cut at its first parenthesis, so Aki(S3) becomes Aki. Elsewhere,
  // or without a parenthesis, npos leads to the unchanged name.
  const size_t server = NetManager::Instance->mbFightServer ? name.find('(') : std::string::npos;
  if (server == std::string::npos) return name;
  return name.substr(0, server);
}

void MainFightPanel::OnOtherPlayerInfoChange(const Value& obj) {
  PATCHABLE(this, obj);
  SetOtherPlayerInfo(IdentIn(obj));
}

void MainFightPanel::OnOtherPlayerPKInfoChange(const Value& ignored) {
  PATCHABLE(this, ignored);
  // The argument is not read; the shown identity is used, as a copy that stays fixed while the
  // call runs.
  SetOtherPlayerInfo(ObjID(mLockIdent));
}

void MainFightPanel::OnClickOtherPlayerIma(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kByName = 2;
  RoleObject* role = UnitObjectManager::Role();
  // No details are asked for on a fight server, nor in the two modes below.
  if (!role || NetManager::Instance->mbFightServer) return;
  if (IsOneOf(SwitchSceneManager::sCurrentMode, {SceneMode::SmallBattPre, SceneMode::SmallBattReal})) return;
  // The role's LookIdent is what OnLockTarget has set together with mLockIdent.
  IUnitObject* player = UnitObjectManager::Instance->FindUnitObject(role->LookIdent());
  if (!player || !player->DataObject()) return;
  // This is the message of GetAttackPlayerInfo, but by name instead of identity. It sets
  // isMySendInLua, so OnCustomChatMyMsg does not take the answer for its own.
  GameCommand::SendCustom(CustomHeader::CHECKINFO_CLIENT_TITLE_MSG, kByName,
                          player->DataObject()->QueryPropString("Name"));
  GameTools::isMySendInLua = true;
}

void MainFightPanel::InitBuff() {
  PATCHABLE(this);
  mBuffRow.Find(mEnemyBuffIma->GetTransform());
}

void MainFightPanel::OnEnemyBuffChange(const Value& obj) {
  PATCHABLE(this, obj);
  // The tip closes before the identity is compared, so a change on a unit that is not shown closes
  // it too.
  Activate(*mBuffDesc, false);
  if (IdentIn(obj) != mLockIdent) return;
  IUnitObject* unit = FindShownUnit(obj);
  if (!unit) return Activate(*mEnemyBuffIma, false);
  if (unit->BuffComponent) ShowBuffs(*unit);
}

void MainFightPanel::OnOtherPlayerBuffChange(const Value& obj) {
  PATCHABLE(this, obj);
  IUnitObject* unit = FindShownUnit(obj);
  if (!unit || !unit->BuffComponent) return;
  // SetOtherPlayerImaStatus has switched the row off along with the enemy frames, so it is turned
  // on again here.
  Activate(*mEnemyBuffIma, true);
  ShowBuffs(*unit);
}

void MainFightPanel::ShowBuffs(IUnitObject& unit) {
  // The list is held as a local so that the buffs last while the row draws them. With 3 buffs the
  // loop below stops the slots from index 3 on; with kSlots or more it does not run.
  const std::vector<Own<IBuff>> buffs = unit.BuffComponent->GetAllBuff();
  mBuffRow.Show(buffs, {this, &MainFightPanel::OnPressBuff});
  // Whatever hiding a slot has set off, its cooldown stands still.
  for (int slot = int(buffs.size()); slot < BuffRow::kSlots; ++slot) mOtherBuffCDArr[slot]->Stop();
}

void MainFightPanel::OnPressBuff(SceneObject* go, bool press) {
  PATCHABLE(this, go, press);
  // Letting go closes the tip, as does a press that comes without an object.
  if (!press || !go) return Activate(*mBuffDesc, false);
  IUnitObject* unit = FindShownUnit(ToValue(mLockIdent));
  // When there is a tip to show, OnResume puts its canvas above the other panels. When there is
  // none, the description is hidden so that an earlier text does not linger.
  if (unit) BuffRow::ShowTip(*mBuffDesc, *go, unit) ? OnResume() : Activate(*mBuffDesc, false);
}

}  // namespace game
