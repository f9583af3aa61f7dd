#include "features/social/actions/SocialactionsData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

SocialactionData* SocialactionsData::GetSocialactionData(int64_t) {
  NOT_BUILT_YET();
}

SocialActionViewData* SocialactionsData::GetActionDataById(int) {
  NOT_BUILT_YET();
}

Vector3 SocialactionsData::GetStartPos(int, int) {
  NOT_BUILT_YET();
}

}  // namespace game
