#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// A partner that the role owns.
class PartnerInfo : public ViewItem {
 public:
  int state = 0;
  int level = 0;
  int power = 0;
  int star = 0;
  int starLevel = 0;
  int64_t exp = 0;
  int64_t upExp = 0;
};

// What a partner wears, for the scripts.
class PartnerEquipInfo : public ViewItem {
 public:
  int64_t partnerId = 0;
  int pos = 0;
};

}  // namespace game
