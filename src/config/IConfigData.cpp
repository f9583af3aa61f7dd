#include "config/IConfigData.h"

namespace game {

void IConfigData::Init() {}

void IConfigData::Clear() {
  mLoaded = false;
}

}  // namespace game
