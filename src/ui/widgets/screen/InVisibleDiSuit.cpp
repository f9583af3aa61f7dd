/*
 * Sets the x scale to this screen's aspect over the standard one: 1600 by 720 gives 1.25.
 */
#include "ui/widgets/screen/InVisibleDiSuit.h"

#include "engine/scene/Transform.h"
#include "ui/widgets/screen/ScreenShape.h"

namespace game {

void InVisibleDiSuit::OnFirstFrame() {
  ScreenShape screen;
  GetTransform().SetLocalScale(
      {(screen.longSide / float(mStandW)) / (screen.shortSide / float(mStandH)), 1, 1});
}

}  // namespace game
