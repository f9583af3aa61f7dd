#pragma once

#include "config/IConfigData.h"
#include "config/ParsedColumns.h"
#include "config/RowMap.h"

namespace game {

// A group of quests that is run through again and again.
class LoopQuestItem : public Object {
 public:
  int64_t COLUMN(ID);
  std::string Name = Column("name");
  int COLUMN(NinjaId);  // its daily activity; groups that share one exclude each other
  int64_t COLUMN(AcceptNpcId);
  Vector3 AcceptNpcPos = PlaceIn(Column("AcceptNpcPos"));
  int COLUMN(AcceptNpcScene);
  std::vector<std::string> SpeakList = Column("Speak").Split(",").EvenEmpty();
  std::string AcceptTalkID = Column("AcceptNpcDlgID");
  std::string COLUMN(QuestPanelTitle);
  std::string COLUMN(QuestPanelContent);
  std::string COLUMN(QuestPanelDesc);
  int64_t COLUMN(ShowFlagNpcId);
  int COLUMN(NotShowInNpcTalk);
  int COLUMN(DisplayType);
};

// A group that the role runs; of one that it is offered, only `loopQuestId` and `npcId`.
class LoopQuestDataItem : public Object {
 public:
  int64_t loopQuestId = 0;
  int currLoop = 0, totalLoop = 0;
  int currStep = 0, totalStep = 0;  // step 0: none is taken yet
  int totalCount = 0;
  int64_t questId = 0;  // of the current step
  int flag = 0;
  int64_t npcId = 0;
};

// The loop quests' table, and the role's records of them.
class LoopQuestData : public IConfigData {
 public:
  ON_DEMAND(LoopQuestData);
  using Groups = std::vector<Own<LoopQuestDataItem>>;

  static inline RowMap<int64_t, LoopQuestItem> mLoopQuestDic;

  void Init() override;
  void Clear() override;
  void LoadLoopQuestDataComplete(const Own<Object>& o, const Value& obj);

  static LoopQuestItem* GetLoopQuestItem(int64_t questLoopID);
  static int GetLoopQuestNinjaId(int64_t questLoopID);

  // These append: all that the server offers, and those of them that the player is to see.
  static void GetCanLoopList(Groups& loopArr);
  static void CanAcceptLoopQuest(Groups& loopArr);
  static Own<LoopQuestDataItem> GetOneQuestGroupDataByRow(int row);
  static Own<LoopQuestDataItem> GetLoopDataByQuestID(int64_t quest_id);

 private:
  OPEN_TO_SCRIPTS;

  static void GetQuestGroupDataArr(Groups& loopArr);
  static Own<LoopQuestDataItem> GetOneCanLoop(int64_t quest_loop_id);
  static bool IsAcceptedLoopQuest(int64_t quest_group_id);  // or another group of its activity
};

}  // namespace game
