#include "skills/buffs/IBuff.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void IBuff::PlayBuffEffectAdd() {
  NOT_BUILT_YET();
}

}  // namespace game
