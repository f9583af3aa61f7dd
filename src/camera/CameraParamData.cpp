/*
 * Fills one static map from the cameraparam config. Init requests the load, LoadAwardDataComplete
 * merges the rows by Id, and GetCamera finds them once that has happened.
 */
#include "camera/CameraParamData.h"

namespace game {

void CameraParamData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"cameraparam", LoadAwardDataComplete, Versions::Channel}});
}

void CameraParamData::Clear() {
  PATCHABLE(this);
  ClearWith(mCameraParamDic);
}

void CameraParamData::LoadAwardDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mCameraParamDic, "cameraparams/cameraparam", "Id");
}

CameraParams* CameraParamData::GetCamera(int mode) {
  PATCHABLE(mode);
  return mCameraParamDic.Find(mode);
}

}  // namespace game
