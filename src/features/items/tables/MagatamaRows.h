/*
 * Holds the rows of the four gem tables. Most fields come straight from columns, but the socket
 * lists are filled by the loader after the row is constructed.
 */
#pragma once

#include "config/Column.h"
#include "features/items/CostText.h"

namespace game {

class MagatamaItem : public Object {
 public:
  int64_t ID = Column("Id").Required();
  int COLUMN(SubType).Required();
  Nullable<std::string> COLUMN(IconPath);
  // The ID of the next gem in the chain, where -1 marks the last.
  int64_t NextID = Column("NextMagatamaId").Required();
  int COLUMN(EquipLimitLevel).Required();
  int Level = Column("MagatamaLevel").Required();
  Nullable<std::string> NameId = Column("Name");
  Nullable<std::string> PropId = Column("BasicProp");
  Nullable<std::string> COLUMN(Desc);
};

// A piece of equipment's four sockets.
class MagatamaPosItem : public Object {
 public:
  int COLUMN(ID).Required();
  // Types and Limits run in parallel: entry 0 of both describes the first socket, so they must
  // grow together.
  std::vector<std::string> Types;
  std::vector<int> Limits;
};

class MagatamaCostItem : public Object {
 public:
  Nullable<std::string> COLUMN(ID);
  int COLUMN(Level).Required();
  int COLUMN(CostType).Required();
  int COLUMN(CostCoin).Required();
  int COLUMN(CostMaNum).Required();
  int COLUMN(StrengthenLevel).Required();
};

class MagatamaPosTypeData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Select);
  // Made from Select and therefore declared after it.
  std::vector<int> SelectList = FilledNumbers<int>(Select);  // the sub types that fit
};

}  // namespace game
