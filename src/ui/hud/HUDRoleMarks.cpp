/*
 * Decides which title, flags and signs surround a name. Each is worked out from the owner's
 * mirrored properties, the own role and the configuration tables, and then shown or hidden.
 * UpdateMarks refreshes a group of them whenever the name line is composed, and ReleaseMarks
 * clears others when the label is given back. Some depend on each other: a leader's flag displaces
 * the rank, the revive button displaces the name area, and a title lifts the gathered count. The
 * arena's win count is polled instead, at its own pace.
 */
#include "ui/hud/HUDRole.h"

#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/game/UnLockData.h"
#include "config/game/UnLockRows.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/events/rewards/NewActivityData.h"
#include "features/events/rewards/NewActivityRows.h"
#include "features/quests/achievements/AchievementData.h"
#include "features/quests/tables/AdventureManualData.h"
#include "session/mirror/GameRecord.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneMode.h"

namespace game {

// ReBuildName calls this before it composes the line, so the marks are fresh even for a mercenary,
// where it stops early.
void HUDRole::UpdateMarks() {
  SetPlayerCureTeamIcon();
  UpdateRiskTitle();
  UpdateGuildHostileSign();
  UpdateGuildToKillSign();
  SetWarTeamIcon();
  GatherNumShow();
}

// Those that the next owner's name line doesn't decide anew.
void HUDRole::ReleaseMarks() {
  // Forgetting the name makes UpdateRiskTitle set the sprite again for the next owner.
  mCurRiskName.clear();
  for (ScenePart mark :
       std::initializer_list<ScenePart>{mYongbingImage, mGatherObj, mWarUnit, mPKFlag, mChaseImage})
    Activate(mark, false);
  ShowSafely(mArenaText, false);
  ShowPKIcon(0);
  Title().Hide();
}

// Titles.

LabelTitle HUDRole::Title() const {
  return {mTitleObj, mTitleText, mTitleIma, mTtilteImaLoder};
}

void HUDRole::ChangeTitle() {
  PATCHABLE(this);
  HUD::ChangeTitle();
  if (GameSceneObj* player = OwnersMirror()) ShowTitle(*player);
  SetGatherObjPos();
}

void HUDRole::ShowTitle(const GameSceneObj& player) {
  TitleItem* title = LabelTitle::WornBy(player);
  title ? SetTtiltData(*title) : Title().Hide();
}

void HUDRole::SetTtiltData(TitleItem& titleData) {
  PATCHABLE(this, titleData);
  // Needs an owner; ShowTitle is reached only with a mirror in hand, which comes from one.
  Title().Show(titleData, MirrorOf(*ownerUnit));
  // A title without a picture is text, and its place depends on the height of the name. The
  // gathered count then moves above the title.
  if (titleData.PhotoPath.empty()) PlaceTitleText();
  SetGatherObjPos();
}

// The rank of the adventure manual.
void HUDRole::UpdateRiskTitle() {
  PATCHABLE(this);
  auto isSeen = [](const ScenePart& mark) { return mark.Object() && mark.Object()->IsActive(); };
  // A leader's flag takes the place of another player's rank, but not of the role's own.
  bool showsLeader = isSeen(flag) || isSeen(otherflag);
  bool mayShow = !LoadingManager::Instance->IsNewBattleScene() && ownerUnit &&
                 (ownerUnit->AsRole() || (ownerUnit->AsPlayer() && !showsLeader));
  AdventureManualNinjaLevelItem* rank = nullptr;
  if (mayShow) {
    UnLockItemData* opening = UnLockData::GetUnLockItemDataByUnLockId(riskLockId);
    // Without the table row the mark stays as it is, since nothing tells the level that opens it.
    if (!mRiskTitleIma || !opening) return;
    // The rank shown is the next one: RiskLevel 4 looks up 5. The test against INT_MAX keeps the +
    // 1 from overflowing.
    if (MirrorOf(*ownerUnit).QueryPropInt("Level") >= opening->level && ownerUnit->RiskLevel < INT_MAX)
      rank = AdventureManualData::GetAdventureManualNinjaLevelItem(ownerUnit->RiskLevel + 1);
  }
  ShowSafely(mRiskTitleIma, rank);
  // The name line is composed often, so an unchanged icon isn't set again.
  if (!rank || rank->TitleIconName == mCurRiskName) return;
  mCurRiskName = rank->TitleIconName;
  mRiskTitleIma->SetSpriteName(mCurRiskName);
}

// Flags.

void HUDRole::IsLeader(bool val, int _mask) {
  PATCHABLE(this, val, _mask);
  Leader = val;
  HUD::IsLeader(val, _mask);
  Activate(flag, val);
  // Must come before UpdateRiskTitle, which looks at otherflag. FreeHud passes false with mask 1,
  // which turns otherflag off, so the next owner isn't taken for a leader.
  ChangeflagIma(_mask);
  UpdateRiskTitle();
}

void HUDRole::ChangeflagIma(int _mask) {
  PATCHABLE(this, _mask);
  bool isOwnTeam = _mask == 1;
  Activate(myflag, isOwnTeam);
  Activate(otherflag, !isOwnTeam);
  if (!isOwnTeam) ShowSafely(mRiskTitleIma, false);
}

void HUDRole::ShowPK(bool show) {
  PATCHABLE(this, show);
  Activate(mPKFlag, show);
}

void HUDRole::ShowChase(bool show) {
  PATCHABLE(this, show);
  Activate(mChaseImage, show);
}

void HUDRole::ChangeBannerId(int id) {
  PATCHABLE(this, id);
  GuoQiItem* banner = NewActivityData::GetGuoQiItemById(id);
  // An id without a row hides the banner; LineOfAlly passes -1 for a mercenary.
  ShowSafely(mGuoQiIma, banner);
  if (banner) mGuoQiIma->SetImagePath(banner->IconPath);
}

// Enemies.

bool HUDRole::MayShowGuildSigns() const {
  // Both guild signs need a role with data, another player as owner and a normal scene. It is the
  // owner's level that must reach the opening level, not the role's.
  RoleObject* role = UnitObjectManager::Role();
  if (!ownerUnit || !role || !role->DataObject() || !ownerUnit->AsPlayer() ||
      SceneModeNow() != SceneMode::NormalScene)
    return false;
  UnLockItemData* opening = UnLockData::GetUnLockItemDataByUnLockId(guildHostileLockId);
  return opening && ownerUnit->Level >= opening->level;
}

bool HUDRole::CheckIsHostileGuild() const {
  PATCHABLE(this);
  return MayShowGuildSigns() &&
         UnitObjectManager::Instance->CheckIsEnemyGuild(UnitObjectManager::Role(), ownerUnit.Get(), true);
}

bool HUDRole::CheckIsToKillGuild() const {
  PATCHABLE(this);
  return MayShowGuildSigns() &&
         UnitObjectManager::Instance->CheckIsToKillGuild(UnitObjectManager::Role(), ownerUnit.Get());
}

void HUDRole::UpdateGuildHostileSign() {
  PATCHABLE(this);
  ShowSafely(mHostileGuilgSign, CheckIsHostileGuild());
}

void HUDRole::UpdateGuildToKillSign() {
  PATCHABLE(this);
  ShowSafely(mToKillObj, CheckIsToKillGuild());
}

bool HUDRole::CheckIsAdversaryByName(const std::string& name) const {
  PATCHABLE(this, name);
  constexpr int kNameColumn = 1;
  RoleObject* role = UnitObjectManager::Role();
  GameRecord* enemies = role ? MirrorOf(*role).GetGameRecordByName("EnemyRecord") : nullptr;
  // A missing record ends the loop before the first row, so nobody is an adversary then.
  for (int row = 0; enemies && row < enemies->GetRowCount(); ++row)
    if (enemies->GetString(row, kNameColumn) == name) return true;
  return false;
}

void HUDRole::ChangeAdversaryIma() {
  PATCHABLE(this);
  constexpr float kBehindTheName = 30;
  // Compares the plain stored name, without colour tags, server or guild line.
  bool isAdversary = CheckIsAdversaryByName(mName);
  ShowSafely(mAdversaryIma, isAdversary);
  // The sign stands 30 behind the text: a width of 120 puts it at 150. The new text must therefore
  // be set before this is called.
  if (isAdversary)
    mAdversaryIma->GetRectTransform().SetAnchoredPosition({mTextMesh->PreferredWidth() + kBehindTheName, 0});
}

void HUDRole::RemoveAdversaryIma() {
  PATCHABLE(this);
  ShowSafely(mAdversaryIma, false);
}

// The world war.

void HUDRole::GatherNumShow() {
  PATCHABLE(this);
  GameSceneObj* player = OwnersMirror();
  if (!player) return;
  // Widened before the addition, so two large counts can't overflow an int. 3 medicines and 4
  // pieces of wood show as 7.
  int64_t count =
      int64_t(player->QueryPropInt("WorldWarMedicineCount")) + player->QueryPropInt("WorldWarWoodCount");
  bool shown = count > 0 && SceneModeNow() == SceneMode::VantorBattleScene;
  Activate(mGatherObj, shown);
  if (!shown) return;
  SetGatherObjPos();
  mGatherText->SetContent(fmt::format("【{}】", count));
}

void HUDRole::SetGatherObjPos() {
  PATCHABLE(this);
  constexpr float kAboveATitle = 8, kWithoutATitle = 4;
  // A title 40 high puts the count at 48, and no title puts it at 4. Whatever shows or hides the
  // title has to call this again.
  mGatherObj->SetLocalPosition(
      {0, IsActivated(mTitleObj) ? mTitleImaRect->Size().y + kAboveATitle : kWithoutATitle, 0});
}

void HUDRole::SetWarTeamIcon() {
  PATCHABLE(this);
  if (GameSceneObj* player = OwnersMirror())
    OnVantorWarTeamChange(player->QueryPropByte("WorldWarSquadType"));
}

void HUDRole::OnVantorWarTeamChange(int teamType) {
  PATCHABLE(this, teamType);
  // Squads 1 to 4 use entries 0 to 3, so squad 3 gets "xiaodui_fengyin". 0 or 5 is outside the
  // list and hides the icon.
  bool inSquad = teamType >= 1 && teamType <= std::ssize(teamFlag);
  if (inSquad) mWarTeamIcon->SetSpriteName(teamFlag[teamType - 1]);
  ShowSafely(mWarTeamIcon, inSquad);
}

bool HUDRole::GetPlayerCureTeamStatus() const {
  PATCHABLE(this);
  constexpr int kCuringSquad = 2;
  // The revive button appears only over a dead player of the role's own camp, while the role's
  // team status is 2.
  RoleObject* role = UnitObjectManager::Role();
  return role && ownerUnit && ownerUnit->AsPlayer() && ownerUnit->IsDead() &&
         role->mWorldWarCamp == ownerUnit->mWorldWarCamp && role->mWorldWarTeamStatus == kCuringSquad;
}

void HUDRole::SetPlayerCureTeamIcon() {
  PATCHABLE(this);
  bool canRevive = GetPlayerCureTeamStatus();
  // An unchanged state ends here, which spares the sorting on each composition of the name.
  if (canRevive == IsActivated(mWarUnit)) return;
  Activate(mWarUnit, canRevive);
  // Has to follow the activation, because it hides the name area by looking at mWarUnit.
  OnRoleHudVisbleChange({});
  if (canRevive) SortAboveJoystick(*mWarCanvas);
}

void HUDRole::OnClickReviveHandler(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("VantorBattleCurePlayer", ownerUnit.Get());
}

// The arena.

void HUDRole::ArenaCheckWinCount() {
  PATCHABLE(this);
  constexpr int kFramesBetween = 20, kLeastWins = 3;
  // With one frame per call, 20 calls count down to 0 and the 21st does the check. Longer frames
  // are made up for by the number of usual frames passed.
  if (mCheckFrame > 0) {
    mCheckFrame -= Time::UsualFramesPassed();
    return;
  }
  mCheckFrame = kFramesBetween;
  // The owner is tested first because IsInArena uses it untested. Outside the arena the wins count
  // as 0, which hides the text.
  int wins = ownerUnit && IsInArena() ? MirrorOf(*ownerUnit).QueryPropInt("PKContinuousWinCount") : 0;
  ShowSafely(mArenaText, wins >= kLeastWins);
  if (wins >= kLeastWins) mArenaText->SetContent(std::to_string(wins) + TextData::GetText("ArenaPanel06"));
}

bool HUDRole::IsInArena() {
  ArenaGetLocalData();
  Vector3 place = ownerUnit->Position();
  // Measured on the ground: height is left out, and the edge of the radius still counts as inside.
  return GameTools::IsSameScene(mCheckSceneId, GameSceneManager::Instance->SceneId) &&
         glm::distance(Vector2(place.x, place.z), {mCheckPos.x, mCheckPos.z}) <= mCheckDis;
}

void HUDRole::ArenaGetLocalData() {
  PATCHABLE(this);
  // A radius other than 0 means that the data has been read. Until then each check tries again.
  if (mCheckDis != 0) return;
  const std::string& arena = GameData::GetGameData("ArenaDataKey");  // x, z, radius, scene
  // Four pieces need exactly three commas: "100,200,30,5" gives the centre (100, 0, 200), radius
  // 30 and scene 5. Other text changes nothing, so the pieces below can be indexed without a test.
  if (std::ranges::count(arena, ',') != 3) return;
  std::vector<std::string_view> pieces = Split(arena, ',');
  auto number = [&](int index) { return GameTools::FloatParse(std::string(pieces[index])); };
  mCheckPos = {number(0), 0, number(1)};
  mCheckDis = number(2);
  mCheckSceneId = GameTools::IntParse(std::string(pieces[3]));
}

}  // namespace game
