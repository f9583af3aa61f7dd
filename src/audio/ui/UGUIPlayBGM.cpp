#include "audio/ui/UGUIPlayBGM.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UGUIPlayBGM::PlayBGM() {
  NOT_BUILT_YET();
}
void UGUIPlayBGM::StopBGM() {
  NOT_BUILT_YET();
}

}  // namespace game
