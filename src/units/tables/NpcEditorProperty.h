#pragma once

#include "engine/scene/Component.h"

namespace game {

// Marks an NPC's place in a scene that is being designed, to be copied into the tables.
class NpcEditorProperty : public Component {
 public:
  int64_t ownerID = 0;

  void GetData(Vector3& position, float& yaw) const;  // in degrees
  std::string GetPosString() const;                   // "X,Y,Z,YAW"
};

}  // namespace game
