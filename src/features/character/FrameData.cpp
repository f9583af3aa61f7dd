#include "features/character/FrameData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

FrameItemData* FrameData::GetFrameItemData(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
