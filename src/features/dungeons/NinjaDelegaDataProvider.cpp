/*
 * Both lookups of the role's daily activities consist of NOT_BUILT_YET alone and use no argument.
 */
#include "features/dungeons/NinjaDelegaDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

Own<NinjaDelegaDataItem> NinjaDelegaDataProvider::GetOneActivityData(int) {
  NOT_BUILT_YET();
}
int NinjaDelegaDataProvider::GetActivityLeftCount(int) {
  NOT_BUILT_YET();
}

}  // namespace game
