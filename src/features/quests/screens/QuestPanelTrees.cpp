/*
 * Turns quest lists into trees of three levels: a root, a group for each type, and a node for each
 * quest. Both refreshes take the same path: fetch, build the nodes with a default choice, bring
 * back the kept selection, write the details, and hand the root to the widget last. A node carries
 * the quest in Data and its table row in Conf, which the click handlers and the texts read later.
 * Red dots are set while the nodes are built and brought up to date on the cells by
 * RefreshRedPoint.
 */
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "features/quests/QuestComparer.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestPanel.h"
#include "features/quests/tables/LoopQuestData.h"
#include "ui/lists/pooled/TreeView.h"
#include "ui/lists/pooled/TreeViewCellRenderer.h"
#include "ui/lists/pooled/TreeViewData.h"
#include "units/shared/Surroundings.h"
#include "world/loading/SceneMode.h"

namespace game {

namespace {

// The local pointer ends with the call, so the reference holds only as long as the parent keeps
// the node.
TreeViewData& AddNode(TreeViewData& parent, int id, std::string name, const Value& data = {},
                      const Value& conf = {}) {
  auto node = Make<TreeViewData>();
  node->ID = id;
  node->Name = std::move(name);
  node->Data = data;
  node->Conf = conf;
  parent.AddChild(node);
  return *node;
}

// A group is made when its first quest turns up, so types without quests have no heading.
TreeViewData& GroupOf(TreeViewData& root, int id, const std::string& nameKey) {
  TreeViewData* group = root.GetChildByID(id);
  return group ? *group : AddNode(root, id, TextData::GetText(nameKey));
}

// The test for children is needed: UpdateLoopTaskList makes its group before it knows whether the
// loop quest has a table row.
TreeViewData* FirstOfGroup(const TreeViewData& root, int id) {
  const TreeViewData* group = root.GetChildByID(id);
  return group && group->HasChildren() ? group->GetChildByIndex(0) : nullptr;
}

// Comes last in a refresh, when DefaultSelect and RedPoint are already set on the nodes that it
// shows.
void ShowTree(TreeView& tree, const Own<TreeViewData>& root) {
  tree.SetData(root);
  tree.GenerateTreeView();
  tree.ExpandingAllFather();
  tree.RefreshTreeView();
}

// Sets the flag in the data along with the visible dot, so that the two agree; a cell without data
// or without a dot is allowed.
void ShowRedDot(TreeViewCellRenderer& cell, bool shown) {
  if (cell.Data()) cell.Data()->RedPoint = shown;
  if (Ref<SceneObject> dot = cell.GetChild<SceneObject>("RedPoint")) dot->SetActive(shown);
}

}  // namespace

void QuestPanel::RefreshCurrTaskList() {
  PATCHABLE(this);
  taskArr.clear();
  subTaskArr.clear();
  QuestData::GetServerData(taskArr, subTaskArr);
  // Filtered before the tree is built, so these quests neither get a group nor count when the list
  // is tested for being empty.
  std::erase_if(taskArr, [](const auto& quest) {
    return QuestData::GetQuestType(quest->taskId) == QUEST_TYPE_APPRENTICE;
  });
  auto root = Make<TreeViewData>();
  UpdateTaskList(*root, taskArr);
  SelectAgain(*root);
  if (selTaskData) {
    // Passes a copy of the pointer: SetTaskInfo assigns selTaskData while it still reads its
    // argument through a reference.
    OnClickItem(Own(selTaskData));
  } else if (taskArr.empty()) {
    SetNoTaskInfo(true);
  }
  ShowTree(*mContentTre, root);
}

void QuestPanel::RefreshCanTaskList() {
  PATCHABLE(this);
  auto root = Make<TreeViewData>();
  canTaskArr = QuestData::GetCanAcceptTaskList();
  UpdateTaskList(*root, canTaskArr);
  LoopQuestData::Groups loops;
  LoopQuestData::CanAcceptLoopQuest(loops);
  // Decides anew on the notice that UpdateTaskList has just set: with no plain offers but one loop
  // quest, the first call shows it and this one hides it again.
  UpdateLoopTaskList(*root, loops);
  SelectAgain(*root);
  if (selTaskData) {
    OnClickItem(Own(selTaskData));
  } else if (loops.empty()) {
    SetNoTaskInfo(true);
  }
  ShowTree(*mcContentTre, root);
}

void QuestPanel::UpdateTaskList(TreeViewData& root, QuestList& quests) {
  PATCHABLE(this, root, quests);
  selTaskData = nullptr;
  if (quests.empty()) cleanText();
  SetNoTaskInfo(quests.empty());
  QuestComparer::Sort(quests);
  const bool inCopy = IsOneOf(SceneModeNow(), {SceneMode::ChapterScene, SceneMode::CloneScene});
  for (const Own<QuestDataItem>& quest : QuestList(quests)) {
    QuestItem* row = QuestData::GetQuestItem(quest->taskId);
    if (!row) continue;
    // CombineTrackInfo reads subConf and skips a step without it, so the steps would be missing
    // from the details if they were not linked here.
    for (const Own<SubQuestDataItem>& step : quest->SubQuestList) step->subConf = ShareOwnership(step->Row());
    TreeViewData& group = GroupOf(root, row->Type, TypeKey(row->Type));
    // The node gets the type as its ID, the same as its group; the quest itself is found through
    // Data.
    TreeViewData& node = AddNode(group, row->Type, TextData::GetQuestText(row->Title), ToValue(quest), row);
    // Inside a copy its quest goes before the usual default. Should there be several, the last one
    // stays selected, as each Preselect takes over from the one before.
    if (inCopy && row->Type == QUEST_TYPE_CLONE) Preselect(&node);
    if (QuestManager::Instance->CheckCanAccept(quest.Get())) group.RedPoint = node.RedPoint = true;
  }
  if (selTaskData || quests.empty()) return;
  // The default is the first node in the group of the quest that was sorted to the front: with
  // types 2, 1, 2 that is the first node of group 2. A type below 1 selects nothing.
  if (int type = QuestData::GetQuestType(quests[0]->taskId); type >= 1) Preselect(FirstOfGroup(root, type));
}

void QuestPanel::UpdateLoopTaskList(TreeViewData& root,
                                    const std::vector<Own<LoopQuestDataItem>>& canLoopArr) {
  PATCHABLE(this, root, canLoopArr);
  const bool nothing = canLoopArr.empty() && canTaskArr.empty();
  if (nothing) cleanText();
  SetNoTaskInfo(nothing);
  for (const Own<LoopQuestDataItem>& loop : canLoopArr) {
    TreeViewData& group = GroupOf(root, kLoopNode, "UI_QuestPanel_01");
    // The Type tells SetTaskInfo to read Conf as a LoopQuestItem instead of a QuestItem.
    if (LoopQuestItem* row = LoopQuestData::GetLoopQuestItem(loop->loopQuestId))
      AddNode(group, int(row->ID), TextData::GetQuestText(row->Name), ToValue(loop), row).Type = kLoopNode;
  }
  // A plain offer that is already selected keeps its place; loop quests supply the default only
  // when there is none.
  if (!canLoopArr.empty() && !selTaskData && LoopQuestData::GetLoopQuestItem(canLoopArr[0]->loopQuestId))
    Preselect(FirstOfGroup(root, kLoopNode));
}

void QuestPanel::Preselect(TreeViewData* node) {
  if (!node) return;
  // Takes the mark off the earlier choice, so that of the nodes chosen here only one has
  // DefaultSelect.
  if (selTaskData) selTaskData->DefaultSelect = false;
  node->DefaultSelect = true;
  selTaskData = ShareOwnership(node);
}

void QuestPanel::SelectAgain(const TreeViewData& root) {
  const Value kept = std::exchange(mKeptSelection, {});
  if (!kept) return;
  for (const Own<TreeViewData>& group : root.Children)
    for (const Own<TreeViewData>& node : group->Children)
      if (node->Conf == kept) return Preselect(node.Get());
}

// Numbers without a name, such as 0 or one past the end of the list, fall back to
// "QuestType_Other".
std::string QuestPanel::TypeKey(int questType) const {
  return questType >= 1 && size_t(questType) <= QuestType.size() ? QuestType[questType - 1]
                                                                 : "QuestType_Other";
}

void QuestPanel::OnClickItem(const Own<TreeViewData>& data) {
  PATCHABLE(this, data);
  if (tabIndex == kDoingTab || tabIndex == kCanAcceptTab)
    ShowButtons(tabIndex == kDoingTab, tabIndex == kCanAcceptTab);
  SetTaskInfo(data);
}

void QuestPanel::OnClickCanItem(const Own<TreeViewData>& data) {
  PATCHABLE(this, data);
  // Data holds a LoopQuestDataItem or a QuestDataItem, depending on which method built the node,
  // hence the two tries. A loop quest is reported by its questId, not by the loopQuestId that
  // finds its table row.
  if (auto loop = RowIn<LoopQuestDataItem>(data->Data)) QuestDataProvider::SendRemoveRedPoint(loop->questId);
  if (auto quest = RowIn<QuestDataItem>(data->Data)) QuestDataProvider::SendRemoveRedPoint(quest->taskId);
  SetTaskInfo(data);
}

void QuestPanel::RefreshRedPoint() {
  PATCHABLE(this);
  QuestManager& quests = *QuestManager::Instance;
  // Asks for the offers afresh instead of reading canTaskArr, so the tab's dot doesn't depend on
  // the tree having been built.
  mTaskCanAcceptRedPoint->GetSceneObject().SetActive(
      quests.CheckCanAccept(QuestData::GetCanAcceptTaskList()));
  for (const Ref<TreeViewCellRenderer>& group : std::vector(mcContentTre->Renderers())) {
    if (!group || group->GetChildCount() == 0) continue;
    bool any = false;
    for (int i = 0; i < group->GetChildCount(); ++i) {
      TreeViewCellRenderer* cell = group->GetChildrenByIndex(i);
      if (!cell) continue;
      const Own<QuestDataItem> quest = cell->Data() ? RowIn<QuestDataItem>(cell->Data()->Data) : nullptr;
      const bool isNew = quest && quests.CheckCanAccept(quest.Get());
      ShowRedDot(*cell, isNew);
      any = any || isNew;
    }
    // Follows the children, because a group is marked as soon as one of its quests is.
    ShowRedDot(*group, any);
  }
}

}  // namespace game
