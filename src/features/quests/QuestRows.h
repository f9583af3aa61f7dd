#pragma once

#include "config/ParsedColumns.h"
#include "engine/core/Nullable.h"

namespace game {

// A quest. Its texts are keys of the quest texts; what the client itself doesn't read is for the scripts.
class QuestItem : public Object {
 public:
  int64_t COLUMN(ID);
  std::string COLUMN(Name);
  uint8_t COLUMN(Type);  // 1: the main story
  int COLUMN(AwardID);
  int COLUMN(Distance);
  bool COLUMN(Step);           // the criteria run one after another
  bool COLUMN(LibertySubmit);  // handed in without walking to the NPC
  bool COLUMN(CloneType);
  bool COLUMN(NeedGroup);
  int64_t COLUMN(GroupBgmId);
  bool COLUMN(NotFindPath).Is(1);  // the role doesn't walk by itself
  int COLUMN(SceneID);
  std::string Title = Column("TitleID");
  std::string UnAcceptInfo = Column("UnAcceptInfoID");
  std::string UnAcceptDetails = Column("UnAcceptDetailsID");
  std::string CompleteInfo = Column("CompleteInfoID");
  std::string CompleteDetails = Column("CompleteDetailsID");
  std::string UnCompleteDetails = Column("UnCompleteDetailsID");
  Nullable<tsl::ordered_map<int64_t, int>> itemList = CountsIn(Column("itemList"));
  Nullable<tsl::ordered_map<int64_t, int>> itemCondition = CountsIn(Column("itemCondition"));
  int64_t COLUMN(AcceptNpc);
  int64_t COLUMN(SubmitNpc);
  std::string AceeptNpcDlg = Column("AcceptNpcDlgID");
  std::string COLUMN(DoingNpcDlg);
  std::string SubmitNpcDlg = Column("SubmitNpcDlgID");
  std::vector<int64_t> preQuestList = IdsIn(Column("preQuestList"));
  std::vector<int64_t> postQuestList = IdsIn(Column("postQuestList"));
  std::vector<int64_t> CriteriaList = IdsIn(Column("CriteriaList"));
  std::string COLUMN(AcceptLimit);
  int COLUMN(AcceptAreaID);  // the scenes of the two NPCs
  int COLUMN(SubmitAreaID);
  Vector3 AcceptNpcPos = PlaceIn(Column("AcceptNpcPos"));
  Vector3 SubmitNpcPos = PlaceIn(Column("SubmitNpcPos"));
  Vector3 GroupPos = PlaceIn(Column("GroupPos"));  // where a role without the group that it needs walks
  std::string COLUMN(SelectQuestString);
  uint8_t COLUMN(SelectQuestStar);
  std::string COLUMN(SelectQuestList);
  int64_t COLUMN(FlowRoleNpc);  // walks behind the role until it accepts

  // The NPCs that show, and those that hide, in each state of the quest.
  std::vector<int64_t> CanAcceptDisplayNpc = IdsIn(Column("CanAcceptDisplayNpc"));
  std::vector<int64_t> DoingDisplayNpc = IdsIn(Column("DoingDisplayNpc"));
  std::vector<int64_t> CompleteDisplayNpc = IdsIn(Column("CompleteDisplayNpc"));
  std::vector<int64_t> CanAcceptHideNpc = IdsIn(Column("CanAcceptHideNpc"));
  std::vector<int64_t> DoingHideNpc = IdsIn(Column("DoingHideNpc"));
  std::vector<int64_t> CompleteHideNpc = IdsIn(Column("CompleteHideNpc"));

  uint8_t COLUMN(CanAcceptShowInLeft);  // 1: no red dot while it can be accepted
  uint8_t COLUMN(AcceptIsTop).Or(1);    // 1: moves up in the list when it is new
  std::string COLUMN(AcceptEffect);
  int COLUMN(AcceptEffectTime);
  std::string COLUMN(Prefix);
  std::string COLUMN(PanelPrefix);
};

// The flag over an NPC for a quest's type and state.
class QuestShowFlagInfo : public Object {
 public:
  int COLUMN(QuestType);  // 0: for every type
  int COLUMN(QuestState);
  std::string COLUMN(FlagIcon);
  Nullable<std::string> MapIcon;  // for the scripts
  int COLUMN(Weight);             // of an NPC's flags the heaviest shows
};

}  // namespace game
