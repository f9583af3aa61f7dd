#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "engine/core/math/Math.h"

namespace game {

// A point to which the server throws the role. It is offered between its two ranges, on the ground.
class PlayerSnatchItem : public Object {
 public:
  uint8_t COLUMN(Index);
  Vector3 Position{Column("X").As<float>(), Column("Y").As<float>(), Column("Z").As<float>()};
  uint8_t COLUMN(MinRange);
  uint8_t COLUMN(MaxRange);
};

class PlayerSnatchScene : public Object {
 public:
  uint16_t COLUMN(ID);
  std::vector<uint16_t> COLUMN(Group).Split(",");  // the scenes that have these points
  uint16_t COLUMN(Level);
  std::vector<Own<PlayerSnatchItem>> Points = ChildRows("Step");
};

// The jump points of the scenes.
class PlayerSnatch : public IConfigData {
 public:
  ON_DEMAND(PlayerSnatch);

  static inline RowMap<uint16_t, PlayerSnatchScene> mPlayerSnatchs;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<Own<PlayerSnatchItem>>* GetJumpPointsBySceneAndLevel(uint16_t sceneID,
                                                                                uint16_t level);
  static int GetSceneLevelByID(uint16_t sceneID);  // by a row's own id, not by its group
};

}  // namespace game
