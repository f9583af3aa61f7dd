#include "features/dungeons/daily/NewNinjaDelegaPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/controls/TabTreeBtn.h"
#include "ui/widgets/hints/RedDotManager.h"

namespace game {

namespace {

constexpr const char* kLockedTip = "UINinjaDelegaDesc_13";
constexpr const char* kTasksTimer = "NewNinjaDelegaPanel_Delay";
constexpr int kPvpCurrencies = 10107, kEventCurrencies = 10111;

}  // namespace

void NewNinjaDelegaPanel::LockTabs() {
  PATCHABLE(this);
  LockTab(kCopyKinds, NinjaDelegaData::NinJaFuBenLockState, mType3State, mType3Level);
  LockTab(kPvp, NinjaDelegaDataProvider::NinJaPVPLockState, mType4State, mType4Level);
  LockTab(kEvents, NinjaDelegaDataProvider::NinJaActiveLockState, mType5State, mType5Level);
  LockTab(kTasks, NinjaDelegaDataProvider::GetDailyTaskState, mType1State, mType1Level);
}

void NewNinjaDelegaPanel::LockTab(Tab tab, bool (*isOpen)(int& level), bool& state, int& level) {
  int lowest = 0;
  state = !isOpen(lowest);
  ShowSafely(*mTabLocks.at(tab - 1), state);
  if (!state) return;
  level = lowest;
  auto* button = mTabs.at(tab - 1)->GetSceneObject().Get<Image>();
  if (tab == kTasks) {
    GameTools::SetButtonGray(button, true, true);
  } else {
    GameTools::SetButtonGray(button, true, Value());
  }
}

void NewNinjaDelegaPanel::OpenFirstTab() {
  PATCHABLE(this);
  if (!GetUIData(UIPanelIDDefine::NewNinjaDelegaPanel)) return OnClickType2(nullptr);
  RaiseEvent("NewNinjaParmToLua");
  const std::string target = NinjaDelegaDataProvider::NinjaDelegaStr;
  std::vector<std::string_view> parts = Split(target, ',');
  int tab = GameTools::IntParse(std::string(parts[0]));
  SwtichTabIndex(tab, parts.size() > 1 ? GameTools::IntParse(std::string(parts[1])) : -1);
}

void NewNinjaDelegaPanel::SwtichTabIndex(int index, int sid) {
  PATCHABLE(this, index, sid);
  constexpr float kTasksDelay = 0.1f;
  constexpr int kPvpActivity = 2, kEventActivity = 1;  // values of ActivityType; ActType has them reversed
  auto openTasks = [panel = Ref(this)](const ValueList&) {
    TimerManager::Instance->RemoveTimer(kTasksTimer, false);
    if (panel && panel->ViewObject) panel->OnClickType1(nullptr);
  };
  switch (index) {
    case kTasks:
      return TimerManager::Instance->AddOnceTimer(kTasksTimer, kTasksDelay, openTasks);
    case kChapters:
      return OnClickType2(nullptr);
    case kCopyKinds:
      return OnClickType3(nullptr);
    case kPvp:
      OnClickType4(nullptr);
      return SetActDesc(kPvpActivity, sid);
    case kEvents:
      OnClickType5(nullptr);
      return SetActDesc(kEventActivity, sid);
  }
}

void NewNinjaDelegaPanel::SelectTab(Tab tab) {
  mTabs.at(tab - 1)->Selected(true);
  mCurrentType = tab;
  ShowSafely(*mListFrame, tab == kPvp || tab == kEvents);
  ShowSafely(*mDetails, false);  // they were of the tab before
}

void NewNinjaDelegaPanel::OnClickType1(SceneObject* go) {
  PATCHABLE(this, go);
  if (mType1State) return ShowLevelTip(kLockedTip, mType1Level);
  if (mCurrentType == kTasks) return;
  SelectTab(kTasks);
  PutPanelAway(UIPanelIDDefine::JuanzhouPanel);
  PutPanelAway(UIPanelIDDefine::CopyPanel);
  NinjaDelegaDataProvider::OpenView(UIPanelIDDefine::DailyTaskPanel, true);
}

void NewNinjaDelegaPanel::OnClickType2(SceneObject* go) {
  PATCHABLE(this, go);
  if (mCurrentType == kChapters) return;
  SelectTab(kChapters);
  asyncOper->Push({this, &NewNinjaDelegaPanel::OpenCopyPanel}, {});
  asyncOper->Play();
  GUIManager::Instance->HideViewPosition(UIPanelIDDefine::DailyTaskPanel);
  PutPanelAway(UIPanelIDDefine::JuanzhouPanel);
}

void NewNinjaDelegaPanel::OpenCopyPanel(const Value& param) {
  PATCHABLE(this, param);
  if (mCurrentType == kChapters) NinjaDelegaDataProvider::OpenView(UIPanelIDDefine::CopyPanel, true);
}

void NewNinjaDelegaPanel::OnClickType3(SceneObject* go) {
  PATCHABLE(this, go);
  if (mType3State) return ShowLevelTip(kLockedTip, mType3Level);
  SelectTab(kCopyKinds);
  PutPanelAway(UIPanelIDDefine::CopyPanel);  // first: the kinds may begin with the story's
  NinjaDelegaDataProvider::OpenView(UIPanelIDDefine::JuanzhouPanel, true);
  GUIManager::Instance->HideViewPosition(UIPanelIDDefine::DailyTaskPanel);
}

void NewNinjaDelegaPanel::OnClickType4(SceneObject* go) {
  PATCHABLE(this, go);
  if (mType4State) return ShowLevelTip(kLockedTip, mType4Level);
  OpenList(kPvp, kPvpList, kPvpCurrencies);
}

void NewNinjaDelegaPanel::OnClickType5(SceneObject* go) {
  PATCHABLE(this, go);
  if (mType5State) return ShowLevelTip(kLockedTip, mType5Level);
  OpenList(kEvents, kEventList, kEventCurrencies);
}

void NewNinjaDelegaPanel::OpenList(Tab tab, int actType, int currencies) {
  if (mCurrentType == tab) return;
  SelectTab(tab);
  ShowList(actType);
  GUIManager::Instance->HideViewPosition(UIPanelIDDefine::DailyTaskPanel);
  PutPanelAway(UIPanelIDDefine::JuanzhouPanel);
  PutPanelAway(UIPanelIDDefine::CopyPanel);
  NijaItemTween();
  GameTools::SendTabCapital(currencies, ViewName);
}

void NewNinjaDelegaPanel::NijaItemTween() {
  PATCHABLE(this);
}

void NewNinjaDelegaPanel::UpdateRedDot(Tab tab) {
  auto isDue = [tab] {
    switch (tab) {
      case kTasks:
        return NinjaDelegaDataProvider::GetRedState();
      case kChapters:
        return NinjaDelegaDataProvider::GetType2RedState();
      case kCopyKinds:
        return RedDotManager::Instance().BattleCopy();
      case kPvp:
        return RedDotManager::Instance().BattlePVP();
      default:
        return RedDotManager::Instance().BattleActivity();
    }
  };
  ShowSafely(*mTabDots.at(tab - 1), isDue());
}

void NewNinjaDelegaPanel::UpdateRedDotAll() {
  PATCHABLE(this);
  for (Tab tab : {kCopyKinds, kPvp, kEvents}) UpdateRedDot(tab);
}

void NewNinjaDelegaPanel::OnLevelChange(GameSceneObj* role) {
  PATCHABLE(this, role);
  UpdateRedDotAll();
  mActivitiesChanged = true;
}

}  // namespace game
