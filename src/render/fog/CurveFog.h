#pragma once

#include "engine/core/Colors.h"
#include "engine/core/Gradient.h"
#include "engine/scene/Component.h"

namespace game {

// The height fog.
class CurveFog : public Component {
 public:
  READABLE static Ref<CurveFog> instance();
  static inline float gradientRotationAdditive = 0, hCurveMultiplyAdditive = 0;
  static inline int fogStartAdditive = 0, fogEndAdditive = 0;
  static inline Color fogColorAdditive = kWhite;
  void UpdateDayNightGNDC(const Gradient& nightGndc, float blend);
  void UpdateDayNightData(float nightGradientRotation, int nightFogStart, int nightFogEnd,
                          float nightCurveMultiply);
  void CloseDayNight();
};

}  // namespace game
