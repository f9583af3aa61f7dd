/*
 * Describes the rows of the guilds' war, which fill themselves from their columns while they are
 * constructed. Positions are text in the files and are parsed into vectors at that point, so later
 * readers get numbers.
 */
#pragma once

#include "app/helpers/StringParseUntil.h"
#include "config/ParsedColumns.h"

namespace game {

// A territory.
class EndureWorldMap : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(TerritoryID);
  Nullable<std::string> COLUMN(TerritoryName);
  int COLUMN(MapType);
  Nullable<std::string> COLUMN(CanGetItemDec);
  Nullable<std::string> COLUMN(Icon);
  Vector3 Position = PlaceIn(Column("Position"));  // on the war's map
  Nullable<std::string> COLUMN(MinAuctionCapital);
  int64_t COLUMN(OccupyCountAwardID);
  int64_t COLUMN(DailyAwardID);
  int64_t COLUMN(FreeWorshipAwardID);
  int64_t COLUMN(ConsumeWorshipAwardID);
  int COLUMN(ConsumeWorshipCapitalValue);
};

class EndureWorldDefencesMapItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(PosID);
  int COLUMN(DefenceType);
  // Must stay above UIPos: members are initialised in the order of declaration, and UIPos is
  // parsed from this text.
  HIDDEN std::string mPlace = Column("UIPos");  // a row without one isn't kept
  // Empty text never reaches the parser; the zero vector stands in for it, and the loader then
  // drops the row.
  Vector3 UIPos = mPlace.empty() ? Vector3(0) : StringParseUntil::ParseStr2Vec3(mPlace);
  Nullable<std::string> COLUMN(IconName);
};

class WorldWarConfig : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(OpenLevel);
  int COLUMN(MaxDeclareCount);
  int COLUMN(OneTowerCost);
  int COLUMN(TrapCost);
};

class StatueItem : public Object {
 public:
  // The column is spelt "Id", so the COLUMN shorthand doesn't fit the field's name.
  int ID = Column("Id");
  uint8_t COLUMN(StatueType);
  Nullable<std::string> COLUMN(UIBgName);
  int64_t COLUMN(TitleId);
  int64_t COLUMN(FreeAwardID);
  int64_t COLUMN(ConsumeAwardID);
  int COLUMN(CostValue);
};

}  // namespace game
