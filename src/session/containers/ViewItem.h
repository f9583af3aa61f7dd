#pragma once

#include "session/mirror/GameViewObj.h"

namespace game {

// What a slot of one of the server's containers holds, as the server last told it.
class ViewItem : public Object {
 public:
  Own<IGameViewObj> viewObj;  // outlasts the server's slot, so that it can be read while its end is told
  std::string viewid;
  std::string script;  // what it is: "Equipment" for one
  std::string uniqueId;
  int64_t itemId = 0;
  bool bindStatus = true;
  int index = 0;  // the slot
  int amount = 0;
  int limitLevel = 1;
  int Owned = 0;
  int MyItemPutInMyBag = 0;
  int tabType = 0;

  // What the catalogue says of the item. ViewPortManager fills these in when all of a container is asked for.
  int ColorLevel = 0;
  int SortPriority = 0;
  uint16_t LimitLevel = 0;
  int EquipType = 0;

  // The order in which items are listed, by the catalogue's values: -1 when this one comes first, 1 when the
  // other does, 0 when it doesn't matter.
  virtual int CompareTo(const ViewItem* other) const;
};

}  // namespace game
