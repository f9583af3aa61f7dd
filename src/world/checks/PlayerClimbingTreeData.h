#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/SharedRows.h"
#include "config/loading/OnDemand.h"

namespace game {

// A place where the role can climb.
class PlayerClimbingItem : public Object {
 public:
  uint8_t COLUMN(Index);
  Vector3 Position{Column("X").As<float>(), Column("Y1").As<float>(), Column("Z").As<float>()};  // its foot
  Vector3 uPosition{Position.x, Column("Y2").As<float>(), Position.z};  // and its top
  float COLUMN(AY);
  float COLUMN(Radius);
};

class PlayerClimbingScene : public Object {
 public:
  uint16_t COLUMN(ID);
  Nullable<std::vector<uint16_t>> Group = ReadScenes(Column("Group"));
  uint16_t COLUMN(Level);  // the role's, from which the points count
  SharedRows<PlayerClimbingItem> Points = ReadPoints();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Nullable<std::vector<uint16_t>> ReadScenes(const std::string& text);
  HIDDEN static SharedRows<PlayerClimbingItem> ReadPoints();
};

class PlayerClimbingTreeData : public IConfigData {
 public:
  ON_DEMAND(PlayerClimbingTreeData);

  static inline RowMap<uint16_t, PlayerClimbingScene> mPlayerClimbingData;
  static inline bool mShowClimbHandle = false;  // scripts set it while they show the handle

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static const SharedRows<PlayerClimbingItem>& GetClimbingPointsBySceneAndLevel(uint16_t sceneID,
                                                                                uint16_t level);
};

}  // namespace game
