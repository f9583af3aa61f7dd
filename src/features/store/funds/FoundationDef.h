#pragma once

#include <cstdint>

namespace game {

// What the funds' panels and scripts share.
class FoundationDef {
 public:
  struct IconViewData {
    int64_t itemID = 0;  // of an item or a piece of equipment
    int64_t num = 0;
    bool band = false;  // bound to its owner
  };
};

}  // namespace game
