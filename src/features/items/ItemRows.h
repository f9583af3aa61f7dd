#pragma once

#include "config/Column.h"

namespace game {

class MedicineItem : public Object {
 public:
  int64_t itemId = Column("ID");
  int type = Column("Type");
};

class EquipStarDataItem : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(RandomEntryProb);  // for each star from the first on
};

// How further slots of the bag are unlocked.
class PackageBoxUnlockData : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Item);
  int COLUMN(Limit);
  Nullable<std::string> COLUMN(Capital);
};

}  // namespace game
