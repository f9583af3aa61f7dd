/*
 * Exports the partner table by calling WriteLua with the name PartnerConf.
 */
#include "features/partners/PartnerDataTransfer.h"

namespace game {

void PartnerDataTransfer::LuaGo() {
  PATCHABLE(this);
  WriteLua("PartnerConf", 0);
}

}  // namespace game
