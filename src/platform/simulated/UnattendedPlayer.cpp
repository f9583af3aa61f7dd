#include "platform/simulated/UnattendedPlayer.h"

#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"

namespace game {

static Vector2 MiddleOf(const SceneObject& widget) {
  Ref<RectTransform> rectangle = RectTransform::Of(&widget.GetTransform());
  return rectangle->LocalToScreen((0.5f - rectangle->Pivot()) * rectangle->Size());
}

void UnattendedPlayer::Install() {
  SceneObject& object = SceneObject::Create("UnattendedPlayer");
  object.SurviveSceneLoads();
  object.Add<UnattendedPlayer>();
}

bool UnattendedPlayer::CanTap(SceneObject& widget) {
  PATCHABLE(this, widget);
  return widget.IsActive() && Pointer::TouchCount() == 0 &&
         EventSystem::HitTopmost(MiddleOf(widget)) == &widget;
}

void UnattendedPlayer::Tap(SceneObject& widget) {
  PATCHABLE(this, widget);
  Pointer::Press(0, MiddleOf(widget));
  Pointer::Release(0);
}

void UnattendedPlayer::OnFrame() {
  PATCHABLE(this);
  if (onFrame) return onFrame();
  SceneObject* agree = SceneObject::Find("UIRoot/CanvasExtend/ResConnectInfo/content/CC/ResLoad/OK");
  if (agree && CanTap(*agree)) Tap(*agree);
}

}  // namespace game
