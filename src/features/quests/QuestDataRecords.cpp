/*
 * Builds fresh quest and criterion objects from the role's records, and derives title prefixes and
 * NPC visibility from the same records. Three helpers each turn one row into an object, and the
 * public getters differ mainly in how they choose the row, by number or by ID. Quests and criteria
 * lie in separate records, joined by the quest ID that each criterion row carries. The NPC checks
 * skip these objects and read the records directly, looking up config rows by ID.
 */
#include "engine/core/Lists.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "session/role/RoleRecord.h"

namespace game {

namespace {

// The column with the owning quest's ID. CriterionAt and QuestAt both read it, so they have to
// agree.
constexpr int kQuestOfCriterion = 4;

Own<SubQuestDataItem> CriterionAt(const RoleRecord& criteria, int row) {
  // Callers pass the result of RowOf unchecked, so this test is what turns an unknown ID into
  // null.
  if (!criteria.HasRow(row)) return nullptr;
  auto step = Make<SubQuestDataItem>();
  step->subTaskId = criteria.Int64(row, 0);
  step->subTaskState = criteria.Byte(row, 1);
  step->subTaskProgress = criteria.Word(row, 2);
  step->subTaskTotalPro = criteria.Word(row, 3);
  step->subTaskSuperID = criteria.Int64(row, kQuestOfCriterion);
  step->subTaskTeamState = criteria.Int(row, 5);
  step->desKey = criteria.String(row, 6);
  return step;
}

Own<QuestDataItem> QuestAt(const RoleRecord& quests, int row) {
  if (!quests.HasRow(row)) return nullptr;
  auto quest = Make<QuestDataItem>();
  quest->taskId = quests.Int64(row, 0);
  quest->taskState = quests.Byte(row, 1);
  quest->taskFlag = quests.Byte(row, 2);
  quest->subTaskId = quests.Int64(row, 3);
  quest->nextTalkTaskId = quests.Int64(row, 4);
  quest->loopQuestId = quests.Int64(row, 5);
  quest->sceneId = quests.Int(row, 6);
  quest->x = quests.Float(row, 7);
  quest->y = quests.Float(row, 8);
  quest->z = quests.Float(row, 9);
  quest->row = row;
  // The criteria aren't grouped by quest, so the whole record is scanned for each quest. Reading
  // all quests thus costs quests times criteria: 20 quests and 30 criteria make 600 comparisons.
  RoleRecord criteria(QuestRecords::kCriteria);
  for (int i = 0, count = criteria.Rows(); i < count; ++i)
    if (criteria.Int64(i, kQuestOfCriterion) == quest->taskId)
      quest->SubQuestList.push_back(CriterionAt(criteria, i));
  return quest;
}

Own<QuestDataItem> OfferAt(const RoleRecord& offers, int row) {
  if (!offers.HasRow(row)) return nullptr;
  // An offer carries just its two IDs. The state stays QUEST_STATUS_NONE, which is what makes
  // QuestDataProvider::GetNpcUnitPos lead to the accepting NPC, and there are no criteria.
  auto quest = Make<QuestDataItem>();
  quest->taskId = offers.Int64(row, 0);
  quest->loopQuestId = offers.Int64(row, 1);
  return quest;
}

// The current criterion's prefix, or else the quest's own.
std::string PrefixOf(const QuestDataItem* quest, std::string QuestCriteriaItem::*ofCriterion,
                     std::string QuestItem::*ofQuest) {
  const QuestItem* row = quest ? QuestData::GetQuestItem(quest->taskId) : nullptr;
  if (!row) return "";
  // When the criteria run in steps, the record names the current one. Otherwise the first in the
  // list stands for the quest, and 0 remains if the list is empty.
  int64_t current = row->Step ? quest->subTaskId : 0;
  if (!row->Step && !quest->SubQuestList.empty()) current = quest->SubQuestList[0]->subTaskId;
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(current);
  // A criterion without a prefix falls back to the quest: "A" and "B" give "A", but an empty text
  // and "B" give "B".
  return criterion && !(criterion->*ofCriterion).empty() ? criterion->*ofCriterion : row->*ofQuest;
}

// What one criterion, offer or quest has to say about an NPC.
struct NpcWish {
  bool shown = false, hidden = false;
  bool needed = false;  // it gives or takes the quest
};

// Asks the criteria, the offers and the quests in turn, until `decide` has an answer.
template <class Decide>
bool FirstWishAbout(int64_t npc, Decide decide) {
  // Empty means that nobody has decided yet. Once it is set, the conditions of all three loops
  // fail, so later rows can't overwrite it.
  std::optional<bool> answer;
  auto ask = [&](const std::vector<int64_t>& shown, const std::vector<int64_t>& hidden, bool needed = false) {
    answer = decide(NpcWish{Contains(shown, npc), Contains(hidden, npc), needed});
  };
  RoleRecord criteria(QuestRecords::kCriteria), offers(QuestRecords::kOffers), quests(QuestRecords::kQuests);
  // The state of a criterion isn't looked at: being in the record is enough to have a say. As this
  // loop comes first, a criterion overrules offers and quests.
  for (int row = 0; !answer && row < criteria.Rows(); ++row)
    if (const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteria.Int64(row, 0)))
      ask(criterion->DoingDisplayNpc, criterion->DoingHideNpc);
  for (int row = 0; !answer && row < offers.Rows(); ++row)
    if (const QuestItem* quest = QuestData::GetQuestItem(offers.Int64(row, 0)))
      ask(quest->CanAcceptDisplayNpc, quest->CanAcceptHideNpc, npc == quest->AcceptNpc);
  for (int row = 0; !answer && row < quests.Rows(); ++row) {
    // A quest has different NPC lists for being worked on and for being ready to hand in, so its
    // state picks the list. In any other state it has no say.
    const QuestItem* quest = QuestData::GetQuestItem(quests.Int64(row, 0));
    if (!quest) continue;
    int state = quests.Byte(row, 1);
    if (state == QUEST_STATUS_CAN_SUBMIT)
      ask(quest->CompleteDisplayNpc, quest->CompleteHideNpc, npc == quest->SubmitNpc);
    if (state == QUEST_STATUS_DOING) ask(quest->DoingDisplayNpc, quest->DoingHideNpc);
  }
  // No opinion counts as false, so NpcNeedDisplay and NpcNeedHide can both be false for the same
  // NPC.
  return answer.value_or(false);
}

}  // namespace

void QuestData::GetServerData(std::vector<Own<QuestDataItem>>& questList,
                              std::vector<Own<SubQuestDataItem>>& subQuestList) {
  PATCHABLE(questList, subQuestList);
  RoleRecord quests(QuestRecords::kQuests);
  for (int row = 0; row < quests.Rows(); ++row) {
    // The row is in range, so QuestAt's result is used without a test. Both lists end up holding
    // the same criterion objects, and a change made through one shows in the other.
    const SubQuestList& steps = questList.emplace_back(QuestAt(quests, row))->SubQuestList;
    subQuestList.insert(subQuestList.end(), steps.begin(), steps.end());
  }
}

Own<QuestDataItem> QuestData::GetOneServerData(int64_t questID) {
  PATCHABLE(questID);
  RoleRecord quests(QuestRecords::kQuests);
  return QuestAt(quests, quests.RowOf(questID));
}

Own<QuestDataItem> QuestData::GetOneTaskByRow(int row) {
  PATCHABLE(row);
  return QuestAt(RoleRecord(QuestRecords::kQuests), row);
}

Own<QuestDataItem> QuestData::GetOneCanAcceptByRow(int row) {
  PATCHABLE(row);
  return OfferAt(RoleRecord(QuestRecords::kOffers), row);
}

Own<QuestDataItem> QuestData::GetOneCanAcceptByID(int64_t questId) {
  PATCHABLE(questId);
  RoleRecord offers(QuestRecords::kOffers);
  return OfferAt(offers, offers.RowOf(questId));
}

std::vector<Own<QuestDataItem>> QuestData::GetCanAcceptTaskList() {
  PATCHABLE();
  RoleRecord offers(QuestRecords::kOffers);
  QuestList quests;
  for (int row = 0; row < offers.Rows(); ++row) quests.push_back(OfferAt(offers, row));
  return quests;
}

Own<SubQuestDataItem> QuestData::GetOneCriteriaByRow(int row) {
  PATCHABLE(row);
  return CriterionAt(RoleRecord(QuestRecords::kCriteria), row);
}

Own<SubQuestDataItem> QuestData::GetOneCriteriaByID(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  RoleRecord criteria(QuestRecords::kCriteria);
  return CriterionAt(criteria, criteria.RowOf(criteriaId));
}

bool QuestData::IsIgnoreRedPoint(int64_t quest_id) {
  PATCHABLE(quest_id);
  // A negative row means that the ID isn't in the record.
  return RoleRecord(QuestRecords::kSeenOffers).RowOf(quest_id) >= 0;
}

std::string QuestData::GetQuestPrefix(int64_t questId) {
  PATCHABLE(questId);
  Own<QuestDataItem> quest = GetOneServerData(questId);
  // A quest that the role holds goes first, as only that has criteria to take a prefix from. An
  // offer can give just the quest's own.
  if (!quest) quest = GetOneCanAcceptByID(questId);
  return PrefixOf(quest.Get(), &QuestCriteriaItem::Prefix, &QuestItem::Prefix);
}

std::string QuestData::GetQuestPanelPrefix(int64_t questId) {
  PATCHABLE(questId);
  // The temporary quest lives until the end of the full expression, so the raw pointer holds
  // throughout the call. Offers aren't tried here and give an empty text.
  return PrefixOf(GetOneServerData(questId).Get(), &QuestCriteriaItem::PanelPrefix, &QuestItem::PanelPrefix);
}

bool QuestData::NpcNeedDisplay(int64_t npcID) {
  PATCHABLE(npcID);
  return FirstWishAbout(npcID, [](const NpcWish& wish) -> std::optional<bool> {
    // Within one row, showing or being needed wins over hiding. Between rows the earlier one wins:
    // if a criterion hides NPC 50 and an offer shows it, the answer is false.
    if (wish.shown || wish.needed) return true;
    return wish.hidden ? std::optional(false) : std::nullopt;
  });
}

bool QuestData::NpcNeedHide(int64_t npcID) {
  PATCHABLE(npcID);
  return FirstWishAbout(npcID, [](const NpcWish& wish) -> std::optional<bool> {
    // Here hiding wins within a row, and `needed` isn't considered. An NPC in both lists of the
    // deciding row therefore gets true from both methods, so the order in which a caller asks
    // matters.
    if (wish.hidden) return true;
    return wish.shown ? std::optional(false) : std::nullopt;
  });
}

}  // namespace game
