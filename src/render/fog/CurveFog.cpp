#include "render/fog/CurveFog.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

Ref<CurveFog> CurveFog::instance() {
  NOT_BUILT_YET();
}

void CurveFog::UpdateDayNightGNDC(const Gradient&, float) {
  NOT_BUILT_YET();
}

void CurveFog::UpdateDayNightData(float, int, int, float) {
  NOT_BUILT_YET();
}

void CurveFog::CloseDayNight() {
  NOT_BUILT_YET();
}

}  // namespace game
