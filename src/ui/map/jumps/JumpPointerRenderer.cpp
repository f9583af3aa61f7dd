/*
 * Shows one jump point where the camera sees it and sends the jump when the marker is tapped.
 * SetCanvasAndRoot and SetData have to be called before OnFrame does any work. Each frame then
 * tests sight, range and open panels, shows or hides the marker, and brings its distance text and
 * place up to date. JumpDistSort orders markers by the same distance that the text shows.
 */
#include "ui/map/jumps/JumpPointerRenderer.h"

#include "actions/movement/MoveComponent.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "session/commands/GameCommand.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/map/jumps/PlayerSnatch.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void JumpPointerRenderer::OnCreated() {
  PATCHABLE(this);
  mWidgets.Find(GetTransform());
  SetClick(*this, {this, &JumpPointerRenderer::OnJumpToPoint});
}

void JumpPointerRenderer::OnDestroyed() {
  PATCHABLE(this);
  // The handler leads to this component, so it must not outlive it.
  if (auto* listener = GetSceneObject().Get<UGUIEventListener>()) listener->onClick = {};
}

void JumpPointerRenderer::SetCanvasAndRoot(RectTransform* root, Canvas* canvas) {
  PATCHABLE(this, root, canvas);
  mRoot = root;
  mCanvas = canvas;
}

void JumpPointerRenderer::SetData(const Own<PlayerSnatchItem>& point) {
  PATCHABLE(this, point);
  mItem = point;
}

// Without a root OnFrame returns at once, so it does not touch the forgotten widgets.
void JumpPointerRenderer::Destory() {
  PATCHABLE(this);
  mWidgets.Forget();
  SetCanvasAndRoot(nullptr, nullptr);
}

void JumpPointerRenderer::OnFrame() {
  PATCHABLE(this);
  if (!mRoot || !mItem || !UnitObjectManager::Role() || !CameraNow()) return;
  const GUIManager& panels = *GUIManager::Instance;
  bool seen = !IsBehindCollision() && InCamera();
  bool shown = IsInRange() && seen && !IsTakePhoto() && !panels.HasView("StoryPlotPanel") &&
               !panels.HasView("SerialCGPanel");
  // The bool becomes a scale of 1 or 0, written only when it differs from the present one.
  if (mSelfTransform->LocalScale() != Vector3(shown)) ShowByScale(*mSelfTransform, shown);
  if (!shown) return;
  // The text is made anew only when the whole metres change: going from 12.9 to 12.1 leaves it at
  // 12.
  if (int metres = int(GetDistance()); std::exchange(mLastDistance, metres) != metres)
    mDistanceText->SetContent(std::to_string(metres) + TextData::GetText("UI_bell_026"));
  FollowPoint();
}

void JumpPointerRenderer::FollowPoint() {
  std::optional<Vector2> place =
      mRoot->ScreenToLocal(Ref(CameraNow())->WorldToScreen(mItem->Position), mCanvas->ViewCamera());
  if (!place) return;
  // Keeps the marker inside the root: 1000 by 600 with a marker of 80 by 80 allows 420 and 220
  // each way, so (500, 100) becomes (420, 100).
  const Vector2 limit = mRoot->Size() / 2.0f - mSelfTransform->SizeDelta();
  const Vector2 inside = glm::max(glm::min(*place, limit), -limit);
  mSelfTransform->SetAnchoredPosition(inside);
  TurnUpTo(*mArrow, inside);
}

bool JumpPointerRenderer::InCamera() const {
  PATCHABLE(this);
  return CameraNow() && CameraNow()->Sees(mItem->Position);
}

bool JumpPointerRenderer::IsBehindCollision() {
  PATCHABLE(this);
  constexpr float kAboveHead = 0.5f, kUsualEyeHeight = 2.5f;
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !CameraNow()) return false;
  const CharacterController* body = role->MoveComponent ? role->MoveComponent->CharacterCtrl() : nullptr;
  // A body 1.8 high puts the eye 2.3 above the role's position.
  Vector3 eye = role->Position() + kUp * (body ? body->Height() + kAboveHead : kUsualEyeHeight);
  mTempCheckPoint = mItem->Position + kUp * mOffsetY;
  // One hit in these layers between the eye and the raised point is enough to hide the marker.
  return Physics::CastLine(eye, mTempCheckPoint, Layers::Mask({"Default", "Ground", "Build"})).has_value();
}

bool JumpPointerRenderer::IsInRange() const {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return false;
  float distance = GameTools::Distance2D(role->Position(), mItem->Position);
  // Both limits are themselves out of range. Height does not count here but does in GetDistance: a
  // point 30 away and 40 up is tested as 30 and shown as 50.
  return distance > mItem->MinRange && distance < mItem->MaxRange;
}

bool JumpPointerRenderer::IsTakePhoto() const {
  PATCHABLE(this);
  return GUIManager::Instance->HasView(UIPanelIDDefine::paizPanel);
}

float JumpPointerRenderer::GetDistance() const {
  PATCHABLE(this);
  constexpr float kWithoutRole = 1000;
  RoleObject* role = UnitObjectManager::Role();
  // Without a role all markers are equally far, so Compare gives 0 for them.
  return role ? glm::distance(role->Position(), mItem->Position) : kWithoutRole;
}

void JumpPointerRenderer::OnJumpToPoint(SceneObject* go) {
  PATCHABLE(this, go);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !role->SelfVisible() || role->moveType == GameDefine::MoveType::FLY) return;
  if (Ref<MoveComponent> move = role->MoveComponent) {
    // Automatic movement and a jump under way are stopped before the request goes out with the
    // role's position.
    if (move->IsMoving()) move->StopAutoMove(true, true);
    if (move->mIsFly) move->StopJump();
  }
  GameCommand::SendFlyToServer(GameCommand::MOTION_MODE::MMODE_MOTION_SNATCH, mItem->Index, role->Position());
}

int JumpDistSort::Compare(JumpPointerRenderer& x, JumpPointerRenderer& y) const {
  PATCHABLE(this, x, y);
  float first = x.GetDistance(), second = y.GetDistance();
  // A positive result puts x after y, so a marker at 12 metres comes before one at 30.
  return first > second ? 1 : first < second ? -1 : 0;
}

}  // namespace game
