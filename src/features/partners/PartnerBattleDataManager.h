#pragma once

namespace game {

class VarList;

// The partners that fight beside the role.
class PartnerBattleDataManager {
 public:
  static void ServerMsg(const VarList& varlist);
};

}  // namespace game
