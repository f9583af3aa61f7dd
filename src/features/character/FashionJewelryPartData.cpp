#include "features/character/FashionJewelryPartData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FashionJewelryPartData::Init() {
  mDataLoaded = true;  // the start-up waits for it
  NOT_BUILT_YET();
}

bool FashionJewelryPartData::DataLoaded() {
  return mDataLoaded;
}

}  // namespace game
