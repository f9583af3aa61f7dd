#include "ui/map/MapDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void MapDataProvider::SetClientUnitObjectData(const std::vector<Own<MsgSyncPos>>&) {
  NOT_BUILT_YET();
}

}  // namespace game
