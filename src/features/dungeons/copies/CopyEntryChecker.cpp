#include "features/dungeons/copies/CopyEntryChecker.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

bool CopyEntryChecker::CheckNearCopyID(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
