/*
 * Defines the lookup of the apprentice condition, with NOT_BUILT_YET as its body.
 */
#include "features/social/apprentices/ApprenticeData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

CgCondition* ApprenticeData::GetCgCondition() {
  NOT_BUILT_YET();
}

}  // namespace game
