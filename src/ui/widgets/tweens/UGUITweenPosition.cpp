/*
 * Starts the move on the first frame if StartAwake asks for it.
 */
#include "ui/widgets/tweens/UGUITweenPosition.h"

namespace game {

void UGUITweenPosition::OnFirstFrame() {
  PATCHABLE(this);
  if (StartAwake) Move(to);
}

}  // namespace game
