#pragma once

#include "engine/core/Object.h"

#include "net/values/ObjID.h"

namespace game {

class PartnerBattle : public Object {
 public:
  ObjID objId;
  int64_t partnerId = 0;
  int angleRate = 0;
  bool matchStatus = false;
};

class VarList;

// The partners that fight beside the role.
class PartnerBattleDataManager {
 public:
  static void ServerMsg(const VarList& varlist);
  static PartnerBattle* GetPartnerBattleData(const ObjID& objid);
};

}  // namespace game
