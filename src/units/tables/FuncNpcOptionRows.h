#pragma once

#include "config/Column.h"

namespace game {

// A line that an NPC says, written "TEXT:SOUND:ACTION:SECONDS" or only the beginning of that.
class DefaultTalkItem : public Object {
 public:
  std::string defaultTalk;  // a quest text
  int sound = 0;
  std::string ActionName;
  float ActionTime = 0;
};

// What an NPC says, and the entries of its menu.
class FuncNpcOptionItem : public Object {
 public:
  using Lines = Nullable<std::vector<Own<DefaultTalkItem>>>;

  int64_t npcID = Column("ID");
  int type = Column("Type");
  int storyID = Column("StoryID");
  int bubbleRange = Column("Range");
  int bubbleCD = Column("BubbleCD");
  std::string SpeakTimeStr = Column("BubbleSpeak");  // "LEAST,MOST" between two bubbles
  int COLUMN(probability);                           // of a bubble's sound, in percent
  std::string defaultTalkStr = Column("DefaultTalk");
  std::string bubbleTalkStr = Column("BubbleTalk");
  std::string functionID = Column("Function");
  Lines dtalkList, talkList;  // made of the two texts when they are first asked for

  READABLE const Lines& defaultTalk();
  READABLE const Lines& bubbleTalk();
  READABLE float SpeakMinTime() const;
  READABLE float SpeakMaxTime() const;
  READABLE std::vector<int> funcID() const;
};

// An entry of an NPC's menu.
class NpcFunctionItem : public Object {
 public:
  int funcID = Column("ID");
  std::string name = Column("Name");
  std::string COLUMN(SubType);
  int COLUMN(Type);
  int oneFuncOpen = Column("OneFuncOpen");
  int COLUMN(MarryStep);
  int COLUMN(ShowTips);
  std::string COLUMN(Icon);
  uint16_t COLUMN(ActID);
  int COLUMN(UnLockID);
};

}  // namespace game
