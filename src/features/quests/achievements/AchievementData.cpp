#include "features/quests/achievements/AchievementData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

TitleItem* AchievementData::GetTitleItem(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
