#pragma once

#include <cstdint>
#include <string>

#include "net/values/ObjID.h"

namespace game {

class Tools {
 public:
  static std::string GetIdent(const ObjID& id);
  static uint32_t GetHashValueCase(const std::string& text);

  // Equal to within what the type can tell apart around 1.
  static bool FloatEqual(float a, float b);
  static bool DoubleEqual(double a, double b);
};

}  // namespace game
