/*
 * Keeps what NPCs show in step with the role's quests: flags for accepting, submitting and
 * talking, and speech bubbles for steps under way. CheckQuestFlag handles one quest at a time and
 * works on TaskNpcManager, as does AddLoopQuestFlag for loop quests on offer. CheckQuestBubble
 * rebuilds mQuestbubbleList and updates the NPCs from it; ShowBubbleOf reads the same list for a
 * single NPC. CheckCanAccept tells whether a quest, or one in a list, is waiting to be accepted.
 */
#include "config/texts/TextData.h"
#include "features/quests/QuestData.h"
#include "features/quests/TaskNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/tables/LoopQuestData.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

static constexpr float kUntilHidden = -1;

void QuestManager::CheckQuestFlag(const QuestDataItem* data, bool isDelete) {
  PATCHABLE(this, data, isDelete);
  const QuestItem* row = data ? QuestData::GetQuestItem(data->taskId) : nullptr;
  if (!row) return;
  TaskNpcManager& flags = *TaskNpcManager::Instance;
  // Whatever counts as under way is treated as one state, so the comparisons below needn't know
  // its variants.
  const int state = data->IsUnderWay() ? QUEST_STATUS_DOING : data->taskState;
  if (isDelete) {
    if (state == QUEST_STATUS_NONE) flags.RemoveNpc(row->AcceptNpc);
    // A quest under way that has no steps leaves the submit NPC's flag in place; in any other
    // state it is removed.
    if (state != QUEST_STATUS_DOING || !data->SubQuestList.empty()) flags.RemoveNpc(row->SubmitNpc);
    return;
  }

  if (state == QUEST_STATUS_NONE)
    flags.AddNpc(row->AcceptNpc, row->Type, state, row->AcceptAreaID, row->AcceptNpcPos);
  if (state == QUEST_STATUS_DOING || state == QUEST_STATUS_CAN_SUBMIT)
    flags.AddNpc(row->SubmitNpc, row->Type, state, row->SubmitAreaID, row->SubmitNpcPos);
  if (state != QUEST_STATUS_DOING) return;
  // NextUnderWay moves place on past the step it returns, which is what ends the loop. The NPC to
  // talk to gets the flag of a quest ready to submit, though the quest itself is still under way.
  for (size_t place = 0; const QuestCriteriaItem* criterion = data->NextUnderWay(place);)
    if (criterion->CriteriaType == QUEST_CRITERIA_TYPE_TALK)
      flags.AddNpc(criterion->TargetNpc, row->Type, QUEST_STATUS_CAN_SUBMIT, criterion->SceneID,
                   criterion->TargetNpcPos);
}

void QuestManager::AddLoopQuestFlag() {
  PATCHABLE(this);
  LoopQuestData::Groups offers;
  LoopQuestData::CanAcceptLoopQuest(offers);
  // Offers without a row in the group table are passed over. The flag carries no area or position,
  // just the NPC.
  for (const Own<LoopQuestDataItem>& offer : offers)
    if (const LoopQuestItem* group = LoopQuestData::GetLoopQuestItem(offer->loopQuestId))
      TaskNpcManager::Instance->AddNpc(group->ShowFlagNpcId, QUEST_TYPE_NONE, QUEST_STATUS_NONE, 0,
                                       Vector3(0));
}

void QuestManager::CheckQuestBubble(const QuestList& questList, const SubQuestList& subQuestList) {
  PATCHABLE(this, questList, subQuestList);
  // Takes the old list and leaves the member empty for the new entries, so the two can be
  // compared: with NPCs 1 and 2 before and 2 and 3 now, 1 is hidden and 2 and 3 are shown.
  const std::vector<QuestBubbleInfo> before = std::exchange(mQuestbubbleList, {});
  for (const Own<SubQuestDataItem>& step : subQuestList)
    if (const QuestCriteriaItem* criterion = step->RowUnderWay())
      for (const std::string& entry : criterion->DoingBubble())
        if (auto bubble = QuestBubbleInfo::Parse(entry)) mQuestbubbleList.push_back(*bubble);
  for (const QuestBubbleInfo& bubble : before)
    if (std::ranges::find(mQuestbubbleList, bubble.npc, &QuestBubbleInfo::npc) == mQuestbubbleList.end())
      UnitObjectManager::Instance->HideNpcBubbel(bubble.npc);
  // Goes over a copy, so the loop holds even if showing a bubble leads back to a rebuild of the
  // list.
  for (const QuestBubbleInfo& bubble : std::vector(mQuestbubbleList))
    UnitObjectManager::Instance->ShowAndHideNpcBubble(bubble.npc, bubble.bubble);
}

void QuestManager::RefreshBubbles() {
  QuestList quests;
  SubQuestList steps;
  QuestData::GetServerData(quests, steps);
  CheckQuestBubble(quests, steps);
}

// If several steps give the same NPC a bubble, the first in the list is shown; an NPC without one
// is left as it is.
void QuestManager::ShowBubbleOf(IUnitObject& npc) const {
  auto bubble = std::ranges::find(mQuestbubbleList, npc.ConfigId(), &QuestBubbleInfo::npc);
  if (bubble != mQuestbubbleList.end())
    npc.ShowSpeakUI(true, TextData::GetQuestText(bubble->bubble), kUntilHidden);
}

bool QuestManager::CheckCanAccept(const QuestList& questList) {
  PATCHABLE(this, questList);
  return std::ranges::any_of(questList, [this](const auto& quest) { return CheckCanAccept(quest.Get()); });
}

bool QuestManager::CheckCanAccept(const QuestDataItem* data) {
  PATCHABLE(this, data);
  const QuestItem* row = data ? QuestData::GetQuestItem(data->taskId) : nullptr;
  // A quest with CanAcceptShowInLeft 1 or with its red point ignored doesn't count, even though it
  // could be accepted. Null or a missing row gives false.
  return row && data->taskState == QUEST_STATUS_NONE && row->CanAcceptShowInLeft != 1 &&
         !QuestData::IsIgnoreRedPoint(data->taskId);
}

}  // namespace game
