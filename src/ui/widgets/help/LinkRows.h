#pragma once

#include "config/ParsedColumns.h"

namespace game {

// A way to somewhere in the game, for the scripts: a panel to open, or an NPC or place to reach.
class LinkItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(UIPanel);
  int COLUMN(Organize);
  std::vector<int64_t> COLUMN(Params).Split(",");
  std::string COLUMN(Des1);
  std::string COLUMN(Des2);
  std::string COLUMN(StrongDes);
  int COLUMN(OpenLevel);
  std::string COLUMN(Pic);
  std::string COLUMN(NamePic);
  int COLUMN(GoType);
  int COLUMN(NpcId);
  int COLUMN(SceneId);
  Vector3 Pos = PlaceIn(Column("Pos"));
  std::string COLUMN(CustomType);
  int COLUMN(NinjaDelegaId);
  std::string COLUMN(NoActivetyDec);  // shown while the activity isn't open
  uint8_t COLUMN(CopyType);
  int COLUMN(Order);
};

// The stream of comments over a story's movie.
class BarrageItem : public Object {
 public:
  int COLUMN(ID);  // the movie's plot
  int COLUMN(CgBarrageInterval);
  int COLUMN(CgBarrageMaxNum);  // at once
};

}  // namespace game
