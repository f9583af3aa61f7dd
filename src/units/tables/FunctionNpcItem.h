#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// A row of the table "func_npc": an NPC that offers a talk or a service.
class FunctionNpcItem : public Object {
 public:
  int64_t NpcId = Column("ID");
  std::string COLUMN(Script);
  std::string COLUMN(Resource);
  std::string COLUMN(HighResource);
  float COLUMN(MoveSpeed);
  std::string COLUMN(NpcFunctionName);  // the text above its name
  std::string COLUMN(FuncIcon);
  std::string COLUMN(FootEffect);
  int COLUMN(NotQuit);  // 1: hidden without taking its leave

  float COLUMN(SpringRange);
  int COLUMN(ChatButton);
  int COLUMN(CantTalk);
  // Keywords of the chat, and the story line that answers each.
  Nullable<std::vector<std::string>> COLUMN(TalkFontIds).Split(",").OrNothing();
  Nullable<std::vector<std::string>> BubbleIds = Column("BubbleId").Split(",").OrNothing();

  float COLUMN(TaskTriggerRadius).Or(1);
  std::string COLUMN(HitAction);
  int COLUMN(WorldCGID);
  int64_t COLUMN(EventFuncId);
  int COLUMN(IsGuildParty);
  int COLUMN(GuildPartyToMeal);

  // What it shows when the role comes near.
  uint8_t showNight = Column("ShowNight");
  float actionRange = Column("ShowSpring");
  std::string actionName = Column("ShowAction");
  std::string actionEffect = Column("ShowEffect");
  float interval = Column("ShowTime");
};

}  // namespace game
