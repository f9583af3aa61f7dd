#include "render/quality/QualityCulling.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

bool QualityCulling::IsGamePlaying() {
  NOT_BUILT_YET();
}

}  // namespace game
