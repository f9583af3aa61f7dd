/*
 * Gives the bodies of the static lookups for social actions. Each consists of NOT_BUILT_YET alone
 * and reads none of its arguments, which is why the parameters have no names here.
 */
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

const std::vector<std::string>& SocialactionsData::GetSocialActions() {
  NOT_BUILT_YET();
}

std::string SocialactionsData::GetSocialAnimator(const std::string&, const std::string&) {
  NOT_BUILT_YET();
}

Vector3 SocialactionsData::GetBonePos(int, int) {
  NOT_BUILT_YET();
}

}  // namespace game
