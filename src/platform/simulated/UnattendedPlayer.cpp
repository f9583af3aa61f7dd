/*
 * Taps the screen in place of a person. Install puts the component on an object that outlives
 * scene changes and hands it the script string. Each frame runs the onFrame delegate or, while
 * none is set, looks for the download's OK button and taps it. Tap doesn't ask CanTap itself, so
 * callers have to ask first.
 */
#include "platform/simulated/UnattendedPlayer.h"

#include "engine/core/Log.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"

namespace game {

Vector2 UnattendedPlayer::MiddleOf(const SceneObject& widget) {
  PATCHABLE(widget);
  return Ref<RectTransform>(RectTransform::Of(&widget.GetTransform()))->MiddleOnScreen();
}

void UnattendedPlayer::Install(const std::string& script) {
  // The flag is static and outlives the component, so a new run has to clear what an earlier one
  // left.
  gaveUp = false;
  SceneObject& object = SceneObject::Create("UnattendedPlayer");
  object.SurviveSceneLoads();
  object.Add<UnattendedPlayer>().script = script;
}

bool UnattendedPlayer::CanTap(SceneObject& widget) {
  PATCHABLE(this, widget);
  return widget.IsActive() && Pointer::TouchCount() == 0 && EventSystem::CanBeTouched(widget);
}

void UnattendedPlayer::Tap(SceneObject& widget) {
  PATCHABLE(this, widget);
  Pointer::Press(0, MiddleOf(widget));
  Pointer::Release(0);
}

void UnattendedPlayer::GiveUp(const std::string& why) {
  PATCHABLE(this, why);
  Log::Exception(Error("{}", why));
  onFrame = {};
  gaveUp = true;
  Loop::Quit();
}

void UnattendedPlayer::OnFrame() {
  PATCHABLE(this);
  if (onFrame) return onFrame();
  SceneObject* agree = SceneObject::Find("UIRoot/CanvasExtend/ResConnectInfo/content/CC/ResLoad/OK");
  if (agree && CanTap(*agree)) Tap(*agree);
}

}  // namespace game
