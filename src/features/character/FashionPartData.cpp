#include "features/character/FashionPartData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FashionPartData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool FashionPartData::DataLoaded() {
  return mDataLoaded;
}

}  // namespace game
