#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace game {

// Shifts its object with the phone's tilt, between limits of its local position.
class UIGyroscope : public Component {
 public:
  bool isReverseX = false, isReverseY = false;
  float maxX = 0, minX = 0, maxY = 0, minY = 0;
  float sectionX = 0.3f, sectionY = 0.3f;  // the change of gravity that takes it from limit to limit

  void OnFirstFrame() override;
  void OnFrame() override;
  float Tool(float origin, float max, float min) const;  // within the limits

 private:
  OPEN_TO_SCRIPTS;

  Vector3 lastAttitude{0};
  float meanX = 0, meanY = 0;
};

}  // namespace game
