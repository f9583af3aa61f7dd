#pragma once

#include "config/Column.h"

namespace game {

class DialogCameraInfo : public Object {
 public:
  int64_t ConfigID = Column("ID");  // the NPC's
  float COLUMN(CameraField);
};

}  // namespace game
