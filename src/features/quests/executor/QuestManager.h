#pragma once

#include <tsl/ordered_map.h>

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "features/quests/QuestDataItem.h"

namespace game {

class FindPathInfo;
class IUnitObject;
class LoopQuestDataItem;
class QuestItem;
class TalkDialogPanelData;
enum class SceneMode;

// A place or an NPC at which a criterion under way is met.
class QuestPosInfo : public Object {
 public:
  int sub_type = 0;  // the criterion's kind
  Vector3 pos{0};
  int scene_id = 0;
  int64_t sub_id = 0;
  float radius = 0;
  int64_t npc = 0;  // to gather
  bool needGroup = false;
};

// An award, as it is shown.
class QuestAwardItem : public Object {
 public:
  Nullable<std::string> sprName;  // the id of the item, or of the one that stands for a currency
  Nullable<std::string> count;
  int bind = 0;
};

// Carries out a quest for the player: works out where it leads, has the role walk there, and does what is to
// be done on arrival. Each theme below has a source file in executor/.
class QuestManager : public Component {
 public:
  using Awards = std::vector<Own<QuestAwardItem>>;
  using Targets = std::vector<Own<QuestPosInfo>>;

  static inline Ref<QuestManager> Instance;

  // ---- The quest in hand, from "ExcuteTaskEffect" until "CloseExcuteTaskEffect". Others ask for it here.
  static inline int64_t currentExcuteTaskID = 0;
  static inline int64_t changeSceneExcuteTaskID = 0;  // the last one in the open world
  static inline int64_t lastExcuteTaskID = 0;         // stays when it is over,
  static inline int64_t lastExcuteTaskNotSwitch = 0;  // and this until the scene changes
  static inline int64_t excuteTaskWhenPlayCG = 0;     // the scripts' own
  static inline int64_t currentAddQuestID = 0;        // just taken or offered
  static inline int64_t SwitchGroupTaskId = 0;        // for which the role last asked to join a group
  static inline bool isQuestOpenAutoFight = false;    // a quest has switched automatic fighting on
  static inline std::string questOpenPanel;           // the criterion's panel, while it is open
  static inline bool isExcuting = false;
  bool isGathering = false;  // the scripts' own, as the next
  bool mIsQuestPlayCg = false;
  READABLE static bool Excuting();
  HIDDEN static void PutDown();
  HIDDEN static void LeaveScene(SceneMode left);  // once the quests have been listed for the next one
  HIDDEN void BreakOffJourney();                  // also one to another scene
  HIDDEN static void ForgetQuests();              // the role's, with their list

  // ---- The frame and the events (QuestManager.cpp)
  Own<HiredKillerDataInfo> mHiredKillerInfo;  // the target of the role's bounty quest
  bool packageIsChanged = false;
  float mUpdateTime = 0, mCheckCutDown = 0;  // seconds since the guide's check, and the bounty's tick

  void OnCreated() override;
  void OnDestroyed() override;
  void OnUpdate();
  // Before the row leaves the role's records.
  void QuestDeleteEvent(int64_t questId);
  void QuestCriteriaDeleteEvent(int64_t criteriaId);

  // ---- Setting out (QuestManagerWalk.cpp)
  void ExcutTask(const Own<QuestDataItem>& data);
  void ExcutAcceptLoopTask(const Own<LoopQuestDataItem>& data);
  void SwitchScene(int sceneId);

  // ---- At the target (QuestManagerArrival.cpp)
  void OnQuestFindPathOver(const Own<FindPathInfo>& info);
  void ShowTalkDialog(const Own<TalkDialogPanelData>& data);
  void QuestOpenPanel(QuestCriteriaItem& criteria);
  void PlayQuestCG(int storyId, int64_t criteriaId);
  void DelayShowTalkBubble(const Value& arg);
  void on_ok_btn_func(const Value& arg);  // asks to leave this scene

  // ---- What goes on by itself (QuestManagerAutomatic.cpp)
  static inline bool mAlreadyGuideToDoTask = false;
  float mGuideToDoTaskTime = 0;  // for how long the role has idled
  Nullable<std::vector<std::string>> mAutoQuestPanel;
  tsl::ordered_map<int, Targets> mQuestConditionList;  // by the criterion's kind

  void GetQuestAllConditionInfo(const QuestList& questList, const SubQuestList& subQuestList);
  Targets GetTypeCondition(int type) const;
  void UpdateReachPosTask();
  // The nearest thing to gather within reach. A place has no unit.
  void GetGatherUnit(Ref<IUnitObject>& unit, Ref<QuestCriteriaItem>& criteria);
  void AutoFightAutoQuest(int questType);
  void CheckEnemysAutoFight();
  void CheckGuidePlayerDoTask();
  const Nullable<std::vector<std::string>>& GetAutoQuestPanelArr();  // which don't disturb the guide

  // ---- Flags and bubbles over NPCs (QuestManagerFlags.cpp)
  std::vector<QuestBubbleInfo> mQuestbubbleList;

  void CheckQuestFlag(const QuestDataItem* data, bool isDelete);
  void AddLoopQuestFlag();
  void CheckQuestBubble(const QuestList& questList, const SubQuestList& subQuestList);
  HIDDEN void RefreshBubbles();
  HIDDEN void ShowBubbleOf(IUnitObject& npc) const;  // whose label has just come
  // Whether there is an offer that deserves a red dot.
  bool CheckCanAccept(const QuestList& questList);
  bool CheckCanAccept(const QuestDataItem* data);

  // ---- Conditions and awards (QuestManagerFormulas.cpp)
  bool MatchFindPathConditions(const QuestCriteriaItem* criteria);  // shows the tip of one that fails
  void CalculateCondition(const std::string& formula, bool& result, int& target);  // "@Level*2>=30"
  tsl::ordered_map<std::string, int> GetGuildConditionParam();
  std::optional<Awards> FomatQuestViewAward(int64_t questId, int awardId);  // nothing without a role
  // These append: an amount of a currency, a list of items (job -1: for any), and the adventure manual's.
  void GetQuestAwardItem(const std::string& awardStr, const std::string& sprName, Awards& list);
  void GetQuestAwardItem(const std::string& itemStr, int job, Awards& list);
  void GetQuestAwardItem(int64_t questId, Awards& list);

 private:
  OPEN_TO_SCRIPTS;

  static constexpr float kGuideCheckSeconds = 0.3f;
  enum class HIDDEN NextStep { NextCriterion, Walk, Nothing };

  void OnDestroyPanel(const Value& arg);
  void OnExcuteTask(const Value& arg);
  void OnCloseExcuteTask(const Value& arg);
  void OnHiredKillerSyncInfo(const Value& arg);
  void OnSwitchScene(const Value& arg);
  void OnStartSwitchScene(const Value& arg);
  void OnProgressSwitchScene(const Value& arg);
  void EventExcuteTask(const Value& arg);
  void MainLeftRefresh(const Value& arg);
  void onToolBoxCallBack(ViewEventType eventType, const std::string& obj_index, const std::string& name,
                         const std::string& view_id);
  void OnLevelChanged(GameSceneObj* sceneObj);
  void OnCancelMapEvent();

  HIDDEN void TakeUp(const Own<QuestDataItem>& quest, bool fightsOn);
  HIDDEN void Pursue(const Own<QuestDataItem>& quest, QuestItem& row);
  HIDDEN bool MayPursueHere(const QuestDataItem& quest, const QuestItem& row);
  HIDDEN void AskToLeave(const std::string& question);
  HIDDEN NextStep AimAt(const QuestItem& row, QuestCriteriaItem& criterion, const Own<FindPathInfo>& order,
                        bool isPlaced, bool isHere);
  HIDDEN void SetOut(const Own<FindPathInfo>& order, bool isPlaced);
  HIDDEN void TransferTo(int sceneId);
  HIDDEN bool ActOn(QuestCriteriaItem& criterion, const Own<QuestDataItem>& quest, int64_t npcId);
  HIDDEN bool IsIdleBeforeMainQuest();

  Subscriptions mSubscriptions;
};

}  // namespace game
