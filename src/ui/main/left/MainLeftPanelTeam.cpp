/*
 * Shows the team in the left panel and keeps the members' health, mana and partners current.
 * updateTeamData reads the whole team, puts it in order and lays it out either in the grid or in
 * the usual rows, where a member's place in teamList decides the row. Changes in health and mana
 * come separately through OnTeamMemberPropChange and find their row by the member's id. The rows
 * are copied from a template that loads in the background, so InitTeamItems may at first do
 * nothing and is called again by LoadTeamItemCompete. teamList is shared state: ChangeTeamHud
 * works on whatever it holds at that moment.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "features/social/DataProviderManager.h"
#include "features/social/team/TeamDataProvider.h"
#include "features/social/team/TeamItemRenderer.h"
#include "features/social/team/TeamPosSyncProvider.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RoleRecord.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

enum SupplyStyle { kHealthStyle = 1, kManaStyle };

// Takes the first member of that identity out of the list.
Own<TeamDataInfo> TakeMember(MainLeftPanel::Members& members, int64_t id, int* place = nullptr) {
  auto found = std::ranges::find(members, id, [](const Own<TeamDataInfo>& member) { return member->rguid; });
  if (found == members.end()) return nullptr;
  // The place is counted from 0 and before the removal. If no member matches, it keeps its former
  // value.
  if (place) *place = int(found - members.begin());
  Own<TeamDataInfo> member = *found;
  members.erase(found);
  return member;
}

}  // namespace

// All five arguments have the same type, so a swapped pair would compile unnoticed: each current
// value comes before its maximum.
MainLeftPanel::TeamMemberProp::TeamMemberProp(int64_t id, int64_t hpCur, int64_t hpMax, int64_t mpCur,
                                              int64_t mpMax)
    : id(id), hpCur(hpCur), mpCur(mpCur), hpMax(hpMax), mpMax(mpMax) {
  PATCHABLE_CONSTRUCTOR(this, id, hpCur, hpMax, mpCur, mpMax);
}

void MainLeftPanel::TeamMemberProp::SetProp(int64_t id, int64_t hpCur, int64_t hpMax, int64_t mpCur,
                                            int64_t mpMax) {
  PATCHABLE(this, id, hpCur, hpMax, mpCur, mpMax);
  this->id = id;
  this->hpCur = hpCur, this->hpMax = hpMax;
  this->mpCur = mpCur, this->mpMax = mpMax;
}

void MainLeftPanel::updateTeamData() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData() || !mTabBtnListRect) return;
  Members members;
  TeamDataProvider::GetTeamDataList(members, true);
  const int count = int(members.size());
  ChangeTeamUI(count);
  // When the team has ended, the old members' marks must go before teamList is replaced, since
  // ChangeTeamHud finds them through that list.
  if (count == 0 && !teamList.empty()) ChangeTeamHud(false);
  teamList = std::move(members);
  ShowByScale(*mTabBtnListRect, count >= 2);
  if (count >= 2) mFollowTex->SetContent("");
  SetArmyText(count);
  hasTeam = count > 0;
  if (tabIndex == kTeamTab) ShowTeamView();
  // Without a team the remaining steps have nothing to show, so only the stored health values are
  // cleared.
  if (!hasTeam) return TeamDataProvider::ClearPlayerHpList();

  const bool inGrid = IsShowNinjaPanel();
  // Must precede the layout below, because rows are filled by position in the list.
  OrderMembers(inGrid);
  if (inGrid) {
    ShowNinjaItemData(teamList);
  } else {
    SetTeamTypeStatus(RoleMirror().QueryPropInt64("TeamTarget"));  // the last team may have had the grid
    InitTeamItems(kUsualTeamSize);
    SetTeamItemData(teamList);
  }
  Activate(*mArrayImg, IsLeader());
  Activate(*mFollowIma, !IsLeader());
  if (needSwitchArmyTab) CheckSwitchArmyTab();
}

// The leader comes first, and otherwise the role last.
void MainLeftPanel::OrderMembers(bool withRole) {
  // The role is always taken out first, so ChangeTeamHud marks only the others. With A leading, B
  // and the role, the grid shows A, B, role and the usual rows A, B. If the role leads, the grid
  // shows role, A, B and the usual rows still A, B.
  Own<TeamDataInfo> own = TakeMember(teamList, RoleMirror().QueryPropInt64("RGuid"), &standIndex);
  ChangeTeamHud(true);
  Own<TeamDataInfo> leader = TakeMember(teamList, RoleMirror().QueryPropInt64("LeaderID"));
  if (withRole && own && leader) teamList.push_back(own);
  // The search for the leader comes up empty when the role leads, as it has already been taken out
  // above, so it is put back at the head.
  if (withRole && !leader) leader = own;
  if (!leader) return;
  leader->isLeader = true;
  teamList.insert(teamList.begin(), leader);
}

void MainLeftPanel::ShowTeamView() {
  Activate(*mTeamMemberIma, hasTeam);
  Activate(*mCreateTeamIma, !hasTeam);
}

void MainLeftPanel::CheckSwitchArmyTab() {
  PATCHABLE(this);
  // The wish to switch stays set until the team has two members; then it is dropped, so the tab is
  // changed for the player only once.
  if (TeamDataProvider::GetTeamNum() < 2) return;
  needSwitchArmyTab = false;
  if (tabIndex != kTeamTab) onClickTeamButtonHandler(nullptr);
}

bool MainLeftPanel::IsLeader() const {
  PATCHABLE(this);
  return RoleMirror().QueryPropInt64("LeaderID") == RoleMirror().QueryPropInt64("RGuid");
}

// Tops the rows up to count and does not take any away; SetTeamItemData hides those left over.
void MainLeftPanel::InitTeamItems(int count) {
  PATCHABLE(this, count);
  if (std::ssize(mTeamItems) >= count) return;
  // Null while the template is still loading. The loop is then skipped, and LoadTeamItemCompete
  // repeats the call with the same count.
  SceneObject* original = GetTeamItemObj(count);
  // Goes on from the rows already there and stops at kGridCells even if more are asked for. The
  // first row is named Member1.
  while (original && std::ssize(mTeamItems) < std::min(count, kGridCells)) {
    SceneObject* row = CopyUnder(original, *teamGrid);
    row->SetName(fmt::format("Member{}", mTeamItems.size() + 1));
    mTeamItems.push_back(Make<TeamItemRenderer>(row, row));
  }
}

SceneObject* MainLeftPanel::GetTeamItemObj(int count) {
  PATCHABLE(this, count);
  if (mTeamItemObj) return mTeamItemObj.Get();
  // The panel may be gone by the time the template arrives, so the callback checks its reference
  // before using it.
  auto arrived = [panel = Ref(this), count](const Own<Object>& o, const Value&) {
    if (panel) panel->LoadTeamItemCompete(o, count);
  };
  LoadUITemplate(ResourcesDefine::mUIItemPath + "TeamItemRenderer", arrived, false);
  return nullptr;
}

void MainLeftPanel::LoadTeamItemCompete(const Own<Object>& o, const Value& count) {
  PATCHABLE(this, o, count);
  mTeamItemObj = RowIn<SceneObject>(o);
  if (mTeamItemObj) InitTeamItems(count.As<int>());
}

// Fills the rows by position: row i shows list[i], and rows beyond the end of the list are reset
// and hidden.
void MainLeftPanel::SetTeamItemData(const Members& list) {
  PATCHABLE(this, list);
  constexpr int64_t kLastMercenary = 9;  // outside a copy the server tells nothing of their health
  if (mTeamItems.empty()) return;
  const bool inCopy = GUIManager::Instance->HasView(UIPanelIDDefine::CopySceneMainPanel);
  for (size_t i = 0; i < mTeamItems.size(); ++i) {
    const Own<TeamItemRenderer> row = mTeamItems[i];
    const Own<TeamDataInfo> member = i < list.size() ? list[i] : nullptr;
    if (!row->gameObject) continue;
    if (member) {
      GameTools::SetActiveBetter(row->gameObject.Get(), true);
      row->setData(ToValue(member));
    }
    // Outside a copy a member with id 7 is shown with full bars, 1 of 1, while one with id 12
    // keeps its own values. Inside a copy both keep theirs. A row without a member is filled up as
    // well before it is hidden.
    if (!member || (!inCopy && member->rguid <= kLastMercenary)) {
      row->updateHP(1, 1);
      row->updateMP(1, 1);
    }
    if (!member) GameTools::SetActiveBetter(row->gameObject.Get(), false);
  }
  // The automatic matching controls are to be laid out together with the rows, so they are moved
  // under the grid unless they are there already.
  for (Transform* follower : {&*mAutoMatchBg, &mBtnAutoMatchSmall->GetTransform()})
    if (follower->Parent() != teamGrid.Get()) ChangeParentByLayer(*follower, teamGrid.Get());
}

void MainLeftPanel::ChangeTeamUI(int count) {
  PATCHABLE(this, count);
  TearmCount = count;
  // For a member who does not lead, the background is hidden at once. A leader sees it while the
  // usual team has room and loses it when that is full. For a leader with a count of 0 or above
  // the usual size, it stays as it was.
  if (!IsLeader() || (count >= 1 && count <= kUsualTeamSize))
    ShowByScale(*mAutoMatchBg, IsLeader() && count < kUsualTeamSize);
}

void MainLeftPanel::ChangeTeamHud(bool val) {
  PATCHABLE(this, val);
  // Works on a copy, so that a change of teamList during the calls does not upset the loop.
  // Members without a unit in the scene are passed over.
  for (const Own<TeamDataInfo>& member : Members(teamList))
    if (IUnitObject* unit = UnitObjectManager::Instance->FindUnitObjectByRGuid(member->rguid))
      unit->ChangeTeam(val);
}

void MainLeftPanel::SetArmyText(int count) {
  PATCHABLE(this, count);
  // The limit follows the layout in use, so three members read as 3 of the grid's cells or 3 of
  // the usual size.
  int limit = IsShowNinjaPanel() ? kGridCells : kUsualTeamSize;
  WriteTabLabel(*mArmyTextTex,
                count < 1 ? TextData::GetText("UI_MainLeft_02") : fmt::format(" {}/{}", count, limit),
                tabIndex == kTeamTab);
}

void MainLeftPanel::OnTeamMemberPropChange(VarList& args) {
  PATCHABLE(this, args);
  // The command is argument 2 and the member's id argument 3; what follows from argument 4 on
  // depends on the command.
  enum { kSupplies, kPartnerState };
  constexpr int kBothPartners = -1, kWithoutPartnerId = 4;
  const int command = args.GetInt(2);
  const int64_t id = args.GetInt64(3);
  if (command == kSupplies) {
    onUpdatePlayerHP(id, args.GetInt64(4), args.GetInt64(5));
    onUpdatePlayerMP(id, args.GetInt64(6), args.GetInt64(7));
  } else if (command == kPartnerState) {
    // Four arguments in all means that nothing follows the id. The message then concerns both
    // partners and says they are alive.
    args.GetCount() == kWithoutPartnerId ? onUpdateTeamPartnerAlive(id, kBothPartners, 1)
                                         : onUpdateTeamPartnerAlive(id, args.GetInt64(4), args.GetInt(5));
  }
}

void MainLeftPanel::onUpdatePlayerHP(int64_t id, int64_t current, int64_t maximum) {
  PATCHABLE(this, id, current, maximum);
  updateProperties(kHealthStyle, id, current, maximum);
}

void MainLeftPanel::onUpdatePlayerMP(int64_t id, int64_t current, int64_t maximum) {
  PATCHABLE(this, id, current, maximum);
  updateProperties(kManaStyle, id, current, maximum);
}

void MainLeftPanel::updateProperties(int style, int64_t id, int64_t current, int64_t maximum) {
  PATCHABLE(this, style, id, current, maximum);
  if (style == kHealthStyle && RoleMirror().QueryPropInt64("TeamTarget") == mNinjaTrainTeamTarget)
    UpdateGroupUp(id, current, maximum);  // also in scenes that show the usual rows
  // Null if no row shows this member, for instance before the template has loaded; the change is
  // then dropped.
  const Own row = RowOfMember(id);
  if (row && style == kHealthStyle) row->updateHP(current, maximum);
  if (row && style == kManaStyle) row->updateMP(current, maximum);
}

void MainLeftPanel::onUpdateTeamPartnerAlive(int64_t id, int64_t partner, int alive) {
  PATCHABLE(this, id, partner, alive);
  if (const Own row = RowOfMember(id)) row->setPartnerLifeState(id, partner, alive);
}

Own<TeamItemRenderer> MainLeftPanel::RowOfMember(int64_t id) const {
  // RowIn gives null for a row that holds no member yet, so such rows are skipped before the ids
  // are compared.
  for (const Own<TeamItemRenderer>& row : std::vector<Own<TeamItemRenderer>>(mTeamItems))
    if (Own<TeamDataInfo> member = RowIn<TeamDataInfo>(row->getData()); member && member->rguid == id)
      return row;
  return nullptr;
}

void MainLeftPanel::updateAggroArrow(const Value& memberName) {
  PATCHABLE(this, memberName);
  const std::string name = memberName.ToText();
  // An empty name leaves the arrows as they are.
  if (name.empty()) return;
  for (const Own<TeamItemRenderer>& row : std::vector(mTeamItems)) {
    Own<TeamDataInfo> member = RowIn<TeamDataInfo>(row->getData());
    // Set on every row, on or off, so the arrow disappears from the previous member when it
    // appears on the next.
    row->setAggroImg(member && member->memName == name);
  }
}

void MainLeftPanel::OnSyncPosition(VarList& args) {
  PATCHABLE(this, args);
  TeamPosSyncProvider& positions = *DataProviderManager::Instance().teamPosSync;
  // Argument 2 says whether one position is sent, one is cancelled or all are; other values are
  // ignored.
  switch (args.GetInt(2)) {
    case 1:
      return positions.SyncPosition(args);
    case 2:
      return positions.CancelSyncPosition(args);
    case 3:
      return positions.CancelAllSysncPosition(args);
  }
}

void MainLeftPanel::OnLevelChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowAdventureTab();
}

void MainLeftPanel::ShowAdventureTab() {
  constexpr int kAdventures = 39;
  if (!UnitObjectManager::RoleData()) return;
  const auto* activity = NinjaDelegaData::GetDailyItemByID(kAdventures);
  // The tab stays hidden if the activity is not in the table. Otherwise it appears as soon as the
  // role's level equals the limit.
  mAdventureTab->SetActive(activity && RoleMirror().QueryPropInt("Level") >= activity->LimitLevel);
}

void MainLeftPanel::CtrlTeamNum(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr uint16_t kVoiceSwitch = 119, kTeamVoiceSwitch = 125;
  constexpr int64_t kLastWithoutVoice = 10;
  const RoleRecord team("team_rec");
  int players = 0;
  // Each comparison adds 1 or 0, and ids up to 10 do not count. Ids 5, 11 and 300 make two
  // players, which is enough for the voice buttons if both switches are on.
  for (int row = 0; row < team.Rows(); ++row) players += team.Int64(row, 0) > kLastWithoutVoice;
  bool shown = players >= 2 && UnLockData::GetFuncSwitchByID(kVoiceSwitch) &&
               UnLockData::GetFuncSwitchByID(kTeamVoiceSwitch);
  Activate(*mImgBtn_mac, shown);
  Activate(*mImgBtn_speak, shown);
  ShowVoiceButtons();  // a script switches them off with the end of a team
}

void MainLeftPanel::SetRefreshPropTimer() {
  // The timer fires once, so each further refresh needs another call of this method.
  PATCHABLE(this);
  TimerManager::Instance->AddOnceTimer("updateTeamProp", refreshPropInterval,
                                       {this, &MainLeftPanel::RefreshTeamMemberProp});
}

void MainLeftPanel::RefreshTeamMemberProp(const ValueList& args) {
  PATCHABLE(this, args);
  // Passes the stored values on to the rows from a copy of the map, so entries may be added or
  // removed while the rows are updated.
  for (const auto& [id, member] : std::map(TeamMemberProDic)) {
    onUpdatePlayerHP(member->id, member->hpCur, member->hpMax);
    onUpdatePlayerMP(member->id, member->mpCur, member->mpMax);
  }
  bRefreshPropTimer = true;
}

void MainLeftPanel::TeamCreateCall() {
  PATCHABLE(this);
  TeamDataProvider::sendSyncTeamHPMP();
}

void MainLeftPanel::TeamFirstSetDataCall() {
  PATCHABLE(this);
  TeamDataProvider::sendSyncTeamHPMP();
}

void MainLeftPanel::syncTeamProp() {
  PATCHABLE(this);
  // Only a role that is in a team has a TeamID above 0, so without a team nothing is requested.
  if (RoleMirror().QueryPropInt("TeamID") > 0) TeamDataProvider::sendSyncTeamHPMP();
}

}  // namespace game
