#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// A line of a talk.
class TalkDataItem : public Object {
 public:
  int COLUMN(ID);
  std::string Content = Column("ContentID");
  std::string Name = Column("NameID");
  int COLUMN(Audio);
  std::string COLUMN(BGMusic);
  std::string ButtonText = Column("ButtonTextID").Or("QuestString_ButtonNext");
  std::string COLUMN(ActionName);
  float COLUMN(ActionTime);
  int64_t COLUMN(ConfigID);  // of the NPC that speaks
  uint8_t COLUMN(FocusPlayer);
  uint8_t COLUMN(IsSomeNpc);
  std::string COLUMN(CameraMode);
  uint8_t COLUMN(ModelPlace);
  std::string COLUMN(CameraRotation);
  bool COLUMN(BanNextStep).Is(1);
  bool LookPlayer = Column::Element() && !Column("RuleControl").Is(1);
};

// What "TalkDialogPanel" is opened with.
class TalkDialogPanelData : public Object {
 public:
  TalkDialogPanelData(int type, int talkId, int64_t npcId, const Value& conf, const Value& data);

  int type, talkId;
  int64_t npcId;
  Value conf;  // the row of the quest that is accepted or handed in, or of the criterion; or nothing
  Value data;  // the QuestDataItem, or nothing
};

// The talks with NPCs, which the scripts play.
class TalkData : public IConfigData {
 public:
  IN_TIER(TalkData, Extend, 16);

  static inline RowGroups<std::string, TalkDataItem> mTalkDataDic;

  void Init() override;
  void Clear() override;
  void LoadTalkDataComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<Own<TalkDataItem>>* GetTalkItemList(const std::string& talkID);
};

}  // namespace game
