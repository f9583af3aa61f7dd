/*
 * Moves its object each frame by the change in gravity since the frame before, and clamps the
 * result to the limits.
 */
#include "ui/widgets/controls/UIGyroscope.h"

#include "engine/device/Phone.h"
#include "engine/scene/Transform.h"

namespace game {

void UIGyroscope::OnFirstFrame() {
  PATCHABLE(this);
  Phone::gyroscopeOn = true;
}

void UIGyroscope::OnFrame() {
  PATCHABLE(this);
  Vector3 gravity{Tool(Phone::gravity.x, 1, -1), Tool(Phone::gravity.y, 1, -1), 0};
  // With limits of -30 and 30 and a section of 0.3, the gain is 200: a change of 0.1 shifts the
  // object by 20. A section of 0 would divide by zero, so the old gain stays.
  if (sectionX != 0) meanX = (maxX - minX) / sectionX;
  if (sectionY != 0) meanY = (maxY - minY) / sectionY;
  Vector3 gain{isReverseX ? meanX : -meanX, isReverseY ? meanY : -meanY, 0};
  Vector3 place = GetTransform().LocalPosition() + (gravity - lastAttitude) * gain;
  GetTransform().SetLocalPosition({Tool(place.x, maxX, minX), Tool(place.y, maxY, minY), place.z});
  // It starts at zero, so the first frame applies the whole of the current gravity.
  lastAttitude = gravity;
}

float UIGyroscope::Tool(float origin, float max, float min) const {
  PATCHABLE(this, origin, max, min);
  return origin > max ? max : std::max(origin, min);
}

}  // namespace game
