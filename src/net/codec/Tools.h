/*
 * Declares static helpers that share nothing but two tolerances.
 */
#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "net/values/ObjID.h"

namespace game {

class Tools {
 public:
  static std::string GetIdent(const ObjID& id);
  static uint32_t GetHashValueCase(const std::string& text);

  // The gap between 1 and the next larger float, used as an absolute tolerance that doesn't scale
  // with the operands.
  static constexpr float FLT_EPSILON_ = std::numeric_limits<float>::epsilon();
  static constexpr double DBL_EPSILON_ = std::numeric_limits<double>::epsilon();
  // Equal to within these.
  static bool FloatEqual(float a, float b);
  static bool DoubleEqual(double a, double b);
};

}  // namespace game
