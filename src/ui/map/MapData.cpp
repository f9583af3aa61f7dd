#include "ui/map/MapData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

SceneIdComparision* MapData::GetSceneNpcData(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
