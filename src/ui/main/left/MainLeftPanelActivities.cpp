/*
 * Runs the activity side of the main screen's left column: side panels that share one tab, the New
 * Year boss tab with its countdown, the hired killer button and the voice switches. Storage
 * messages reach UICtrlLogic, which keeps the open panels in CurrPanelSequence; the last entry is
 * the current panel, and SetCurrentPanelVisble acts on that entry alone. NewYearLeftUI enters the
 * New Year tab by setting tabIndex, and OnFrame writes the countdown while that index holds.
 * Clicks on either voice button end in SwitchVoice, which changes the saved setting, the icons and
 * the voice room together.
 */
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "config/RowIn.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/bounty/HiredKillerData.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestMainLeftCheck.h"
#include "session/clock/TimeSyncManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUD.h"
#include "ui/lists/pooled/CustomCellRenderer.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/modes/SwitchSceneManager.h"

namespace game {

namespace {

// Built from SidePanels.def by turning each entry into a string, so a panel added there is
// accepted by OnStorage without a change here.
constexpr std::string_view kSidePanelNames[] = {
#define SIDE_PANEL(name) #name,
#include "ui/main/left/SidePanels.def"
};
// The low place is 108.5 units below the high one and is used while HuituBossCtrl shows mTaskIma.
const Vector3 kHideButtonHigh{31, -374.6f, 0}, kHideButtonLow{31, -483.1f, 0};

// The time since midnight of "20:30" or "20:30:15", which may follow a date.
std::chrono::milliseconds TimeOfDayIn(std::string_view text) {
  // The date, if any, is dropped by taking the last piece after splitting at spaces.
  std::vector<std::string_view> parts = Split(Split(Trimmed(text), ' ').back(), ':');
  // Padding to three parts makes the loop multiply hours by 3600 even when the seconds are left
  // out.
  parts.resize(3);
  int64_t seconds = 0;
  // For "20:30:15" the sum goes 20, then 20 * 60 + 30 = 1230, then 1230 * 60 + 15 = 73815 seconds.
  for (std::string_view part : parts) seconds = seconds * 60 + GameTools::IntParse(std::string(part));
  return std::chrono::seconds(seconds);
}

// Comparable with TimeOfDayIn, as both count from midnight; neither knows the day, so a time after
// midnight counts as earlier than one before it.
std::chrono::milliseconds ServersTimeOfDay() {
  const LocalTime now = TimeSyncManager::Instance->GetServerDataTime();
  return now - std::chrono::floor<std::chrono::days>(now);
}

// Gives the text key of the first reason that forbids switching, or null when there is none. Past
// this check no entering or leaving of a room is under way, which SwitchVoice relies on later.
const char* VoiceRefusal() {
  if (GameSoundManager::Instance->MuteVoice()) return "LT_031";
  if (GlobalData::VoiceEnterRoomState) return "zzhengzaijingrufangj";
  return GlobalData::VoiceExitRoomState ? "tuichufangjianzhuangt" : nullptr;
}

// The target must be among the units present and at most 5 away, the limit included. A role whose
// IsInChaseMode is already 1 gets no offer.
bool IsHiredKillersTargetNear(const RoleObject& role) {
  constexpr float kReach = 5;
  static const std::string kChased = "ChaseTargetRGuid";  // too long to be made without allocating
  if (!HiredKillerData::IsChaseScene(GameSceneManager::Instance->SceneId)) return false;
  int64_t chased = MirrorOf(role).QueryPropInt64(kChased);
  if (chased <= 0 || MirrorOf(role).QueryPropInt("IsInChaseMode") == 1) return false;
  IUnitObject* target = UnitObjectManager::Instance->FindUnitObjectByRGuid(chased);
  return target && glm::distance(role.Position(), target->Position()) <= kReach;
}

}  // namespace

// Expects "Name:Show"; with a known name, any other word after the colon hides the panel. Text
// without exactly two parts, or with an unknown name, is ignored.
void MainLeftPanel::OnStorage(const Value& obj) {
  PATCHABLE(this, obj);
  // Kept in a local because the parts are views into it.
  const std::string text = obj.ToText();
  std::vector<std::string_view> parts = Split(text, ':');
  if (parts.size() == 2 && Contains(kSidePanelNames, parts[0]))
    UICtrlLogic(std::string(parts[0]), parts[1] == "Show");
}

void MainLeftPanel::UICtrlLogic(const std::string& name, bool show) {
  PATCHABLE(this, name, show);
  if (show) {
    SelectTab(kActivityTab);
    if (name == StorageActName::TeamCompetitionPanel) Activate(*mTaskIma, false);
    // Walks over a copy, so that a change to CurrPanelSequence during the loop can't break the
    // iteration. All open panels go dark here; the current one is lit again further down.
    for (const auto& [other, open] : tsl::ordered_map(CurrPanelSequence))
      if (IView* panel = GUIManager::Instance->GetView(other)) Activate(*panel, false);
  }
  // Erasing first moves a panel that was already open to the end, since assigning to an existing
  // key would keep its old place. With A, B, C open, showing A gives B, C, A; hiding C instead
  // leaves B as the current one.
  CurrPanelSequence.erase(name);
  if (show) CurrPanelSequence[name] = true;
  if (CurrPanelSequence.empty()) SelectTab(kQuestTab);
  if (show && QuestMainLeftCheck::MainLeftHide()) {
    // The hide button does nothing until ShowColumnAgain gives its handler back, so a click can't
    // start another slide in between.
    SetClick(*mHideIma, {});
    // After a slide that may just have begun.
    TimerManager::Instance->AddOnceTimer("showCurrentLeftPanel", 1, {this, &MainLeftPanel::ShowColumnAgain});
  }
  if (ShowsActivity()) SetCurrentPanelVisble(true);
  OfferActivityTab();
}

void MainLeftPanel::OfferActivityTab() {
  DynamicCtrlCurrentBtn(!CurrPanelSequence.empty());
}

void MainLeftPanel::ShowColumnAgain(const ValueList&) {
  // Asked again because the column may have come back while the timer ran. The handler is restored
  // either way, or the button would stay dead.
  if (QuestMainLeftCheck::MainLeftHide()) StartSlide(false);
  TimerManager::Instance->RemoveTimer("showCurrentLeftPanel");
  SetClick(*mHideIma, {this, &MainLeftPanel::onClickHideHandler});
}

// Acts on the newest panel only, and does nothing when none is open or its view doesn't exist.
void MainLeftPanel::SetCurrentPanelVisble(bool vis) {
  PATCHABLE(this, vis);
  if (CurrPanelSequence.empty()) return;
  const std::string name = CurrPanelSequence.back().first;
  IView* panel = GUIManager::Instance->GetView(name);
  if (!panel) return;
  // This panel is told by an event that carries "hidden", hence the inverted flag, and its view
  // isn't switched here.
  if (name == StorageActName::WorldBossDamageRankPanel) return RaiseEvent("MainLeftHideEvent", !vis);
  bool partyIsElsewhere = name == StorageActName::GuildPartyPanel &&
                          SwitchSceneManager::sCurrentMode != SceneMode::GuildPartyScence;
  // Outside its own scene mode the guild party panel can be hidden but not shown.
  if (!vis || !partyIsElsewhere) Activate(*panel, vis);
}

void MainLeftPanel::HuituBossCtrl(const Value& inScene) {
  PATCHABLE(this, inScene);
  SelectTab(IsTrue(inScene) ? kActivityTab : kQuestTab);
  if (IsTrue(inScene)) {
    onClickTaskButtonHandler(nullptr);
    Activate(*mTaskIma, true);
  }
  mHideIma->GetTransform().SetLocalPosition(IsTrue(inScene) ? kHideButtonLow : kHideButtonHigh);
}

void MainLeftPanel::ZadezevarHandle(const Value& obj) {
  PATCHABLE(this, obj);
  // Acts only while mTaskIma is showing, so the hide button isn't moved otherwise.
  if (!IsActivated(*mTaskIma)) return;
  Activate(*mTaskIma, false);
  mHideIma->GetTransform().SetLocalPosition(kHideButtonHigh);
}

bool MainLeftPanel::NewYearOpen() const {
  PATCHABLE(this);
  return mNewYearOpen;
}

void MainLeftPanel::SetNewYearOpen(bool value) {
  PATCHABLE(this, value);
  mNewYearOpen = value;
}

// Argument 2 must be 1 or the whole message is ignored, count included; argument 3 is the count.
// Only the button appears here; the tab's content waits for a click on it.
void MainLeftPanel::NewYearMessage(VarList& args) {
  PATCHABLE(this, args);
  if (args.GetInt(2) != 1) return;
  mNewYearOpen = true;
  bossCount = args.GetInt(3);
  Activate(*NewYearBtn, true);
  OfferActivityTab();
  NewYearTitle2->SetContent(TextData::GetText("UI_activity_newyear_boss_03") + std::to_string(bossCount));
}

void MainLeftPanel::NewYearBtnWay(SceneObject* go) {
  PATCHABLE(this, go);
  NewYearLeftUI(true);
}

// Swaps the quest and team parts for the New Year content and hides the current side panel in both
// cases.
void MainLeftPanel::NewYearLeftUI(bool open) {
  PATCHABLE(this, open);
  Activate(*mTask, !open);
  Activate(*mCreateTeamIma, !open);
  NewYearTable(open);
  SetCurrentPanelVisble(false);
  // OnFrame writes the countdown only while this index is set.
  tabIndex = kNewYearTab;
  Activate(*NewyearSelect, true);
  for (Image* other : {&*mTaskImaSelect, &*mTeamImaSelect, &*mTeamMemberIma, &*mCurrentActivityImaSelect})
    Activate(*other, false);
  WriteTabLabels();
}

void MainLeftPanel::NewYearTable(bool open) {
  PATCHABLE(this, open);
  Activate(*NewYearBtn, open);
  NewYearSetUI(open);
}

void MainLeftPanel::NewYearSetUI(bool open) {
  PATCHABLE(this, open);
  Activate(*NewYear, open);
}

bool MainLeftPanel::NewYearBossIsEnd() const {
  PATCHABLE(this);
  return ServersTimeOfDay() > TimeOfDayIn(GameData::GetGameData("NewYearBOSSEndTime"));
}

// Refreshes the countdown once in 30 frames, and only while its tab is selected. Either the
// message flag or the role's challenge state is enough to keep it running.
void MainLeftPanel::OnFrame() {
  PATCHABLE(this);
  constexpr int kCountdownFrames = 30;
  if (tabIndex != kNewYearTab || !EveryFrames(kCountdownFrames) || GlobalData::IsDIYOpen) return;
  if (!mNewYearOpen && RolePropQueryMgr::ChallengeNewYearBossState() != 1) return;
  // Once the end time has passed, the button and the content go away together and the quest tab
  // takes over, as if it had been clicked.
  if (NewYearBossIsEnd()) {
    NewYearTable(false);
    return onClickTaskButtonHandler(nullptr);
  }
  // The configured times are split once and kept for later refreshes.
  if (!mNewYearBossTime.IsThere()) {
    std::vector<std::string_view> times = Split(GameData::GetGameData("NewYearBOSSRefreshTime"), ';');
    mNewYearBossTime.assign(times.begin(), times.end());
  }
  const std::chrono::milliseconds now = ServersTimeOfDay();
  // Takes the first time still ahead, so the configured times have to be in ascending order. A
  // time equal to now is skipped.
  for (const std::string& time : mNewYearBossTime)
    if (const auto wait = TimeOfDayIn(time) - now; wait > wait.zero()) {
      // Whole seconds, rounded down. At 19:58:30 with a boss at 20:00:00, left is 90: 90 / 3600 =
      // 0, 90 / 60 % 60 = 1 and 90 % 60 = 30, shown as 00:01:30.
      const int64_t left = wait / std::chrono::seconds(1);
      return NewYearTitle3->SetContent(fmt::format("{}{:02}:{:02}:{:02}",
                                                   TextData::GetText("UI_activity_newyear_boss_04"),
                                                   left / 3600, left / 60 % 60, left % 60));
    }
  // Reached when no time is left today.
  NewYearTitle3->SetContent(TextData::GetText("UI_activity_newyear_boss_07"));
}

void MainLeftPanel::CheckHiredKillerBtnShow() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  if (!IsHiredKillersTargetNear(*GetRole())) return Activate(*mHiredKillerBtn, false);
  // The effect is asked for only when the button goes from hidden to shown, so repeated checks
  // don't load it again.
  if (!IsActivated(*mHiredKillerBtn)) BtnEffLoad(mHiredKillerBtn->GetTransform());
}

void MainLeftPanel::BtnEffLoad(Transform& node) {
  PATCHABLE(this, node);
  Activate(node, true);
  // A second child is taken as the effect and reused; with just one child the effect is requested,
  // and loadCommonEffect receives it.
  if (node.ChildCount() > 1) {
    mCommonEffect = &node.Child(1).GetSceneObject();
  } else if (node.ChildCount() == 1) {
    UIEffectManager::GetUIEffect(
        "UI_ZJM_commonring", GameObjectDelegate(this, &MainLeftPanel::loadCommonEffect), &node, false, false);
  }
}

void MainLeftPanel::loadCommonEffect(SceneObject* effect) {
  PATCHABLE(this, effect);
  if (effect) mCommonEffect = effect;
}

void MainLeftPanel::OnClickHiredKiller(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("HiredKillerChaseRole");
}

void MainLeftPanel::OnHiredKillerSyncInfo(const Value& refresh) {
  PATCHABLE(this, refresh);
  CustomCellRenderer* row =
      GetTaskCellRenderer(GameTools::LongParse(GameData::GetGameData("AcceptHiredQuestID")));
  // Without a row for the hired quest the stored information is dropped, so it can't show up on a
  // later row.
  if (!row) {
    QuestManager::Instance->mHiredKillerInfo = nullptr;
    return;
  }
  if (Own<QuestDataItem> quest = RowIn<QuestDataItem>(row->Data()->Data))
    quest->hiredKillerInfo = QuestManager::Instance->mHiredKillerInfo;
  // Without a refresh, setting the row's own data again redraws that row alone. With one, the list
  // is rebuilt, but only while its tab is the selected one.
  if (!IsTrue(refresh)) return row->SetData(Own(row->Data()));
  if (mTaskTabIndex == 1) RebuildQuests();
}

void MainLeftPanel::onClickImgBtn_macHandler(SceneObject* go) {
  PATCHABLE(this, go);
  SwitchVoice(true);
}

void MainLeftPanel::onClickImgBtn_speak(SceneObject* go) {
  PATCHABLE(this, go);
  SwitchVoice(false);
}

void MainLeftPanel::ShowVoiceButtons() {
  bool talks = PlayerPrefsManager::Instance->MacState(),
       listens = PlayerPrefsManager::Instance->SpeakerState();
  mImgBtn_mac->SetSpriteName(talks ? "yuyin_1" : "yuyin_2");
  mImgBtn_macText->SetContent(TextData::GetText(talks ? "kai" : "guan"));
  mImgBtn_speak->SetSpriteName(listens ? "shengyin_1" : "shengyin_2");
  mImgBtn_speakText->SetContent(TextData::GetText(listens ? "kai" : "guan"));
}

// Flips one of the two saved settings, then brings the room in line: inside a room the device is
// switched, outside one only switching on joins.
void MainLeftPanel::SwitchVoice(bool microphone) {
  constexpr int kRoomTimeOut = 30000;
  if (const char* refusal = VoiceRefusal()) return ShowTip(TextData::GetText(refusal));
  PlayerPrefsManager& settings = *PlayerPrefsManager::Instance;
  VoiceManager& voice = *VoiceManager::Instance;
  const bool on = !(microphone ? settings.MacState() : settings.SpeakerState());
  microphone ? settings.SetMacState(on) : settings.SetSpeakerState(on);
  ShowVoiceButtons();
  if (voice.IsRoomEntered()) {
    microphone ? voice.EnableMic(on) : voice.EnableSpeaker(on);
    // The room is kept while either is on. With the speaker already off, switching the microphone
    // off leaves it.
    if (!settings.MacState() && !settings.SpeakerState()) voice.ExitRoom();
  } else if (on) {
    voice.EnterRoom(std::to_string(RoleMirror().QueryPropInt("TeamID")), kRoomTimeOut);
    // VoiceRefusal found this flag clear, so it being set now means that the entering has begun.
    // Otherwise the setting just switched on is taken back and the icons are drawn again.
    if (GlobalData::VoiceEnterRoomState) return;
    microphone ? settings.SetMacState(false) : settings.SetSpeakerState(false);  // refused at once
    ShowVoiceButtons();
  }
}

// Marks players the role may fight back against as enemies; units without a HUD are passed over,
// and no mark is removed here.
void MainLeftPanel::OnFightBackRecChange() {
  PATCHABLE(this);
  UnitObjectManager& units = *UnitObjectManager::Instance;
  units.ForEachUnit([&](IUnitObject& unit) {
    if (unit.AsPlayer() && unit.HudComponent &&
        units.IsFightBack(UnitObjectManager::RoleData(), unit.DataObject().Get()))
      unit.HudComponent->ChangeTeam(HUDManager::HUDType::ENEMY_PLAYER, true);
  });
}

void MainLeftPanel::OnClickNpc(const Value& unit) {
  PATCHABLE(this, unit);
  // The walk starts only if BeginNpcClick returns true.
  if (BeginNpcClick(UnitIn(unit))) WalkToNpc(*Ref(UnitIn(unit)));
}

}  // namespace game
