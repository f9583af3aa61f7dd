/*
 * Exports the fetter table by calling WriteLua with the name PartnerFetterConf.
 */
#include "features/partners/PartnerFetterTransfer.h"

namespace game {

void PartnerFetterTransfer::LuaGo() {
  PATCHABLE(this);
  WriteLua("PartnerFetterConf", 0);
}

}  // namespace game
