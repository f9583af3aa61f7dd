#include "features/character/WeaponFashionData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void WeaponFashionData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool WeaponFashionData::DataLoaded() {
  return mDataLoaded;
}

}  // namespace game
