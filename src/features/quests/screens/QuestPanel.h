/*
 * Declares a view with two tabs that share one details area. Each tab has its own tree: quests
 * from the server data go to mContentTre, offers to mcContentTre. A refresh fetches a list, builds
 * its nodes, settles selTaskData and has SetTaskInfo write the texts of that node. tabIndex
 * decides which texts and buttons a node gets, so it has to be right before a node is shown. The
 * lists, the selection and the tab are shared by the members in all the source files of the class.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "features/quests/QuestDataItem.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class RawImage;
class ScrollRect;
class Text;
class Toggle;
}  // namespace engine

namespace game {

class LoopQuestDataItem;
class PrefabsCollector;
class QuestAwardItem;
class QuestAwardRender;
class SmartGridEx;
class TreeView;
class TreeViewData;

// The quest log: a tree of the role's quests, another of those that it may accept, and what the selected one
// is about. Its script passes on the notices of the quest records.
class QuestPanel : public IView {
 public:
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnUpdate() override;
  void OnDestroy() override;

  void recordaddrow(const std::string& strRecordName, int nRow, int nRows);
  void recordremoverow(const std::string& strRecordName, int nRow);
  void recordgrid(const std::string& strRecordName, int nCount);
  void recordsinglegrid(const std::string& strRecordName, int nRow, int nCol);

 private:
  OPEN_TO_SCRIPTS;

  using Awards = std::vector<Own<QuestAwardItem>>;
  static constexpr int kDoingTab = 1, kCanAcceptTab = 2;
  // Names of quest types start at 1, so -1 can't meet a type that has a name of its own.
  static constexpr int kLoopNode = -1;  // the type of a loop quest's node, and the id of their group

  // ---- Tabs, buttons and awards (QuestPanel.cpp)
  void GetUIComponent();
  void AddEventListener();
  void RemoveEventListener();
  void onTabSelectTabIndex(int index);
  void onClickDoingBtn(SceneObject* go);
  void onClickCanAcceptBtn(SceneObject* go);
  void onValueChange(bool val);
  void onClickAcceptButtonHandler();  // shows the role's quests
  void onClickCanAcceptButtonHandler();
  void UpdateByTabIndex();
  void SetScrollViewStatus(bool value);  // true: of the offers
  void SetNoTaskInfo(bool val);
  void SetNoTaskText();
  void onClickCloseButtonHandler(SceneObject* go);
  void onClickGiveUpButtonHandler(SceneObject* go);
  void onClickDoTaskButtonHandler(SceneObject* go);
  void onClickAcceptTaskButtonHandler(SceneObject* go);
  void LoadComplate(const Own<Object>& o, const Value& obj);
  void SetQuestAwardItem(const Nullable<Awards>& awardData);
  void SetQuestAwardContent(int64_t questId, int awardId);
  HIDDEN void SwitchTo(bool offers);
  HIDDEN void ShowList(bool offers);
  HIDDEN void ShowButtons(bool forHeld, bool forOffer);
  HIDDEN void CarryOut(const Own<QuestDataItem>& quest);
  HIDDEN Own<QuestDataItem> SelectedQuest() const;

  // ---- The trees (QuestPanelTrees.cpp)
  void RefreshCurrTaskList();
  void RefreshCanTaskList();
  // Takes the list by reference because it sorts it in place; the order left behind also decides
  // which quest is preselected. Clears selTaskData first, so it has to run before
  // UpdateLoopTaskList and SelectAgain.
  void UpdateTaskList(TreeViewData& root, QuestList& quests);
  // Adds to the root that UpdateTaskList has filled and reads canTaskArr, which must already hold
  // the offers of the same refresh.
  void UpdateLoopTaskList(TreeViewData& root, const std::vector<Own<LoopQuestDataItem>>& canLoopArr);
  void OnClickItem(const Own<TreeViewData>& data);
  void OnClickCanItem(const Own<TreeViewData>& data);
  void RefreshRedPoint();
  // Accepts null and then keeps the selection as it is, so the result of a failed search can be
  // passed straight in.
  HIDDEN void Preselect(TreeViewData* node);
  // Leaves the default choice standing when nothing was kept or the kept quest is no longer in the
  // tree.
  HIDDEN void SelectAgain(const TreeViewData& root);
  HIDDEN std::string TypeKey(int questType) const;

  // ---- The texts (QuestPanelTexts.cpp)
  void SetTaskInfo(const Own<TreeViewData>& data);
  void SetTaskPanelInfo(const QuestDataItem& questItem);
  void CombineTrackInfo(const QuestDataItem& questItem);
  void CombineBottomDesc(const QuestDataItem& questItem);
  // Joins the texts of all steps that have a desKey; the result is the one value filled into the
  // details text of the quest.
  std::string GetKillLordContent(const QuestDataItem& questItem) const;
  std::string DesKeySplit(const std::string& desKey) const;
  // Gives an empty string for a scene id below 1, so callers can append the result without a test.
  std::string getQuestSceneAndPosStr(int sceneId, const Vector3& pos) const;
  std::string getCriteriaSceneAndPosStr(const QuestCriteriaItem& criteriaConf) const;
  void cleanText();

  Ref<PrefabsCollector> WIDGET(mPrefabsCollector, "", Widgets::kOptional);
  Ref<Text> WIDGET(mTitleTex, "content/CC/Title");
  Ref<Image> WIDGET(mCloseIma, "content/CC/Close");
  Ref<Image> WIDGET(mGiveUpIma, "content/CC/GiveUp");
  Ref<Text> WIDGET(mGiveUpTextTex, "content/CC/GiveUp/GiveUpText");
  Ref<Image> WIDGET(mDoTaskIma, "content/CC/DoTask");
  Ref<Text> WIDGET(mDoTaskTextTex, "content/CC/DoTask/DoTaskText");
  Ref<Image> WIDGET(mAcceptTaskIma, "content/CC/AcceptTask");
  Ref<Text> WIDGET(mAcceptTextTex, "content/CC/AcceptTask/AcceptText");
  Ref<Text> WIDGET(mTaskTitleTex, "content/CC/TaskTitle");
  Ref<Text> WIDGET(mTaskContentTex, "content/CC/TaskContent");
  Ref<Image> WIDGET(mImage, "content/CC/_Image");  // the frame of the details
  Ref<Image> WIDGET(mTaskCTitleDi, "content/CC/_Image/TitleDi");
  Ref<Text> WIDGET(mTaskCTitleTex, "content/CC/_Image/TitleDi/TaskCTitle");
  Ref<Text> WIDGET(mTaskDescTex, "content/CC/TaskDesc");
  Ref<ScrollRect> WIDGET(mScrollViewScr, "content/CC/ScrollView");
  // Same path as mScrollViewScr: one object, held once for its scrolling and once for its picture.
  Ref<Image> WIDGET(mScrollViewIma, "content/CC/ScrollView");
  Ref<Image> WIDGET(mViewportIma, "content/CC/ScrollView/Viewport");
  Ref<TreeView> WIDGET(mContentTre, "content/CC/ScrollView/Viewport/Content");
  Ref<ScrollRect> WIDGET(mCanScrollViewScr, "content/CC/CanScrollView");
  Ref<Image> WIDGET(mCanScrollViewIma, "content/CC/CanScrollView");
  Ref<Image> WIDGET(mcViewportIma, "content/CC/CanScrollView/cViewport");
  Ref<TreeView> WIDGET(mcContentTre, "content/CC/CanScrollView/cViewport/cContent");
  Ref<RawImage> WIDGET(mNoTaskInfo, "content/CC/NoTaskInfo");
  Ref<Text> WIDGET(mNoTaskInfoTex, "content/CC/NoTaskInfo/NoTaskTextBg/NoTaskText");
  Ref<Toggle> WIDGET(mShowCanAcceptTog, "content/CC/ShowCanAccept");
  Ref<Image> WIDGET(mBackgroundIma, "content/CC/ShowCanAccept/Background");
  Ref<Image> WIDGET(mCheckmarkIma, "content/CC/ShowCanAccept/Background/Checkmark");
  Ref<Text> WIDGET(mCanAcceptLabTex, "content/CC/ShowCanAccept/CanAcceptLab");
  Ref<Image> WIDGET(mTipsIma, "content/CC/Tips");
  Ref<Image> WIDGET(mLineImg, "content/CC/Line");
  Ref<Image> WIDGET(mDi, "content/CC/di");
  Ref<RectTransform> WIDGET(mTabGroup, "content/CC/TabGroup");
  Ref<Image> WIDGET(mTabDoing, "content/CC/TabGroup/TabDoing/Btn");
  Ref<Image> WIDGET(mTabDoingDi, "content/CC/TabGroup/TabDoing/di");
  Ref<Image> WIDGET(mTabCanAccept, "content/CC/TabGroup/TabCanAccept/Btn");
  Ref<Image> WIDGET(mTabCanAcceptDi, "content/CC/TabGroup/TabCanAccept/di");
  // Lit by RefreshRedPoint from the current offers, apart from the dots within the tree.
  Ref<Image> WIDGET(mTaskCanAcceptRedPoint, "content/CC/TabGroup/TabCanAccept/RedPoint");
  Ref<RectTransform> WIDGET(mAwardObj, "content/CC/Award");
  Ref<SmartGridEx> WIDGET(mAwardGrid, "content/CC/Award/AwardList/Viewport/Content");

  // Replaced at each refresh of their own tree, then put into display order by UpdateTaskList.
  Nullable<QuestList> taskArr, canTaskArr;
  Nullable<SubQuestList> subTaskArr;
  int tabIndex = -1;
  // The node whose details are shown, or null. Each rebuild makes new nodes, so a node from before
  // it no longer belongs to the tree on screen.
  Own<TreeViewData> selTaskData;
  // Compared with the Conf of the new nodes, because the table's row outlives a rebuild and a node
  // doesn't. SelectAgain empties it on reading, so it serves a single rebuild.
  HIDDEN Value mKeptSelection;  // the table's row of the selected quest, while the lists are built anew
  Nullable<std::vector<Own<QuestAwardRender>>> mQuestAwardList;  // absent until their template has come,
  Nullable<Awards> mAwardData;                                   // for which these wait
  // TypeKey looks up type n at index n - 1: type 4 reads index 3, "QuestType_Daily". The order
  // therefore has to follow the type numbers, and a new name belongs at the end.
  std::vector<std::string> QuestType = {
      // the names of the types, from 1 on
      "QuestType_Main",       "QuestType_Branch",   "QuestType_CloneScene", "QuestType_Daily",
      "QuestType_Weekly",     "QuestType_Guide",    "QuestType_Guild",      "QuestType_FiveCricles",
      "QuestType_Teacher",    "QuestType_Treasure", "QuestType_Love",       "QuestType_Book",
      "QuestType_HiredKiller"};
  float mUpdateTime = 0;  // since the bounty's lines were written
};

}  // namespace game
