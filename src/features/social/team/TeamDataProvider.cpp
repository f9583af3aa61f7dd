#include "features/social/team/TeamDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void TeamDataProvider::GetTeamDataList(std::vector<Own<TeamDataInfo>>&, bool) {
  NOT_BUILT_YET();
}

}  // namespace game
