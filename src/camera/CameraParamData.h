/*
 * Declares a static store of camera parameter rows, which a load requested by Init fills, Clear
 * empties and GetCamera searches by mode number.
 */
#pragma once

#include "camera/CameraParams.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The game camera's parameters, by mode.
class CameraParamData : public IConfigData {
 public:
  IN_TIER(CameraParamData, Base, 17);

  static inline RowMap<int, CameraParams> mCameraParamDic;

  void Init() override;
  void Clear() override;
  static void LoadAwardDataComplete(const Own<Object>& o, const Value& obj);

  static CameraParams* GetCamera(int mode);
};

}  // namespace game
