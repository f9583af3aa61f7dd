#pragma once

#include "config/Column.h"
#include "net/values/ObjID.h"

namespace game {

// A piece of a story. Most of it is for the scripts that show it.
class StoryItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(NoComplete).Or(1);
  uint8_t COLUMN(Type);  // 1 a video, 2 and 5 talk bubbles, 3 and 4 a cutscene
  Nullable<std::string> COLUMN(Path);
  int COLUMN(NpcId);  // who speaks; 0: the own role
  ObjID objId;
  Nullable<std::string> COLUMN(Content);
  std::vector<int> COLUMN(NextID).Split(",");
  int COLUMN(BossSound);
  int COLUMN(Skip).Or(1);
  uint8_t COLUMN(Pause).Or(1);
  float COLUMN(Time).Or(3);  // until the next bubbles
  Nullable<std::string> COLUMN(EmojiName);
  Vector3 COLUMN(Position);
  Nullable<std::string> COLUMN(Action);
  int delay = 0, nextBB = 0;  // "NextBB" has both
  bool isSkill = Column("IsSkillBB").Is(1);
  bool needSynchronous =
      Column("NeedSynchronous").Is(1);  // the game camera goes on from the shot `cgCameraName`
  Nullable<std::string> cgCameraName = Column("CGCameraName");
  uint8_t COLUMN(ContentPit);
  int COLUMN(whetherDisplay);
  int COLUMN(KillThreshold);
  int COLUMN(waitTime);
  int BubbleLateTime = Column("BubbleLateTime").As<int>() / 1000;  // whole seconds
  Nullable<std::string> COLUMN(CgPicture);
  uint8_t COLUMN(Lan);  // 1: there is a cutscene for each language
  bool COLUMN(PopViewStatus).Is<uint8_t>(1);
  bool COLUMN(RetainBGM).Is<uint8_t>(1);
  Nullable<std::string> COLUMN(CloseOpenPanel);
};

}  // namespace game
