#pragma once

#include "engine/core/Object.h"

namespace game {

// A shape that a role can take.
class ChangeRoleData : public Object {
 public:
  int64_t Id = 0;
  std::string Skills;  // twelve ids separated by ","
  Vector3 Scale{0};    // zero keeps the unit's own
  Vector3 LookAtPoint{0};
  float GetOnRange = 0;
  Vector3 CtrlCenter{0};
  float CtrlRadius = 0;
  int64_t PartnerID = 0;
  bool IsPartner = false;
};

}  // namespace game
