/*
 * Sends the player's quest, gathering, answer and QTE requests to the server, and works out where
 * a quest leads. The senders keep no state: each packs an event number and its arguments into one
 * custom message. For the target, the quest overload of GetNpcUnitPos picks the accept or submit
 * NPC or a criterion under way, and the criterion overload turns that criterion into an NPC and a
 * position, preferring a unit in the scene to the table's place.
 */
#include "features/quests/QuestDataProvider.h"

#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/executor/QuestScenes.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// These numbers go out as the first argument of a message and are an agreement with the server, so
// they can't be renumbered on this side alone. The gather numbers below belong to a different
// message header and may overlap with these.
constexpr int kGiveUp = 4, kLibertySubmit = 8, kSwitchGroup = 10, kBreakAutoQuest = 11, kAutoQuest = 12,
              kAutoFight = 13, kRemove = 14, kCriterionMet = 15, kOfferSeen = 20, kBagChanged = 21;
constexpr int kBeginGather = 1, kFinishGather = 2, kBreakGather = 3;
constexpr int kStart = 1;

// Also a dead one in the quest's own scene, as others will come to where it lies.
IUnitObject* EnemyOf(const QuestCriteriaItem& criterion) {
  if (criterion.TargetNpc == 0) return nullptr;
  // The two searches differ: in the criterion's own scene any unit with that ID will do, elsewhere
  // it has to be one that GetUnit finds.
  return IsThisScene(criterion.SceneID)
             ? UnitObjectManager::Instance->FindUnitObjectByConfigId(criterion.TargetNpc)
             : QuestDataProvider::GetUnit(criterion.TargetNpc);
}

}  // namespace

void QuestDataProvider::SendUpdateQuest(int64_t subTaskId) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kCriterionMet, subTaskId);
}

void QuestDataProvider::SendToolChange() {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kBagChanged);
}

void QuestDataProvider::SendOpr(int subEvt, int64_t taskId, int64_t loopQuestId) {
  // The callers in this class all pass 0 as loopQuestId, yet it still goes out as the third
  // argument.
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, subEvt, taskId, loopQuestId);
}

void QuestDataProvider::SendLibertySubmit(int64_t taskId) {
  SendOpr(kLibertySubmit, taskId, 0);
}

void QuestDataProvider::SendGiveupTask(int64_t taskId) {
  SendOpr(kGiveUp, taskId, 0);
}

void QuestDataProvider::SendRemoveTask(int64_t taskId) {
  SendOpr(kRemove, taskId, 0);
}

void QuestDataProvider::SendAutoQuest(int64_t taskId) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kAutoQuest, taskId);
}

void QuestDataProvider::SendBreakAutoQuest() {
  if (RolePropQueryMgr::AutoQuest() > 0)
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kBreakAutoQuest);
}

void QuestDataProvider::SendSwitchGroup(int64_t taskId) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kSwitchGroup, taskId);
}

void QuestDataProvider::SendAutoFight(int flag) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kAutoFight, flag);
}

void QuestDataProvider::SendRemoveRedPoint(int64_t taskId) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_QUEST, kOfferSeen, taskId);
}

void QuestDataProvider::SendBeginGatherMsg() {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GATHER_MSG, kBeginGather);
}

void QuestDataProvider::SendFinishGatherMsg(int type, int64_t config, int index) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GATHER_MSG, kFinishGather, type, config, index);
}

void QuestDataProvider::SendBreakGatherMsg() {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GATHER_MSG, kBreakGather);
}

void QuestDataProvider::SendGetAnswerMsg(int64_t criteriaID) {
  GameCommand::SendCustom(CustomHeader::MSG_CLIENT_CUSTOMMSG_QUEST_ANSWER_MSG, kStart, criteriaID);
}

void QuestDataProvider::SendStartQte(int qteId) {
  // The cast gives the ID the same 64-bit type as the quest and criterion IDs in the other
  // messages.
  GameCommand::SendCustom(CustomHeader::MSG_CLIENT_CUSTOMMSG_QTE_MSG, kStart, int64_t(qteId));
}

QuestDataProvider::Target QuestDataProvider::GetNpcUnitPos(const QuestDataItem& data) {
  // Without criteria, or when the quest isn't under way, its own row decides, and only for the two
  // states below. Otherwise the result has no position at all, which a caller must tell apart from
  // a position of 0.
  if (data.SubQuestList.empty() || !data.IsUnderWay()) {
    const QuestItem* row = QuestData::GetQuestItem(data.taskId);
    if (row && data.taskState == QUEST_STATUS_CAN_SUBMIT) return {row->SubmitNpc, row->SubmitNpcPos};
    if (row && data.taskState == QUEST_STATUS_NONE) return {row->AcceptNpc, row->AcceptNpcPos};
    return {};
  }
  const QuestCriteriaItem* first = nullptr;
  // NextUnderWay moves `place` itself, so the loop has no step of its own and ends on null.
  for (size_t place = 0; const QuestCriteriaItem* criterion = data.NextUnderWay(place);) {
    // With a kill criterion whose enemy is absent followed by a talk criterion, the talk one is
    // returned. If the enemy is found, the kill one is returned at once.
    if (criterion->CriteriaType != QUEST_CRITERIA_TYPE_KILL || EnemyOf(*criterion))
      return GetNpcUnitPos(*criterion);
    if (!first) first = criterion;
  }
  // Reached when each criterion under way is a kill without its enemy, or when there is none. The
  // first such kill then still leads to its place from the table.
  return first ? GetNpcUnitPos(*first) : Target{0, Vector3(0)};
}

QuestDataProvider::Target QuestDataProvider::GetNpcUnitPos(const QuestCriteriaItem& criterion) {
  const int kind = criterion.CriteriaType;
  if (kind == QUEST_CRITERIA_TYPE_PROGRESS) return {0, criterion.Position, false, &criterion};
  Target target{criterion.TargetNpc, criterion.TargetNpcPos, false, &criterion};
  // These kinds keep the table's position and never look for a unit, so `found` stays false even
  // if the NPC stands nearby.
  if (kind == QUEST_CRITERIA_TYPE_TALK || kind == QUEST_CRITERIA_TYPE_PASS_CHAPTER) return target;
  const IUnitObject* unit = criterion.TargetNpc >= 1 ? GetUnit(criterion.TargetNpc) : nullptr;
  // Set before the wider search below. An enemy that only EnemyOf finds lends its position but
  // doesn't count as found.
  target.found = unit;
  if (!unit && kind == QUEST_CRITERIA_TYPE_KILL) unit = EnemyOf(criterion);
  // A unit may have moved, so its present position replaces the one from the table.
  if (unit) target.pos = unit->Position();
  return target;
}

IUnitObject* QuestDataProvider::GetUnit(int64_t configId) {
  return UnitObjectManager::Instance->FindNearestUnitObjectByConfigId(configId);
}

}  // namespace game
