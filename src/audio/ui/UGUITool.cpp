#include "audio/ui/UGUITool.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UGUITool::PlaySound(AudioClip*, float, float) {
  NOT_BUILT_YET();
}

}  // namespace game
