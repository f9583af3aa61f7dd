/*
 * Runs the tabbed panel of activity kinds, from its start to its teardown. OnStart fills a table
 * of openers, one per main type; OnShow subscribes, groups the activities by main type and builds
 * a tab for each group that has an opener. A click on a tab, or OpenTab, calls the opener, which
 * for most tabs passes through EnterTab to check the level, put the old content away and mark the
 * tab. The content then comes from another panel, an event or a loaded template. The groups in
 * availableActivities must be read before the tabs are built.
 */
#include "features/dungeons/daily/JuanzhouPanel.h"

#include "app/events/RaiseEvent.h"
#include "config/RowMap.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Colors.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/panels/Widgets.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// These number the groups, the tabs and, less one, the openers in mMainTypeFunction. The 3 missing
// here is kForOne in the class.
enum { kChapterCopies = 1, kEliteCopies = 2, kTeamCopies = 4, kTower = 5 };  // main types

// The caller's leftOut decides which activities to skip; it is asked after the row is known to
// exist and be switched on.
template <class LeftOut>
JuanzhouPanel::ByMainType GroupByMainType(LeftOut leftOut) {
  JuanzhouPanel::ByMainType groups;
  const int level = RolePropQueryMgr::Level();
  NinjaDelegaDataProvider::Activities all;
  NinjaDelegaDataProvider::GetNinjaDelegaAll(all);
  for (const Own<NinjaDelegaDataItem>& activity : all) {
    Own<NinjaDelegaItem> conf = SwitchedOnRow(*activity);
    if (!conf || leftOut(*activity, *conf) || conf->MainType.empty()) continue;
    // The cards and the detail later read the row through the activity, so it has to be stored
    // before the activity is handed on.
    activity->conf = conf;
    // Indexing creates the entry. It comes after the skips above, so a main type whose activities
    // are all left out gets no group and no tab.
    Own<AvailableActiveItem>& group = groups[conf->MainTypeNumber()];
    if (!group) {
      group = Make<AvailableActiveItem>();
      // Starts from a real limit, because the default of 0 would win every comparison below.
      group->minLevel = activity->levelLimit;
      group->activities.clear();
    }
    // The minimum also counts activities the role can't do yet. With limits 20 and 35 it is 20: at
    // level 25 the group lists the first activity, and at level 10 it is empty but still there,
    // which lets its tab appear locked. A role that reaches the minimum has at least one activity
    // in the list.
    group->minLevel = std::min(group->minLevel, activity->levelLimit);
    if (level >= activity->levelLimit) group->activities.push_back(activity);
  }
  return groups;
}

}  // namespace

void JuanzhouPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  // The order is the rule here: the opener of main type n stands at n - 1. A new type goes at the
  // end, or the tabs open the wrong content.
  mMainTypeFunction = {{this, &JuanzhouPanel::openCopyPanel},
                       {this, &JuanzhouPanel::openElitePanel},
                       {this, &JuanzhouPanel::openPracticePartnerPanel},
                       {this, &JuanzhouPanel::MorePeopleCopyPanel},
                       {this, &JuanzhouPanel::openTowerMainPanel}};
  mRole = UnitObjectManager::Role();
  // Without a role roleData isn't set here, and updateActivites reads no groups without it.
  if (!mRole) return;
  roleData = mRole->DataObject();
  if (roleData && !GUIManager::Instance->HasView(UIPanelIDDefine::NewNinjaDelegaPanel))
    OpenPanel(UIPanelIDDefine::NewNinjaDelegaPanel);
}

void JuanzhouPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mSubscriptions.Click(*mDetailBg, [detail = mDetail](SceneObject*) { Activate(*detail, false); });
  mSubscriptions.Click(*mCloseIma, {this, &JuanzhouPanel::OnClickClose});
  mSubscriptions.Click(*mTeamBtn, {this, &JuanzhouPanel::OnClickTeamBtnEvent});
  mSubscriptions.Click(*mChallengeBtn, [](SceneObject*) {});
  mSubscriptions.Event("NinjaTrainKillBoss", {this, &JuanzhouPanel::OnNinjaTrainKillBoss});
  mSubscriptions.Event("JuanZhouPanelClose", {this, &JuanzhouPanel::OnJuanZhouPanelClose});
  mSubscriptions.Event("OnePeopleActivityEvent", {this, &JuanzhouPanel::OnOnePeopleActivityEvent});
  mSubscriptions.RoleRecord(NinjaDelegaDataProvider::kActivityRecord, this);
  // Has to run before initTypes, which makes its tabs from these groups.
  updateActivites();
  initTypes();
}

void JuanzhouPanel::OnPosShow() {
  PATCHABLE(this);
  IView::OnPosShow();
  // Whatever tab was open before, coming back into view starts at the activities for one.
  OpenTab(kForOne);
}

void JuanzhouPanel::OnPosHide() {
  PATCHABLE(this);
  IView::OnPosHide();
  closeAllSubPanel();
}

void JuanzhouPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  // OnShow subscribes anew each time, so without this a second showing would handle clicks and
  // events twice.
  mSubscriptions.Clear();
}

void JuanzhouPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // The exchange marks the panel as ended and tells whether it already was, so a repeated call
  // doesn't destroy the views again.
  if (std::exchange(mEnded, true)) return;
  NinjaDelegaDataProvider::DropScriptContents();
  for (uint16_t panel :
       {UIPanelIDDefine::CopyPanel, UIPanelIDDefine::TowerMainPanel, UIPanelIDDefine::PracticePartnerPanel})
    GUIManager::Instance->DestroyView(panel);
}

void JuanzhouPanel::updateActivites() {
  PATCHABLE(this);
  if (roleData) availableActivities = GroupByMainType(IsHiddenWhileClosed);
}

// Filters otherwise than updateActivites: closed activities stay in, and rows marked
// IsNotShowDaily go. The same index can therefore mean different activities in the two maps.
void JuanzhouPanel::OnePeoActupdateActivites() {
  PATCHABLE(this);
  if (roleData)
    OnePeoActavailableActivities =
        GroupByMainType([](auto&, const NinjaDelegaItem& conf) { return conf.IsNotShowDaily != 0; });
}

void JuanzhouPanel::initTypes() {
  PATCHABLE(this);
  // The list is emptied before the objects go, so mTypeBtnObjTab never holds tabs that are being
  // destroyed. openObj is a child of the tab's object, hence the step to its parent.
  for (const Own<TypeBtnObjTab>& old : std::exchange(mTypeBtnObjTab, {}))
    if (old->openObj) old->openObj->Parent()->GetSceneObject().Destroy();
  // Walks a copy, so a change to the member meanwhile can't disturb the loop. Types outside 1 to 5
  // have no opener and are passed over.
  for (const auto& [type, entry] : ByMainType(availableActivities))
    if (type >= 1 && type <= std::ssize(mMainTypeFunction)) AddTab(*entry, type);
  // AddTab may have moved mCheckType to the tab that was asked for, so this comes after the loop.
  OpenTab(mCheckType);
}

void JuanzhouPanel::OpenTab(int type) {
  PATCHABLE(this, type);
  if (mTypeBtnObjTab.empty()) return;
  // Holds the tab for the length of the call, since the opener may lead to the tabs being rebuilt.
  Own<TypeBtnObjTab> tab = ShareOwnership(FirstWhere(mTypeBtnObjTab, &TypeBtnObjTab::index, type));
  if (!tab) tab = mTypeBtnObjTab.front();
  // Passes the tab's own object, as a click on it would.
  mMainTypeFunction.at(tab->index - 1)(&tab->openObj->Parent()->GetSceneObject());
}

void JuanzhouPanel::AddTab(const AvailableActiveItem& entry, int type) {
  PATCHABLE(this, entry, type);
  // Copies the template under the tab bar; the child names looked up below are part of the
  // template's contract with this code.
  SceneObject& object = *CopyUnder(&mTypesBtn->GetSceneObject(), *mTypes);
  const Transform* root = &object.GetTransform();
  object.SetActive(true);
  object.SetName(std::to_string(type));
  auto tab = Make<TypeBtnObjTab>();
  mTypeBtnObjTab.push_back(tab);
  tab->index = type;
  tab->closeObj = root->FindChild("Close");
  tab->openObj = root->FindChild("Open");
  tab->text = Widgets::At<Text>(root, "Text");

  std::string title = TextData::GetTextByLua(fmt::format("UINinjaDelega_MainType_{}", type));
  tab->text->SetContent(title);
  // The lock overlay has a title of its own, shown in place of the normal one, so both get the
  // text.
  Widgets::At<Text>(root, "Unlock/Text")->SetContent(title);
  bool locked = mRole->Level < entry.minLevel;
  ShowSafely(*Widgets::At<Transform>(root, "Unlock"), locked);
  Activate(*tab->text, !locked);

  // A request without a tab names just an activity, and the group that lists it decides the tab.
  // The list leaves out activities above the role's level, so a request for one of those selects
  // nothing.
  bool asked = requireData && requireData->tab == 0 && requireData->activityId != 0 &&
               FirstWhere(entry.activities, &NinjaDelegaDataItem::activityId, requireData->activityId);
  if (asked) mCheckType = type;
  // A tab named in the request overrides the search by activity.
  if (requireData && requireData->tab != 0) mCheckType = requireData->tab;
  ShowSafely(*tab->closeObj, true);
  ShowSafely(*tab->openObj, asked);
  tab->text->SetColor(asked ? kWhite : kBlack);
  UGUIEventListener::Get(object).onClick = mMainTypeFunction.at(type - 1);
}

// A type without a group is refused silently; the tip is for a group whose lowest level the role
// hasn't reached.
bool JuanzhouPanel::MayOpenTab(int type) {
  PATCHABLE(this, type);
  const AvailableActiveItem* entry = LookupRow(availableActivities, type);
  if (entry && mRole->Level < entry->minLevel) ShowLevelTip("UI_Shop_17", entry->minLevel);
  return entry && mRole->Level >= entry->minLevel;
}

bool JuanzhouPanel::EnterTab(int type) {
  PATCHABLE(this, type);
  // Tested first, so that a refused click leaves the present content and marks as they are.
  if (!MayOpenTab(type)) return false;
  closeAllSubPanel();
  refreshTypesState(type);
  return true;
}

void JuanzhouPanel::closeAllSubPanel() {
  PATCHABLE(this);
  GUIManager::Instance->HideViewPosition(UIPanelIDDefine::TowerMainPanel);
  PutPanelAway(UIPanelIDDefine::CopyPanel);
  GUIManager::Instance->HideViewPosition(UIPanelIDDefine::PracticePartnerPanel);
  // This also hides the dungeon panel with the strip and the detail, which is a child of
  // mSubPanels. Whoever needs it next has to activate it again.
  for (int i = 0; i < mSubPanels->ChildCount(); ++i) Activate(mSubPanels->Child(i), false);
  Activate(mMorePeopleCopyObj, false);
  // A template still loading for the tab being left would otherwise turn up on top of the next
  // one.
  mContentLoad.Cancel();
}

void JuanzhouPanel::refreshTypesState(int index) {
  PATCHABLE(this, index);
  for (const Own<TypeBtnObjTab>& tab : std::vector(mTypeBtnObjTab)) {
    ShowSafely(*tab->openObj, tab->index == index);
    tab->text->SetColor(kWhite);
  }
}

// The copy is placed once the template has loaded, after this call may have returned. The callback
// runs when a copy was made, so callers store the object there and a failed load is tried again at
// the next opening.
void JuanzhouPanel::LoadContent(const std::string& name, const Delegate<void(SceneObject*)>& placed) {
  auto place = [this, placed](const Own<Object>& o, const Value&) {
    SceneObject* content = CopyUnder(o.Get(), *mSubPanels);
    if (!content) return;
    RectOf(*content).SetAnchoredPosition({0, 0});
    placed(content);
  };
  LoadUITemplate(ResourcesDefine::mUIItemPath + name, mContentLoad.Newest(this, place), false);
}

void JuanzhouPanel::openCopyPanel(SceneObject* go) {
  PATCHABLE(this, go);
  if (EnterTab(kChapterCopies)) NinjaDelegaDataProvider::OpenView(UIPanelIDDefine::CopyPanel, true);
}

void JuanzhouPanel::openElitePanel(SceneObject* go) {
  PATCHABLE(this, go);
  if (!EnterTab(kEliteCopies)) return;
  // The content is kept from the first opening; closeAllSubPanel has just hidden it, so showing it
  // is enough.
  if (mElitePanelObj) return mElitePanelObj->SetActive(true);
  LoadContent("ElitePanelObj", [this](SceneObject* content) { mElitePanelObj = content; });
}

void JuanzhouPanel::MorePeopleCopyPanel(SceneObject* go) {
  PATCHABLE(this, go);
  if (!EnterTab(kTeamCopies)) return;
  // Unlike the elite content, an existing object isn't activated here but passed to the listeners
  // of the event, who get it at each opening.
  if (mMorePeopleCopyObj) return RaiseEvent("MorePeoplePanel", mMorePeopleCopyObj.Get());
  LoadContent("MorePeopleCopyObj", [this](SceneObject* content) {
    mMorePeopleCopyObj = content;
    RaiseEvent("MorePeoplePanel", content);
  });
}

void JuanzhouPanel::openTowerMainPanel(SceneObject* go) {
  PATCHABLE(this, go);
  if (EnterTab(kTower)) RaiseEvent("OpenTowerPanel");
}

void JuanzhouPanel::openGuildMissionPanel() {
  PATCHABLE(this);
  Activate(*mDetail, false);
  Activate(*mNoListBackground, false);
  OpenPanel(UIPanelIDDefine::GuildMissionPanel, mGuildMissionLocPoint.Get());
}

void JuanzhouPanel::OnClickTeamBtnEvent(SceneObject* go) {
  PATCHABLE(this, go);
  OpenPanel(UIPanelIDDefine::NinjaTrainTeamPanel);
}

void JuanzhouPanel::OnClickClose(SceneObject* go) {
  PATCHABLE(this, go);
}

void JuanzhouPanel::OnJuanZhouPanelClose(const Value& argument) {
  PATCHABLE(this, argument);
}

void JuanzhouPanel::OnNinjaTrainKillBoss(const Value& argument) {
  PATCHABLE(this, argument);
}

void JuanzhouPanel::ShowMessageBoxView(const Own<NinjaDelegaDataItem>& itemData) {
  PATCHABLE(this, itemData);
}

}  // namespace game
