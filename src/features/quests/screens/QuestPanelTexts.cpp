/*
 * Writes the title, the content and the description of the selected node. SetTaskInfo is the way
 * in: it stores the node, tells loop quests from plain ones by the node's Type, and takes the
 * texts from the table row in Conf. On the tab of held quests it goes on through SetTaskPanelInfo,
 * where the state of the quest picks the texts. The remaining methods build pieces of these texts,
 * such as places and joined step descriptions.
 */
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestData.h"
#include "features/quests/bounty/HiredKillerManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "features/quests/screens/QuestPanel.h"
#include "features/quests/screens/QuestTexts.h"
#include "features/quests/tables/LoopQuestData.h"
#include "ui/lists/pooled/TreeViewData.h"

namespace game {

void QuestPanel::SetTaskInfo(const Own<TreeViewData>& data) {
  PATCHABLE(this, data);
  // Stored before SelectedQuest is called, which takes no node and has to go by the state of the
  // panel.
  selTaskData = data;
  // Group nodes are made without Data, so choosing one leaves the texts of the last quest in
  // place.
  if (!data->Data) return;
  const Own<QuestDataItem> quest = SelectedQuest();
  if (data->Type == kLoopNode) {
    if (auto loop = RowIn<LoopQuestItem>(data->Conf)) {
      mTaskTitleTex->SetContent(TextData::GetText(loop->QuestPanelTitle));
      mTaskContentTex->SetContent(TextData::GetQuestText(loop->QuestPanelContent));
      mTaskDescTex->SetContent(TextData::GetText(loop->QuestPanelDesc));
    } else {
      cleanText();
    }
    SetQuestAwardContent(data->ID, 0);
  } else if (auto row = RowIn<QuestItem>(data->Conf); row && quest) {
    // A prefix set for the quest goes before the name of its type. Without one, a quest of type 2
    // is headed by the text of "QuestType_Branch" in square brackets, then its title.
    const std::string prefix = QuestData::GetQuestPanelPrefix(quest->taskId);
    mTaskTitleTex->SetContent(fmt::format("[{}]{}",
                                          TextData::GetText(prefix.empty() ? TypeKey(row->Type) : prefix),
                                          TextData::GetQuestText(row->Title)));
    if (tabIndex == kCanAcceptTab) {
      mTaskContentTex->SetContent(TextData::GetText(row->UnAcceptInfo) +
                                  getQuestSceneAndPosStr(row->AcceptAreaID, row->AcceptNpcPos));
      mTaskDescTex->SetContent(TextData::GetText(row->UnAcceptDetails));
    }
    if (tabIndex == kDoingTab) SetTaskPanelInfo(*quest);
    SetQuestAwardContent(row->ID, row->AwardID);
  } else {
    cleanText();
  }
  // Comes after all the branches, since each may change the description; the heading is hidden
  // when there is nothing under it.
  mTaskCTitleDi->GetSceneObject().SetActive(!mTaskDescTex->Content().empty());
}

// The order matters: CombineBottomDesc replaces the content when the quest can be submitted, so it
// has to come second. For a quest that is merely under way it writes the description and leaves
// the list of steps alone.
void QuestPanel::SetTaskPanelInfo(const QuestDataItem& questItem) {
  PATCHABLE(this, questItem);
  if (questItem.IsUnderWay()) CombineTrackInfo(questItem);
  CombineBottomDesc(questItem);
}

void QuestPanel::CombineTrackInfo(const QuestDataItem& questItem) {
  PATCHABLE(this, questItem);
  std::string text;
  // Runs over a copy of the list, so a change to the quest's own list doesn't upset the loop.
  // Steps whose subConf UpdateTaskList could not link are passed over.
  for (const Own<SubQuestDataItem>& step : SubQuestList(questItem.SubQuestList)) {
    const QuestCriteriaItem* criterion = step->subConf.Get();
    if (!criterion) continue;
    if (criterion->PanelDesc.empty() && criterion->CriteriaType == QUEST_CRITERIA_TYPE_HIRED_KILLER) {
      const HiredKillerDataInfo* target = QuestManager::Instance->mHiredKillerInfo.Get();
      text += BountyLine(criterion->TrackInfo, target);
      // With a target known, the bounty's line is complete and the next step follows. Without one,
      // the lines so far are shown, the bounty's data is asked for, and the later steps are left
      // out of this pass.
      if (HasBountyTarget(target)) continue;
      mTaskContentTex->SetContent(text);
      return HiredKillerManager::Instance->SendAskHiredInfo();
    }
    // The break goes before a line and only if there is text already, so two steps give two lines
    // with no empty one at either end.
    if (!text.empty()) text += '\n';
    // PanelDesc stands for the whole line. Only without it are the progress and the place added to
    // TrackInfo, and a CountHidden of 1 drops the progress.
    text += !criterion->PanelDesc.empty() ? TextData::GetQuestText(criterion->PanelDesc)
                                          : TextData::GetQuestText(criterion->TrackInfo) +
                                                (criterion->CountHidden == 1 ? "" : ProgressText(*step)) +
                                                getCriteriaSceneAndPosStr(*criterion);
  }
  mTaskContentTex->SetContent(text);
}

void QuestPanel::CombineBottomDesc(const QuestDataItem& questItem) {
  PATCHABLE(this, questItem);
  const QuestItem* row = QuestData::GetQuestItem(questItem.taskId);
  if (!row) return;
  if (questItem.taskState == QUEST_STATUS_CAN_SUBMIT) {
    mTaskContentTex->SetContent(TextData::GetQuestText(row->CompleteInfo) +
                                getQuestSceneAndPosStr(row->SubmitAreaID, row->SubmitNpcPos));
    mTaskDescTex->SetContent(FilledQuestText(row->CompleteDetails, {GetKillLordContent(questItem)}));
  } else if (questItem.IsUnderWay()) {
    // A single step may bring its own description. With two or more steps, or an empty
    // TaskBottomDesc, the quest's UnCompleteDetails is used and filled from the steps.
    const QuestCriteriaItem* only = questItem.SubQuestList.size() == 1 ? questItem.FirstCriterion() : nullptr;
    mTaskDescTex->SetContent(only && !only->TaskBottomDesc.empty()
                                 ? TextData::GetQuestText(only->TaskBottomDesc)
                                 : FilledQuestText(row->UnCompleteDetails, {GetKillLordContent(questItem)}));
  } else if (questItem.taskState == QUEST_STATUS_FAILED) {  // or the texts of the quest before would stay
    mTaskContentTex->SetContent(TextData::GetText("UI_Quest_Failed"));
    mTaskDescTex->SetContent("");
  }
}

std::string QuestPanel::GetKillLordContent(const QuestDataItem& questItem) const {
  PATCHABLE(this, questItem);
  std::string text;
  for (const Own<SubQuestDataItem>& step : SubQuestList(questItem.SubQuestList))
    if (!step->desKey.empty()) text += DesKeySplit(step->desKey);
  return text;
}

std::string QuestPanel::DesKeySplit(const std::string& desKey) const {
  PATCHABLE(this, desKey);
  return JoinedQuestTexts(desKey, 0);
}

// Fills the pattern in a fixed order: scene name, x, z. The height is left out, so a position of
// (12.5, 3, 40.5) shows 12.5 and 40.5. A scene without a name key still gives its coordinates,
// with the name empty.
std::string QuestPanel::getQuestSceneAndPosStr(int sceneId, const Vector3& pos) const {
  PATCHABLE(this, sceneId, pos);
  if (sceneId < 1) return "";
  const std::optional<std::string> name = SceneNameKey(sceneId);
  return FillPattern(TextData::GetText("UI_Questmap_01"),
                     ValueList{name ? TextData::GetCharacterText(*name) : "",
                               FormatNumber(pos.x, {.decimals = 1}), FormatNumber(pos.z, {.decimals = 1})});
}

// The position of the target NPC wins over the plain one. The strings are tested because a vector
// has no empty value that could say that none was given.
std::string QuestPanel::getCriteriaSceneAndPosStr(const QuestCriteriaItem& criteriaConf) const {
  PATCHABLE(this, criteriaConf);
  if (!criteriaConf.TargetNpcPosStr.empty())
    return getQuestSceneAndPosStr(criteriaConf.SceneID, criteriaConf.TargetNpcPos);
  return criteriaConf.PositionStr.empty()
             ? ""
             : getQuestSceneAndPosStr(criteriaConf.SceneID, criteriaConf.Position);
}

void QuestPanel::cleanText() {
  PATCHABLE(this);
  for (const Ref<Text>& text : {mTaskTitleTex, mTaskContentTex, mTaskDescTex}) text->SetContent("");
}

}  // namespace game
