#pragma once

#include "config/ParsedColumns.h"
#include "config/RowMap.h"

namespace game {

// The reward of a kind of wedding.
class MarryItem : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(MarryTypeDec);
  Nullable<std::string> COLUMN(MarryType);
  int64_t COLUMN(RewardId);
};

// The settings of a kind of wedding.
class MarryMiscellaneouItem : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(MarryType);
  Vector3 NpcPosition = PlaceIn(Column("NpcPosition"));
  int COLUMN(SceneId);
  int COLUMN(ForceDivorceMoneyType);
  int COLUMN(ForceDivorceMoneyNum);
  int COLUMN(Value);
  int COLUMN(Level);
};

class MarrySentimentItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(BlessWord);
};

class MarryfireworksItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Effect);
  int COLUMN(time);
};

class MarrynpcItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(NPC);
  int COLUMN(StoryID);
};

// A place to drink at, in the wedding's scene.
class MarryDrink : public Object {
 public:
  int COLUMN(ID);
  Vector3 Address = PlaceIn(Column("Address"));
  float COLUMN(Range);
};

}  // namespace game
