#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/pvp/wars/VantorWarRows.h"

namespace game {

// The war of the camps: its machines, mounts and flag points.
class VantorWarData : public IConfigData {
 public:
  IN_TIER(VantorWarData, Extend, 48);

  static inline RowMap<int, WarMachineItem> mMachineDic;
  static inline RowMap<int, WarMountItem> mMountDic;
  static inline RowMap<int, WarMapItem> mWarMapDic;  // Clear keeps it

  void Init() override;
  void Clear() override;
  void LoadMachinesComplete(const Own<Object>& o, const Value& obj);
  void LoadMountsComplete(const Own<Object>& o, const Value& obj);
  void LoadMapComplete(const Own<Object>& o, const Value& obj);

  static WarMachineItem* GetMachineDataById(int id);
  static WarMountItem* GetMountDataById(int id);
  static WarMapItem* GetWarMapItemUIPosByNpcPos(const Vector3& pos);  // within a metre, at any height
  static Vector2 GetWarFlagUIPos(int id);
  static Vector3 GetWarFlagScenePos(int id);
};

}  // namespace game
