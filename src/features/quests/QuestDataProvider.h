#pragma once

namespace game {

class IUnitObject;
class QuestCriteriaItem;
class QuestDataItem;

// The player's quest requests, which the server answers by changing the role's records; and where a quest
// leads now.
class HIDDEN QuestDataProvider {
 public:
  static void SendUpdateQuest(int64_t subTaskId);  // the criterion is met
  static void SendToolChange();                    // the bag has changed
  static void SendLibertySubmit(int64_t taskId);
  static void SendGiveupTask(int64_t taskId);
  static void SendRemoveTask(int64_t taskId);
  static void SendAutoQuest(int64_t taskId);
  static void SendBreakAutoQuest();  // only while the server has the role on a quest
  static void SendSwitchGroup(int64_t taskId);
  static void SendAutoFight(int flag);
  static void SendRemoveRedPoint(int64_t taskId);

  static void SendBeginGatherMsg();
  static void SendFinishGatherMsg(int type, int64_t config, int index);
  static void SendBreakGatherMsg();

  static void SendGetAnswerMsg(int64_t criteriaID);
  static void SendStartQte(int qteId);

  struct Target {
    int64_t npcId = 0;  // 0 for a place
    std::optional<Vector3> pos;
    bool found = false;                            // a unit of that NPC is in this scene
    const QuestCriteriaItem* criterion = nullptr;  // that is met there
  };
  // Of several criteria under way, enemies that aren't here give way to whatever follows them.
  static Target GetNpcUnitPos(const QuestDataItem& data);
  static Target GetNpcUnitPos(const QuestCriteriaItem& criterion);
  static IUnitObject* GetUnit(int64_t configId);  // the nearest

 private:
  static void SendOpr(int subEvt, int64_t taskId, int64_t loopQuestId);
};

}  // namespace game
