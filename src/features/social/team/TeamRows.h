#pragma once

#include "config/ParsedColumns.h"
#include "config/RowMap.h"

namespace game {

// What a team can be formed for.
class TeamItem : public Object {
 public:
  int64_t COLUMN(id);
  int COLUMN(maintype);
  Nullable<std::string> COLUMN(maindesc);
  int COLUMN(type);
  Nullable<std::string> COLUMN(desc);
  int COLUMN(minmember);
  int COLUMN(maxmember);
  int COLUMN(minlevel);
  int COLUMN(maxlevel);
  int64_t COLUMN(targetid);
  bool select = false;  // for scripts
  int COLUMN(ActID);
  std::string ext;  // for scripts
  int64_t COLUMN(NpcId);
  Vector3 Pos = PlaceIn(Column("Pos"));
  int COLUMN(SceneId);
  int64_t partnerid = Column("PartnerChallenge");
  uint8_t COLUMN(BtnHide);
  uint8_t COLUMN(Robot);
  bool COLUMN(NeedList).Is<uint8_t>(1);  // in a main type's first row: keeps it out of the list of types
  uint16_t COLUMN(LinkID);
  int COLUMN(ActShortCut);
  int COLUMN(ShortCutType);

  // Without the lower limits, the activity and the shortcuts.
  static Own<TeamItem> Clone(const TeamItem& src);
};

// A place where nobody follows the leader.
class TeamFollow : public Object {
 public:
  int sceneId = Column("scene");
  float posX = 0, posY = 0, posZ = 0;
  float radius = 0;
};

class TeammateProvenceData : public Object {
 public:
  Nullable<std::string> id = Column("ID");
  int turnType = Column("TurnType");
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> provence = Column("Provence");
};

// What it costs to raise a comrade's title to a colour.
class ComradeCost : public Object {
 public:
  int id = Column("ID");
  int colorType = Column("TitleColor");
  int cost = Column("UpgradeCost");
};

// A team's extra reward at an intimacy.
class TeamRewardDate : public Object {
 public:
  int mId = Column("ID");
  int mIntimacy = Column("Intimacy");
  int mIntiBenefits = Column("IntiBenefits");
};

}  // namespace game
