/*
 * Reads the place and heading of its object in the world and writes them as text for the tables.
 */
#include "units/tables/NpcEditorProperty.h"
#include "engine/scene/Transform.h"

namespace game {

void NpcEditorProperty::GetData(Vector3& position, float& yaw) const {
  PATCHABLE(this, position, yaw);
  position = GetTransform().Position();
  yaw = GetTransform().Angles().y;
}

std::string NpcEditorProperty::GetPosString() const {
  PATCHABLE(this);
  Vector3 position;
  float yaw;
  GetData(position, yaw);
  // Steps are parts of a unit: 1.234 with 100 becomes 1.23. Adding 0.0 turns the -0 that -0.001
  // leaves into 0.
  auto rounded = [](float number, float steps) {
    return std::nearbyint(number * steps) / steps + 0.0f;
  };  // no -0
  return fmt::format("{},{},{},{}", rounded(position.x, 100), rounded(position.y, 100),
                     rounded(position.z, 100), rounded(yaw, 1));
}

}  // namespace game
