/*
 * Turns the dial by the angle that each drag event covers around its centre on the screen. Once
 * the dial is 30 degrees from the angle last noted, that angle is renewed and the sound plays, if
 * this drag hasn't had it. The noted angle outlasts a drag, so several short ones can add up to a
 * step.
 */
#include "ui/widgets/controls/DragRotation.h"

#include "audio/ui/UGUITool.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

void DragRotation::OnCreated() {
  PATCHABLE(this);
  rota_a = int(GetTransform().Angles().z);
  if (!audioClip)
    IResManager::Instance->LoadAsset(ResourcesDefine::mUINewSoundPath + "UI_YiNian_03",
                                     {this, &DragRotation::LoadVideoComplete}, {}, IResExtend::Ogg, true,
                                     false);
}

void DragRotation::LoadVideoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (auto* clip = dynamic_cast<AudioClip*>(o.Get())) audioClip = Own<AudioClip>(clip);
}

void DragRotation::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  startPost = false;
}
void DragRotation::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  SetDraggedRotation(eventData);
}
void DragRotation::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  startPost = false;
}

void DragRotation::SetDraggedRotation(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr int kStep = 30;  // degrees
  Transform& dial = GetTransform();
  Vector2 centre(eventData.pressCamera ? eventData.pressCamera->WorldToScreen(dial.Position())
                                       : dial.Position());
  Vector2 from = centre - eventData.position, to = from - eventData.delta;
  // The signed angle from `from` to `to`, by cross and dot product. With the centre at (0, 0), the
  // position (100, 0) and a delta of (0, 10), they are (-100, 0) and (-100, -10), which gives
  // about 5.7 degrees counterclockwise.
  float turn = std::atan2(from.x * to.y - from.y * to.x, glm::dot(from, to));
  dial.SetRotation(dial.Rotation() * FromEuler({0, 0, glm::degrees(turn)}));

  float angle = dial.Angles().z;
  if (int(std::abs(angle - float(rota_a))) < kStep) return;
  rota_a = int(angle);
  // The exchange comes first, so a step made before the clip has loaded uses up this drag's sound.
  if (!std::exchange(startPost, true) && audioClip) UGUITool::PlaySound(audioClip.Get(), 1, 1);
}

}  // namespace game
