#include "features/character/FashionData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FashionData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool FashionData::DataLoaded() {
  return mDataLoaded;
}

}  // namespace game
