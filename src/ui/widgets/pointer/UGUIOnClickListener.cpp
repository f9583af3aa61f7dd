/*
 * Passes clicks and presses to its delegates together with the pointer's position, which is
 * converted when the event is handled and not taken from the event itself.
 */
#include "ui/widgets/pointer/UGUIOnClickListener.h"

#include "audio/ui/UGUIPlaySound.h"
#include "engine/device/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

namespace game {

static Vector2 PointerOnStandardScreen() {
  const Vector2 standard{1334, 750};
  // The camera's viewport gives 0 to 1 across its own area; without a main camera the whole screen
  // is used. There, (960, 540) on 1920 by 1080 becomes (667, 375).
  if (Camera* camera = Camera::Main())
    return Vector2(camera->ScreenToViewport({Pointer::Position(), 0})) * standard;
  return Pointer::Position() / Vector2(Screen::Width(), Screen::Height()) * standard;
}

UGUIOnClickListener& UGUIOnClickListener::Get(SceneObject& go) {
  PATCHABLE(go);
  return go.GetOrAdd<UGUIOnClickListener>();
}

void UGUIOnClickListener::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (sound) sound->OnClick();
  onClick(&GetSceneObject(), PointerOnStandardScreen());
}

void UGUIOnClickListener::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  ShowPress();
  onPress(&GetSceneObject(), true, PointerOnStandardScreen());
}

void UGUIOnClickListener::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // The handler comes before the release is shown, while on a press the feedback comes first.
  onPress(&GetSceneObject(), false, PointerOnStandardScreen());
  ShowRelease();
}

}  // namespace game
