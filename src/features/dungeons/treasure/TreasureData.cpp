#include "features/dungeons/treasure/TreasureData.h"
#include "engine/core/NotBuiltYet.h"

namespace game {

float TreasureDogActionData::GetRandomCd() const {
  NOT_BUILT_YET();
}

int TreasureDogActionData::GetActionId() const {
  NOT_BUILT_YET();
}

int TreasureDogActionData::GetTextId() const {
  NOT_BUILT_YET();
}

TreasureDogStateData* TreasureData::GetDogStateData(int) {
  NOT_BUILT_YET();
}

TreasureDogActionData* TreasureData::GetDogActionDataByDistance(float) {
  NOT_BUILT_YET();
}

}  // namespace game
