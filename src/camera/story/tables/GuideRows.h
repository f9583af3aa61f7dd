/*
 * Describes the rows of the guide table: a guide, and the steps it owns. Each member names the
 * column it is read from, and some convert the value on the way. GuideData fills the map of guides
 * from these definitions and uses guideId as the key.
 */
#pragma once

#include "config/Column.h"
#include "config/RowMap.h"

namespace game {

// The text given to Column has to match the table, so spellings such as "IsHightLight" and
// "ForeceParam" cannot be corrected here alone.
class GuideStepData : public Object {
 public:
  int stepId = Column("StepId");
  int nextGuideId = Column("NextGuideID");
  uint8_t isHightLight = Column("IsHightLight");
  Nullable<std::string> prefabName = Column("PrefabName");
  Nullable<std::string> path = Column("Path");
  Nullable<std::string> childPath = Column("ChildPath");
  uint8_t childPathType = Column("ChildPathType");
  Nullable<std::string> tipPath = Column("TipPath");
  uint8_t guideType = Column("GuideType");
  Nullable<std::string> foreceParam = Column("ForeceParam");
  uint8_t eventType = Column("EventType");
  uint8_t tipType = Column("TipType");
  // Falls back to 1, not to 0, when the column gives no value.
  int sortOrder = Column("SortOrder").Or(1);
  int jumpStepId = Column("JumpStepId");
  Nullable<std::string> tip = Column("Tip");
  uint8_t tipState = Column("TipState");
  // The positions stay text here, and whoever uses them has to parse them.
  Nullable<std::string> tipPosStr = Column("TipPos");
  Nullable<std::string> effectPosStr = Column("EffectPos");
  uint8_t direction = Column("Direction");
  uint8_t sendMessage = Column("SendMessage");
  // True for exactly 1; a 0 or a 2 in the column gives false.
  bool closeViewFinish = Column("CloseViewFinish").Is<uint8_t>(1);
  uint8_t specialType = Column("SpecialType");
  uint8_t specialStep = Column("SpecialStep");
  uint8_t delayBegin = Column("DelayBegin");
  // Has no column, so it starts as false whatever the table holds.
  bool isBegin = false;
  // The macro takes the column's name from the member's own.
  int COLUMN(CGId);
  Nullable<std::string> bubbleContent = Column("BubbleContent");
  uint8_t bubbleRoleIconType = Column("BubbleRoleIconType");
  // The column is read as an int and then widened, so the IDs it can give end at 2147483647
  // although the member could hold more.
  int64_t bubbleNpcId = Column("BubbleNpcId").As<int>();
  // Read as a whole number: 3 becomes 3.0, and fractions cannot be given.
  float bubbleTime = float(Column("BubbleTime").As<int>());
  Nullable<std::string> arrowPosStr = Column("ArrowPosDelta");
  Nullable<std::string> extraImageName = Column("ExtraImage");
  uint8_t extraDirection = Column("ExtraDirection");
  Nullable<std::string> effectName = Column("EffectName");
  Nullable<std::string> otherEffectName = Column("OtherEffectName");
  Nullable<std::string> openPanelParam = Column("OpenPanelParam");
  uint8_t activityId = Column("ActivityId");
  uint8_t checkConditioned = Column("CheckConditioned");
  // A byte, unlike stepId and jumpStepId, so it can name steps up to 255.
  uint8_t gotoStepId = Column("GotoStepId");
  bool stopGuide = Column("StopGuide").Is<uint8_t>(1);
  Nullable<std::string> checkParam = Column("CheckParam");
  int paramNum = Column("ParamNum");
  uint8_t waitFrames = Column("WaitFrames");
  // The column is a byte, so the count ends at 255 despite the wider member.
  int executeFrames = Column("ExecuteFrames").As<uint8_t>();
  float minPosX = Column("MinPosX");
  float maxPosX = Column("MaxPosX");
  uint8_t addPanelHideTween = Column("AddPanelHideTween");
  Nullable<std::string> needItemIdStr = Column("NeedItemId");
  Nullable<std::string> showPanelName = Column("ShowPanelName");
  Nullable<std::string> targetBtnName = Column("TargetBtnName");
  int audioId = Column("AudioId");
  // The fallback of -1 keeps a missing value apart from a real 0.
  float timeStop = Column("TimeStop").Or(-1);
  float executeTime = Column("ExecuteTime");
};

class GuideItemData : public Object {
 public:
  int guideId = Column("GuideID");
  int mainType = Column("MainType");
  int subType = Column("SubType");
  // GetGuideItemDataBySkillId compares this with a skill's ID.
  int64_t keyValue = Column("KeyValue");
  Nullable<std::string> mainPanelName = Column("MainPanelName");
  int nextGuideId = Column("NextGuideID");
  int finishGuideId = Column("FinishGuideId");
  bool onLineFinish = Column("OnLineFinish").Is<uint8_t>(1);
  bool switchSceneFinish = Column("SwitchSceneFinish").Is<uint8_t>(1);
  uint8_t tutorialType = Column("TutorialType");
  Nullable<std::string> showGuideScene = Column("ShowGuideScene");
  // Built from the "Step" rows nested in the guide's own row, and owned by the guide.
  std::vector<Own<GuideStepData>> stepData = ChildRows("Step");
};

}  // namespace game
