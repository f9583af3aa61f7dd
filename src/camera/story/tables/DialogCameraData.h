#pragma once

#include "camera/story/tables/DialogCameraInfo.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The field of view of the talk with an NPC. Scripts load and read it.
class DialogCameraData : public IConfigData {
 public:
  static inline RowMap<int64_t, DialogCameraInfo> mDialogCameraDic;

  void Init() override;
  void Clear() override;
  static void LoadDialogCameraComplete(const Own<Object>& o, const Value& obj);

  static DialogCameraInfo* GetInfoByID(int64_t npcID);
};

}  // namespace game
