#include "features/partners/PartnerBattleDataManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void PartnerBattleDataManager::ServerMsg(const VarList&) {
  NOT_BUILT_YET();
}

PartnerBattle* PartnerBattleDataManager::GetPartnerBattleData(const ObjID&) {
  NOT_BUILT_YET();
}

}  // namespace game
