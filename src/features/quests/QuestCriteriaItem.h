#pragma once

#include "config/ParsedColumns.h"

namespace game {

// The items of which a criterion wants `Count`.
struct QuestCollectItem {
  std::vector<int64_t> Items;
  int Count = 0;
};

// What an NPC says while a criterion runs.
struct QuestBubbleInfo {
  int64_t npc = 0;
  Nullable<std::string> bubble;  // a key of the quest texts

  HIDDEN static std::optional<QuestBubbleInfo> Parse(std::string_view entry);  // "NPC:KEY"
};

struct QuestItemCount {
  int64_t ID = 0;
  int Count = 0;
};

// Where an escort begins or ends.
struct QuestFlowScenePos {
  int SceneID = 0;
  Vector3 pos{0};
};

// One of the goals of a quest. What the client itself doesn't read is for the scripts.
class QuestCriteriaItem : public Object {
 public:
  using Counts = Nullable<tsl::ordered_map<int64_t, int>>;

  int64_t ID = Column("ID").As<int>();
  uint8_t COLUMN(CriteriaType);  // QuestCriteriaTypes
  std::string TrackInfo = Column("TrackInfoID");
  Counts KillNpcList = CountsIn(Column("KillNpcList"));
  bool COLUMN(CreateNpcBelong);
  bool COLUMN(ShareNpc);
  int64_t COLUMN(TargetNpc);
  int COLUMN(UseDist);
  Counts UseItem = CountsIn(Column("UseItem"));
  int COLUMN(SceneID);
  float Radius = float(Column("Radius").As<int>());
  std::string PositionStr = Column("Position");
  Vector3 Position = PlaceIn(Column("Position"));
  std::string DialogID = Column("TalkID");
  Counts RecoverItems = CountsIn(Column("RecoverItems"));
  Counts GiveItems = CountsIn(Column("GiveItems"));
  int64_t COLUMN(FlopNpc);
  std::string CollectItemStr = Column("CollectItemList");
  std::string COLUMN(CollectItemDesc);
  Counts ConvoyNpcList = CountsIn(Column("ConvoyNpcList"));
  Counts PassChapterSceneList = CountsIn(Column("PassChapterScene"));
  bool COLUMN(NotOpenPanel).Is(1);
  int COLUMN(ConvoyTime);
  Vector3 ConvoyBorn = PlaceIn(Column("ConvoyBorn"), ';');
  int COLUMN(ConvoyCondition);
  std::string TargetNpcPosStr = Column("TargetNpcPos");
  Vector3 TargetNpcPos = PlaceIn(Column("TargetNpcPos"));
  int COLUMN(cgID);
  int COLUMN(GatherTime);
  int COLUMN(NeedGatherIndex);
  int COLUMN(GatherIsShake);
  int COLUMN(NotShowUpdateEffect);
  bool COLUMN(NotAutoFight).Is(1);
  bool COLUMN(NotFindPath).Is(1);
  std::string GatherDescStr = Column("GatherDesc");
  std::string GatherActionStr = Column("GatherAction");
  int COLUMN(GatherDontHideObj);
  std::string btnListStr = Column("GatherBtnList");
  std::string DoingBubbleStr = Column("DoingBubble");
  int COLUMN(CountHidden);
  int COLUMN(TalkWhenReach);
  std::string COLUMN(PanelDesc);  // in the quest log, in place of TrackInfo
  int COLUMN(AnswerType);
  int COLUMN(NeedAnswer);
  int COLUMN(TotalAnswer);
  int COLUMN(UseCustomPos);  // 1: the place is in the role's quest record
  std::string COLUMN(CustomType);
  int COLUMN(TeamFlag);  // 1: its story shows the team's members
  int COLUMN(QteID);
  std::string COLUMN(PromptMessage);  // a text key, or "CONDITION,KEY;..." when it has an "@"
  std::string COLUMN(HaveNoSubmitItemDesc);
  std::string COLUMN(TaskBottomDesc);
  std::string COLUMN(GuidePanel);  // "PANEL" or "PANEL;SPRITE"
  int64_t COLUMN(AdventureTeacherID);
  std::string AdventureTalkStr = Column("AdventureTalk");
  std::string panelInfo = Column("Panel");  // "NAME,TAB,SUB_TAB"

  // Escorts.
  std::string FlowNpcStr = Column("FlowNpc");
  std::string FlowNpcTargetPosStr = Column("FlowNpcTargetPos");
  bool COLUMN(FlowIsStart).Is(1);
  std::string FlowNpcBornPosStr = Column("FlowNpcBornPos");
  std::string startStoryIDStr = Column("StartStoryID");
  std::string reachStoryIDStr = Column("ReachStoryID");
  bool COLUMN(IsWaitPlayer).Is(1);
  std::string FlowDestoryNpcStr = Column("FlowDestoryNpc");
  int COLUMN(WaitStoryLoopTime);  // seconds
  std::string waitStoryIDStr = Column("WaitStoryID");
  std::string DestroyNpcEffectIDStr = Column("DestroyNpcEffectID");

  std::vector<int64_t> DoingDisplayNpc = IdsIn(Column("DoingDisplayNpc"));
  std::vector<int64_t> DoingHideNpc = IdsIn(Column("DoingHideNpc"));
  int COLUMN(AcceptTriggerStory);
  std::string COLUMN(Prefix);
  std::string COLUMN(PanelPrefix);
  std::string COLUMN(FindPathCondition);                        // "FORMULA,TIP:..."
  std::string DoubleRewardTagIconPath = Column("TagIconPath");  // below "Textures/Item/"

  // Each of these splits its text anew.
  READABLE QuestCollectItem CollectItemList() const;
  READABLE std::vector<std::string> GatherBtnList() const;
  READABLE std::string panel() const;
  READABLE int panelTab() const;
  READABLE int panelSubTab() const;
  READABLE std::vector<std::string> GatherDesc() const;
  READABLE std::vector<std::string> DoingBubble() const;  // "NPC:KEY"
  READABLE std::vector<int> GatherAction() const;
  READABLE std::vector<int64_t> AdventureTalkList() const;
  READABLE std::vector<int64_t> FlowNpc() const;                     // a single 0 without any
  READABLE std::vector<QuestFlowScenePos> FlowNpcTargetPos() const;  // one for each FlowNpc, as the next
  READABLE std::vector<QuestFlowScenePos> FlowNpcBornPos() const;
  READABLE std::vector<int> StartStoryID() const;
  READABLE std::vector<int> ReachStoryID() const;
  READABLE std::vector<int> WaitStoryID() const;
  READABLE std::vector<int64_t> FlowDestoryNpc() const;
  READABLE std::vector<int> DestroyNpcEffectID() const;  // each counts only with a ";" behind it
};

}  // namespace game
