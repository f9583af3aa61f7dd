#include "features/guilds/rankings/RankDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

int RankDataProvider::GetAwardIconData(int, int) {
  NOT_BUILT_YET();
  return 0;
}

}  // namespace game
