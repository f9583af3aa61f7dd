/*
 * Fills and measures one quest row. onsetdata does the work in a fixed order: width, title, number
 * of lines, their texts, their places, and the height last, since each step measures what the one
 * before has set. ListsGoals decides between a line for each goal and a single line about the
 * quest's state, and the methods that count, write or place lines all go by it. Later calls, such
 * as a change of height or a click, work from the quest kept in currData.
 */
#include "features/quests/screens/QuestSCCellRenderer.h"

#include "app/events/RaiseEvent.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestData.h"
#include "features/quests/bounty/HiredKillerManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestTexts.h"
#include "features/quests/tables/LoopQuestData.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/lists/pooled/CustomListData.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

// kLeastRowHeight limits only SetCustomHeight. kTimeMargin is added at the bottom of a row even
// when no time is shown.
constexpr float kMainRowWidth = 270.6f, kRowWidth = 223, kLeastRowHeight = 47.4f, kTitleHeight = 24,
                kTimeMargin = 5;

Own<QuestDataItem> QuestOfRow(const CustomListData* data) {
  return data ? RowIn<QuestDataItem>(data->Data) : nullptr;
}

bool ListsGoals(const QuestDataItem& quest) {
  return quest.taskState != QUEST_STATUS_NONE && quest.taskState != QUEST_STATUS_CAN_SUBMIT &&
         quest.taskState != QUEST_STATUS_FAILED;
}

// An index, not a count: three goals give 2. Without goals it is 0, the line that is always there,
// and the test for an empty list keeps the subtraction from wrapping round.
size_t LastLineOf(const QuestDataItem& quest) {
  return ListsGoals(quest) && !quest.SubQuestList.empty() ? quest.SubQuestList.size() - 1 : 0;
}

// Positions fall as they go down: under a text at -24 that is 20 high, the next one lands at -44.
// The upper text must have its final content and place by then.
void PlaceBelow(Text& upper, float x, Text& text) {
  RectOf(text).SetAnchoredPosition({x, RectOf(upper).AnchoredPosition().y - upper.PreferredHeight()});
}

std::string Done(std::string_view text) {
  return LabelTexts::Colored("61ec32", text);
}

// An '@' anywhere in the message marks it as a list of conditions with texts, not as the key of
// one text.
bool HasConditionalHints(const QuestCriteriaItem* criterion) {
  return criterion && criterion->PromptMessage.find('@') != std::string::npos;
}

// With its line break. Of conditional hints the first that holds.
std::string HintOf(const QuestCriteriaItem& criterion) {
  if (criterion.PromptMessage.empty()) return "";
  if (!HasConditionalHints(&criterion))
    return "\n" + LabelTexts::Colored("82b7ff", TextData::GetQuestText(criterion.PromptMessage));
  std::string hints = criterion.PromptMessage;
  std::ranges::replace(hints, '[', '<');
  std::ranges::replace(hints, ']', '>');
  // Semicolons part the hints, and a comma parts a condition from its text. An entry that doesn't
  // split into exactly two is skipped, so a text may not contain a comma itself.
  for (const auto& parts : ReadDelimited<std::vector<std::vector<std::string>>>(hints, ";,")) {
    bool holds = false;
    int target = 0;
    if (parts.size() == 2) QuestManager::Instance->CalculateCondition(parts[0], holds, target);
    // The number that CalculateCondition worked out is filled into the text.
    if (holds) return "\n" + FilledQuestText(parts[1], {std::to_string(target)});
  }
  return "";
}

// Chapter and talk goals with a visible count show just their TrackInfo. Of the others, those with
// a desKey are filled from it and those without get the progress added, unless the count is
// hidden. The description comes as a function so that it is worked out only when the line needs
// it.
std::string GoalLine(const SubQuestDataItem& step, const QuestCriteriaItem& criterion,
                     const std::function<std::string()>& describe) {
  const bool hidesCount = criterion.CountHidden == 1;
  const bool isPlain = !hidesCount && (criterion.CriteriaType == QUEST_CRITERIA_TYPE_PASS_CHAPTER ||
                                       criterion.CriteriaType == QUEST_CRITERIA_TYPE_TALK);
  std::string line = TextData::GetQuestText(criterion.TrackInfo);
  if (!isPlain && !step.desKey.empty()) {
    line = FilledQuestText(criterion.TrackInfo, {describe()});
    // A filled line with a visible count takes the colour of finished goals whatever its state;
    // the remaining lines take it only once the step is completed.
    if (!hidesCount) return Done(line);
  } else if (!isPlain && !hidesCount) {
    line += ProgressText(step);
  }
  return step.subTaskState == QUEST_CRITERIA_STATUS_COMPLETED ? Done(line) : line;
}

}  // namespace

void QuestSCCellRenderer::Initialize() {
  PATCHABLE(this);
  CustomCellRenderer::Initialize();
  ShowRewardTag("");
  // The first line is the widget itself and the model for the copies that ProvideLines makes.
  textArr = std::vector{mConditionTex};
  // Read before anything resizes the text, as SetCustomHeight puts this width back.
  mTextWidth = RectOf(*mConditionTex).SizeDelta().x;
  mSetData = {this, &QuestSCCellRenderer::onsetdata};
  mSubscriptions.RoleProperty("FightingCapacity", {this, &QuestSCCellRenderer::OnFightingCapacityChanged});
  mSubscriptions.Click(*mIconlader, {this, &QuestSCCellRenderer::IconClickEvent});
}

void QuestSCCellRenderer::Release() {
  PATCHABLE(this);
  CustomCellRenderer::Release();
  mWidgets.Forget();
  // These lines are references into the row, like the widgets, so they go too; Initialize starts
  // the list again.
  textArr.Drop();
  mSetData = nullptr;
  mSubscriptions.Clear();
}

void QuestSCCellRenderer::onsetdata(const Own<CustomListData>& data) {
  PATCHABLE(this, data);
  const Own<QuestDataItem> quest = QuestOfRow(data.Get());
  // Data without a quest changes nothing: the row keeps its look and currData.
  if (!quest) return;
  currData = data;
  const bool isMain = FieldOr(QuestData::GetQuestItem(quest->taskId), &QuestItem::Type) == QUEST_TYPE_MAIN;
  GetSceneObject().SetName(isMain ? "main" : std::to_string(quest->taskId));
  ShowSafely(*mMainBgIma, isMain);
  ShowSafely(*mBGIma, !isMain);
  mSelf->SetSizeDelta({isMain ? kMainRowWidth : kRowWidth, mSelf->SizeDelta().y});  // lines may wrap at it

  std::string title = data->Name;
  // A loop quest shows its round in the title, such as (3/10) for the third step of ten.
  if (Own<LoopQuestDataItem> loop = LoopQuestData::GetLoopDataByQuestID(quest->taskId))
    title += fmt::format("({}/{})", loop->currStep, loop->totalStep);
  mTitleTex->SetContent(title);

  // A count of 0 hides every line; SetSubTaskInfo then turns the first on again for the text about
  // the state.
  ProvideLines(ListsGoals(*quest) ? quest->SubQuestList.size() : 0);
  SetSubTaskInfo(*data);
  ReArrange(*data);
  const float height = cellheight();
  mSelf->SetSizeDelta({mSelf->SizeDelta().x, height});
  RectOf(*mConditionTex).SetSizeDelta({RectOf(*mConditionTex).SizeDelta().x, height - kTitleHeight});
}

// Hides those beyond the count.
void QuestSCCellRenderer::ProvideLines(size_t count) {
  // Lines are added but not removed: a row that went from four goals to two keeps two hidden ones
  // for later use.
  const SceneObject& first = mConditionTex->GetSceneObject();
  while (textArr.size() < count) {
    SceneObject& line = SceneObject::Copy(first, mConditionTex->GetTransform().Parent());
    GameTools::ResetTransform(&line.GetTransform());
    textArr.push_back(line.Get<Text>());
  }
  for (size_t i = count; i < textArr.size(); ++i) textArr[i]->GetSceneObject().SetActive(false);
}

// Relies on onsetdata having found a quest, and on ProvideLines having made enough lines.
void QuestSCCellRenderer::SetSubTaskInfo(const CustomListData& data) {
  PATCHABLE(this, data);
  const Own<QuestDataItem> quest = QuestOfRow(&data);
  if (ListsGoals(*quest)) return ShowGoals(*quest);
  if (const QuestItem* row = QuestData::GetQuestItem(quest->taskId)) {
    mConditionTex->GetSceneObject().SetActive(true);
    // Goals are dealt with above, so past failed and not yet accepted only a quest ready to be
    // submitted is left, and it gets the colour of finished goals.
    mConditionTex->SetContent(quest->taskState == QUEST_STATUS_FAILED
                                  ? LabelTexts::Colored("fff9e6", TextData::GetText("QuestUI_15"))
                              : quest->taskState == QUEST_STATUS_NONE
                                  ? TextData::GetQuestText(row->UnAcceptInfo)
                                  : Done(TextData::GetQuestText(row->CompleteInfo)));
  }
  // The row may have shown another quest before, so the tag and the help button are cleared here.
  ShowRewardTag("");
  ShowHelp(nullptr, nullptr);
  SetSpecialAwardItem(quest->taskId);
}

void QuestSCCellRenderer::ShowGoals(const QuestDataItem& quest) {
  const QuestCriteriaItem* guided = nullptr;
  const HiredKillerDataInfo* bounty = nullptr;
  for (size_t i = 0; i < quest.SubQuestList.size(); ++i) {
    const SubQuestDataItem& step = *quest.SubQuestList[i];
    Text& line = *textArr.at(i);
    line.GetSceneObject().SetActive(true);
    const QuestCriteriaItem* criterion = step.Row();
    if (!criterion) {
      // A step without a table row shows its bare id, and gets no hint and no tag.
      line.SetContent(std::to_string(step.subTaskId));
      continue;
    }
    // The help button belongs to the first goal that names a panel; later ones don't replace it.
    if (!guided && !criterion->GuidePanel.empty()) guided = criterion;
    if (criterion->CriteriaType == QUEST_CRITERIA_TYPE_HIRED_KILLER) {
      bounty = quest.hiredKillerInfo.Get();
      line.SetContent(BountyLine(criterion->TrackInfo, bounty));
      // Without a target the data is asked for and the pass ends: later goals, the help button and
      // the award are not touched.
      if (!HasBountyTarget(bounty)) return HiredKillerManager::Instance->SendAskHiredInfo();
    } else {
      line.SetContent(GoalLine(step, *criterion, [&] { return DesKeySplit(step.desKey); }));
    }
    line.SetContent(line.Content() + HintOf(*criterion));
    // Called for each goal in turn, so the last goal with a table row decides: a picture on the
    // first of two is hidden again if the second has none.
    ShowRewardTag(criterion->DoubleRewardTagIconPath);
  }
  ShowHelp(guided, bounty);
  SetSpecialAwardItem(quest.taskState == QUEST_STATUS_REWARDED ? 0 : quest.taskId);
}

void QuestSCCellRenderer::ShowRewardTag(const std::string& picture) {
  mdoubleRewardImg->GetSceneObject().SetActive(!picture.empty());
  if (!picture.empty()) mdoubleRewardImg->SetImagePath("Textures/Item/" + picture);
}

std::string QuestSCCellRenderer::DesKeySplit(const std::string& data) const {
  PATCHABLE(this, data);
  return JoinedQuestTexts(data, 1);
}

// Works from the top down, since each line is placed by the position and the height of the one
// above. The time, shown from 1 on, hangs under the last line but keeps its own x.
void QuestSCCellRenderer::ReArrange(const CustomListData& data) {
  PATCHABLE(this, data);
  const Own<QuestDataItem> quest = QuestOfRow(&data);
  if (!quest) return;
  const float left = RectOf(*mConditionTex).AnchoredPosition().x;
  const size_t last = LastLineOf(*quest);
  for (size_t i = 0; i <= last; ++i)
    PlaceBelow(i == 0 ? *mTitleTex : *textArr.at(i - 1), left, *textArr.at(i));
  mTime->GetSceneObject().SetActive(data.Time >= 1);
  if (data.Time >= 1) PlaceBelow(*textArr.at(last), RectOf(*mTime).AnchoredPosition().x, *mTime);
}

// Valid only after ReArrange has placed the lines. A last line at -64 that is 20 high makes a row
// of 64 + 20 + 5 = 89, and a visible time adds its own height.
float QuestSCCellRenderer::cellheight() {
  PATCHABLE(this);
  const Own<QuestDataItem> quest = QuestOfRow(currData.Get());
  if (!quest) return 0;
  Text& last = *textArr.at(LastLineOf(*quest));
  return std::abs(RectOf(last).AnchoredPosition().y) + last.PreferredHeight() +
         (currData->Time >= 1 ? mTime->PreferredHeight() : 0) + kTimeMargin;
}

void QuestSCCellRenderer::SetCustomHeight(float height) {
  PATCHABLE(this, height);
  const float wanted = mSelf->SizeDelta().y - height;
  // Taking 30 from a row of 100 gives 70, and taking 80 gives 47.4 instead of 20. A negative
  // amount makes the row grow, but not past what its text needs.
  const float fitting = wanted < kLeastRowHeight ? kLeastRowHeight : std::min(wanted, cellheight());
  mSelf->SetSizeDelta({mSelf->SizeDelta().x, fitting});
  RectOf(*mConditionTex).SetSizeDelta({mTextWidth, fitting - kTitleHeight});
}

void QuestSCCellRenderer::OnClickItem(bool value) {
  PATCHABLE(this, value);
  const Own<QuestDataItem> quest = QuestOfRow(currData.Get());
  // Being deselected also arrives here, with false, and starts nothing; nor does a quest in any
  // state other than doing.
  if (value && quest && quest->taskState == QUEST_STATUS_DOING) QuestManager::Instance->ExcutTask(quest);
}

void QuestSCCellRenderer::OnFightingCapacityChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  const Own<QuestDataItem> quest = QuestOfRow(currData.Get());
  // Only conditional hints are worked out from the current state, so rows without one need no new
  // layout. Steps without a table row count as having none.
  if (quest && std::ranges::any_of(quest->SubQuestList,
                                   [](const auto& step) { return HasConditionalHints(step->Row()); }))
    RaiseEvent("QuestRowChanged", quest->taskId);  // the rows below move too
}

}  // namespace game
