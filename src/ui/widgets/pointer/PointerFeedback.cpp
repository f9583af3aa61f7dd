/*
 * Passes presses and releases on to whichever of sound and scale has been entered; a release goes
 * to the scale alone.
 */
#include "ui/widgets/pointer/PointerFeedback.h"

#include "audio/ui/UGUIPlaySound.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/pointer/UGUIButtonScale.h"

namespace game {

void PointerFeedback::ShowPress() {
  if (sound) sound->OnPress();
  if (bs) bs->GetSceneObject().Send("OnPress");
}

void PointerFeedback::ShowRelease() {
  if (bs) bs->GetSceneObject().Send("OnUp");
}

}  // namespace game
