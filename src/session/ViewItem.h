#pragma once

#include "engine/core/Object.h"

namespace game {

class GameViewObj;

// What a container of the server holds in one slot, as panels read it. Each kind of thing adds its own
// fields.
class ViewItem : public Object {
 public:
  Ref<GameViewObj> viewObj;  // the mirrored object
  std::string viewid;        // of the container
  std::string script;
  std::string uniqueId;
  int64_t itemId = 0;  // its row in the catalogue
  bool bindStatus = true;
  int index = 0;  // of the slot
  int amount = 0;
  int limitLevel = 1;
  int Owned = 0;
  int MyItemPutInMyBag = 0;
  int tabType = 0;

  // From the catalogue.
  int ColorLevel = 0;
  int SortPriority = 0;
  uint16_t LimitLevel = 0;
  int EquipType = 0;
};

}  // namespace game
