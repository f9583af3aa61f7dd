#include "features/character/FashionJewelrysData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FashionJewelrysData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool FashionJewelrysData::DataLoaded() {
  return mDataLoaded;
}

}  // namespace game
