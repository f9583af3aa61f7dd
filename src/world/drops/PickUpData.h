#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"
#include "features/items/EquipDataItem.h"
#include "features/items/ItemDataItem.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// One dropped item, or one piece of dropped money.
class PickUpData : public Object {
 public:
  bool bMoney = false;
  Vector3 npcPos{1};          // where it appears
  Vector3 dropItemEndPos{1};  // and lands
  std::string strPickupIdent;
  Own<ItemDataItem> iInfo;  // it has one of the two rows
  Own<EquipDataItem> eInfo;
  int64_t ItemId = 0;
  int64_t amount = 0;
  int ColorLevel = 0;
  int bindStates = 0;
  std::string path;           // of its model
  bool clientEffect = false;  // a script's drop, of which the server isn't told
  Ref<SceneObject> effect;    // destroyed with the drop

  HIDDEN const CatalogueItem* Row() const {
    return iInfo ? static_cast<const CatalogueItem*>(iInfo.Get()) : eInfo.Get();
  }
};

}  // namespace game
