/*
 * Loads the dialog_camera table and keeps its rows by ConfigID. Init only starts the loading; the
 * rows arrive in LoadDialogCameraComplete, and GetInfoByID can find them from then on.
 */
#include "camera/story/tables/DialogCameraData.h"

namespace game {

void DialogCameraData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"dialog_camera", LoadDialogCameraComplete, Versions::Channel}});
}

void DialogCameraData::Clear() {
  PATCHABLE(this);
  ClearWith(mDialogCameraDic);
}

void DialogCameraData::LoadDialogCameraComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mDialogCameraDic, "dialog_cameras/dialog_camera", &DialogCameraInfo::ConfigID);
}

DialogCameraInfo* DialogCameraData::GetInfoByID(int64_t npcID) {
  PATCHABLE(npcID);
  return mDialogCameraDic.Find(npcID);
}

}  // namespace game
