#pragma once

#include <optional>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/Nullable.h"

namespace game {

// A row of surface codes, by z index.
class DecData : public Object {
 public:
  Nullable<std::vector<uint8_t>> DecLineList;

  void ClearData();
};

// What a scene's ground is made of, as an asset; docs/world.md shows how one is authored.
class SceneDecData : public Asset {
 public:
  uint16_t SceneWidth = 0;  // in metres
  uint16_t SceneHeight = 0;
  float GridSize = 0;
  uint8_t MaxFloor = 0;
  Nullable<std::vector<Own<DecData>>> DecDataList;  // by x index
};

}  // namespace game
