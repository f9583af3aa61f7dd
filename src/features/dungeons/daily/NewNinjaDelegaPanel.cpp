#include "features/dungeons/daily/NewNinjaDelegaPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/events/Subscriptions.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "resources/ResourcesDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/controls/TabTreeBtn.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

using Award = NinjaDelegaAwardRecordClass;

NinjaDelegaDataProvider::Awards AwardsOfTheDay() {
  NinjaDelegaDataProvider::Awards awards;
  NinjaDelegaDataProvider::GetNinjaDelegaAwardAll(awards);
  return awards;
}

Own<Award> ClaimableAward() {
  for (const Own<Award>& award : AwardsOfTheDay())
    if (award->state == Award::kClaimable && award->actValue <= RolePropQueryMgr::DailyActivityValue())
      return award;
  return nullptr;
}

}  // namespace

void NewNinjaDelegaPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  mTabs.at(kChapters - 1)->Selected(true);
  if (!asyncOper) asyncOper = AsyncOperator::Retrieve();
  asyncOper->SetWaitFrame(1);
  if (ShowsUIEffects() && !mBaoxEffect) {
    LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_GQ_boxenableopen",
                   mChestEffectLoad.Newest(this, &NewNinjaDelegaPanel::OnChestEffectLoaded));
    LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_ZJM_renwuing",
                   mButtonEffectLoad.Newest(this, &NewNinjaDelegaPanel::OnButtonEffectLoaded));
  }
  UpdateRedDot(kTasks);
  BaoXiangRedState();
  GUIManager::Instance->HideAllExpectTop();
  GUIManager::Instance->DestroyView(UIPanelIDDefine::StorePanel);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::PartnerGrowPanel);
}

void NewNinjaDelegaPanel::OnChestEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mBaoxEffect = CopyUnder(o.Get(), mChest->GetTransform());
  if (!mBaoxEffect) return;
  mBaoxEffect->SetActive(false);
  GameTools::SetRendererOrder(mBaoxEffect.Get(), SortOrder() + kEffectAbovePanel);
  BaoXiangEffect();
}

void NewNinjaDelegaPanel::OnButtonEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mBtnEffect = CopyUnder(o.Get(), mGoto->GetTransform());
  if (!mBtnEffect) return;
  mBtnEffect->SetActive(true);
  mBtnEffect->GetTransform().SetLocalScale({1.43f, 0.68f, 1});  // the button's shape
  GameTools::SetSortingLayerOrderByParent(mBtnEffect.Get(), SortOrder() + 2);
}

void NewNinjaDelegaPanel::OnSortOrder() {
  PATCHABLE(this);
  IView::OnSortOrder();
  if (mBaoxEffect) GameTools::SetRendererOrder(mBaoxEffect.Get(), SortOrder() + kEffectAbovePanel);
  if (mBtnEffect) GameTools::SetSortingLayerOrderByParent(mBtnEffect.Get(), SortOrder() + kEffectAbovePanel);
}

void NewNinjaDelegaPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mCurrentType = kNoTab;
  RefreshLists();
  Subscribe();
  LockTabs();
  OpenFirstTab();
  UpdateRedDotAll();
  UpdateRedDot(kChapters);
}

void NewNinjaDelegaPanel::Subscribe() {
  PATCHABLE(this);
  using Panel = NewNinjaDelegaPanel;
  mSubscriptions.Click(*mClose, {this, &Panel::OnClickClose});
  mSubscriptions.Click(*mClose2, {this, &Panel::OnClickClose});
  size_t tab = 0;
  for (auto handler : {&Panel::OnClickType1, &Panel::OnClickType2, &Panel::OnClickType3, &Panel::OnClickType4,
                       &Panel::OnClickType5}) {
    mTabs.at(tab)->OnBtnClick = {this, handler};
    mSubscriptions.Click(*mTabLocks.at(tab++), {this, handler});
  }
  mSubscriptions.Click(*mMark, {this, &Panel::OnClickMark});
  mSubscriptions.Click(*mTimeTableButton, [this](SceneObject*) { SetTimeTableActive(true); });
  mSubscriptions.Click(*mChest, {this, &Panel::OnClickBaoXiangView});

  mSubscriptions.Event("NewNinJaClickItemEvent", {this, &Panel::onNewNinJaClickItemEvent});
  mSubscriptions.Event("Click_NinjaDelega_GotoBtn",
                       [](const Value& where) { RaiseEvent("onClickGoTo2lua", where); });
  mSubscriptions.Event("CopyPanelParm", [this](const Value&) {  // somebody else opens the chapters
    if (mCurrentType != kCopyKinds) OnClickType2(nullptr);
  });
  for (auto [event, dot] : {std::pair{"DailyTaskRedEvent", kTasks},
                            {"BattleCopyReddotEvent", kCopyKinds},
                            {"BattleCopyReddotEvent", kPvp},
                            {"BattleActivityReddotEvent", kEvents},
                            {"ZhangJieGetStateEvent", kChapters}})
    mSubscriptions.Event(event, [this, dot = dot](const Value&) { UpdateRedDot(dot); });
  mSubscriptions.RoleProperty("DailyActivityValue", {this, &Panel::onActValueChanged},
                              Subscriptions::kFirstCall);
  mSubscriptions.RoleProperty("Level", {this, &Panel::OnLevelChange});
  for (const char* record : {NinjaDelegaDataProvider::kAwardRecord, NinjaDelegaDataProvider::kActivityRecord})
    mSubscriptions.RoleRecord(record, this);
}

void NewNinjaDelegaPanel::OnHide() {
  PATCHABLE(this);
  SetInShow(false);  // or it could never be shown again
  mCurrentType = kNoTab;
  GUIManager::Instance->ShowAllExpectTop();
  mSubscriptions.Clear();
}

void NewNinjaDelegaPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  if (std::exchange(mEnded, true)) return;
  if (asyncOper) std::exchange(asyncOper, nullptr)->Release();
  for (Own<SmartGridInstance>* list : {&mSmartGridController, &mSmartGridController2})
    if (*list) std::exchange(*list, nullptr)->destroy();
  SetUIData(UIPanelIDDefine::NewNinjaDelegaPanel, {});
  for (uint16_t panel :
       {UIPanelIDDefine::NewNinjaTimePanel, UIPanelIDDefine::DailyTaskPanel, UIPanelIDDefine::JuanzhouPanel,
        UIPanelIDDefine::CopyPanel, UIPanelIDDefine::PracticeTowerMainPanel})
    GUIManager::Instance->DestroyView(panel);
}

void NewNinjaDelegaPanel::OnClickClose(SceneObject* go) {
  PATCHABLE(this, go);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::NewNinjaDelegaPanel);
}

void NewNinjaDelegaPanel::SetTimeTableActive(bool active) {
  PATCHABLE(this, active);
  if (!active) return GUIManager::Instance->DestroyView(UIPanelIDDefine::NewNinjaTimePanel);
  if (!GUIManager::Instance->HasView(UIPanelIDDefine::NewNinjaTimePanel))
    OpenPanel(UIPanelIDDefine::NewNinjaTimePanel);
}

void NewNinjaDelegaPanel::OnUpdate() {
  PATCHABLE(this);
  if (std::exchange(mActivitiesChanged, false)) RefreshLists();
  timeIndex += float(Time::Delta());
  if (timeIndex < 1) return;
  timeIndex = 0;
  onShowServerTime();
}

void NewNinjaDelegaPanel::onShowServerTime() {
  PATCHABLE(this);
  const TimeSyncManager& clock = *TimeSyncManager::Instance;
  mClock->SetContent(
      fmt::format("{}\n{}\n{}", TextData::GetText(fmt::format("UITimeTableZone_{}.0", clock.Server_TimeZone)),
                  clock.GetServerData(), clock.ConvertSecsToHours(clock.GetServerTotleSeconds())));
}

void NewNinjaDelegaPanel::on_record_add_row(const std::string& name, int row, int rows) {
  PATCHABLE(this, name, row, rows);
  OnRecordChanged(name);
}

void NewNinjaDelegaPanel::on_record_remove_row(const std::string& name, int row) {
  PATCHABLE(this, name, row);
  OnRecordChanged(name);
}

void NewNinjaDelegaPanel::on_record_grid(const std::string& name, int count) {
  PATCHABLE(this, name, count);
  OnRecordChanged(name);
}

void NewNinjaDelegaPanel::on_record_single_grid(const std::string& name, int row, int column) {
  PATCHABLE(this, name, row, column);
  OnRecordChanged(name);
}

void NewNinjaDelegaPanel::OnRecordChanged(const std::string& name) {
  PATCHABLE(this, name);
  if (name == NinjaDelegaDataProvider::kAwardRecord) BaoXiangRedState();
  if (name == NinjaDelegaDataProvider::kActivityRecord) mActivitiesChanged = true;
}

void NewNinjaDelegaPanel::BaoXiangRedState() {
  PATCHABLE(this);
  ShowSafely(*mChestDot, NinjaDelegaDataProvider::GetNinjaDelegaAwardGetState());
  BaoXiangEffect();
  BaoXiangIcon();
}

void NewNinjaDelegaPanel::BaoXiangEffect() {
  PATCHABLE(this);
  if (mBaoxEffect) mBaoxEffect->SetActive(bool(ClaimableAward()));
}

// The chest is that of the first award that isn't taken, or else of the last.
void NewNinjaDelegaPanel::BaoXiangIcon() {
  PATCHABLE(this);
  auto awards = AwardsOfTheDay();
  if (awards.empty()) return;
  auto next = std::find_if(awards.begin(), awards.end() - 1, [](const Own<Award>& award) {
    return award->state == Award::kUnearned || award->state == Award::kClaimable;
  });
  int needed = (*next)->actValue;
  mChestValue->SetContent(
      fmt::format("{}/{}", std::min(RolePropQueryMgr::DailyActivityValue(), needed), needed));
  mChest->SetImagePath(fmt::format("Textures/Item/Box{}", next - awards.begin() + 1));
}

void NewNinjaDelegaPanel::onActValueChanged(GameSceneObj* role) {
  PATCHABLE(this, role);
  int most = GameTools::IntParse(GameData::GetGameData("ActivityValueMax"));
  mRing->SetFillAmount(most == 0 ? 0 : float(RolePropQueryMgr::DailyActivityValue()) / float(most));
  BaoXiangEffect();
  BaoXiangIcon();
}

void NewNinjaDelegaPanel::OnClickBaoXiangView(SceneObject* go) {
  PATCHABLE(this, go);
  if (Own<Award> award = ClaimableAward()) return NinjaDelegaDataProvider::SendGetAwardMsg(award->actValue);
  OpenPanel(UIPanelIDDefine::NewNinjaHuoyuePanel);
}

}  // namespace game
