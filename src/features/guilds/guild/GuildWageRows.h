/*
 * Row types for guild config tables, whose members are initialised from the columns of the row
 * being read. Two of them, GuildBigWageData and GuildGatherData, also own a map of child rows
 * taken from a second table.
 */
#pragma once

#include "config/RowMap.h"

namespace game {

// Red packets, wages, gathering and the chase.
class GuildActiveRedpackData : public Object {
 public:
  int64_t COLUMN(ID);
  int64_t COLUMN(ConfigId);
  int COLUMN(Active);
  int COLUMN(TimeMin);
  int COLUMN(TimeMax);
};

class GuildRedpackData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  int COLUMN(Type);
  int COLUMN(Money);
  int COLUMN(Amount);
};

class GuildFastAnswerData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(TextId);
};

class GuildBigWageItemData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(NameId);
  int COLUMN(Type);
  int COLUMN(StarNum);
  Nullable<std::string> COLUMN(HintTextId);
  int COLUMN(Money);
  int COLUMN(MaxCount);
};

class GuildBigWageData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(NameId);
  // The items come from their own table and are keyed by their ID, so an item is found by ID and
  // not by its position.
  RowMap<int64_t, GuildBigWageItemData> GuildBigWageItemDataList =
      ChildRows("guild_big_wage_item", &GuildBigWageItemData::ID);
};

class GuildWageData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(NameId);
  int COLUMN(Money);
  int COLUMN(MaxCount);
  Nullable<std::string> COLUMN(DescId);
  int COLUMN(Type);
  // The column is spelled "Wages_Id", unlike the member, so it is named explicitly. Renaming the
  // member leaves the lookup intact.
  int Wages_id = Column("Wages_Id");
  Nullable<std::string> COLUMN(IconPath);
};

// A place to gather at.
class GuildItemData : public Object {
 public:
  int64_t COLUMN(ID);
  int64_t COLUMN(ItemId);
  // Both vectors are marked as required, unlike the two ids above.
  Vector3 COLUMN(Pos).Required();
  Vector3 COLUMN(Rotate).Required();
};

class GuildGatherData : public Object {
 public:
  int64_t COLUMN(ID);
  float COLUMN(NpcId);
  // Places are keyed by their own ID; ItemId is an ordinary column of the place.
  RowMap<int64_t, GuildItemData> GuildItemDataList = ChildRows("guild_item", &GuildItemData::ID);
};

class GuildChaseItem : public Object {
 public:
  // Both members are plain strings, not Nullable ones, and take their lower-case names from the
  // columns.
  std::string COLUMN(cost);
  std::string COLUMN(award);
};

}  // namespace game
