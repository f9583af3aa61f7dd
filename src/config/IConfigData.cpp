/*
 * The base Init loads nothing, and the base Clear just resets mLoaded.
 */
#include "config/IConfigData.h"

namespace game {

void IConfigData::Init() {
  PATCHABLE(this);
}

void IConfigData::Clear() {
  PATCHABLE(this);
  mLoaded = false;
}

}  // namespace game
