#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the partner table.
class PartnerItem : public Object {
 public:
  uint8_t quality = 0;
  std::string icon;
  std::string icon2;
  std::string model;
  bool IsHighRes = false;
};

}  // namespace game
