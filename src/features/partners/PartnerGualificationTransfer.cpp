/*
 * Exports the qualification table by calling WriteLua with the name PartnerGualificationConf.
 */
#include "features/partners/PartnerGualificationTransfer.h"

namespace game {

void PartnerGualificationTransfer::LuaGo() {
  PATCHABLE(this);
  WriteLua("PartnerGualificationConf", 0);
}

}  // namespace game
