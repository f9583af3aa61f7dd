/*
 * Lets one finger pick up a card with a ray from the camera, then tells a tap from a drag by how
 * far the finger moves. Each frame passes the touches to Follow, which calls Press, Hold and
 * Release by phase; these set actionType and targetPos, and OnFrame then glides the held card
 * towards targetPos. DropCard ends each hold and resets the shared state, so it has to run on
 * every way out.
 */
#include "features/store/draws/DrawCardDrag.h"

#include "engine/core/ValueConversion.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Graphic.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kCardReach = 2;
constexpr uint32_t kCardLayers = 1u << 0, kDragAreaLayers = 1u << 17;

RayHit Cast(const Ray& ray, uint32_t layers) {
  return Physics::CastRay(ray.origin, ray.direction, kCardReach, layers).value_or(RayHit());
}

bool HitNameHas(const RayHit& hit, std::string_view part) {
  return hit.collider && hit.collider->GetSceneObject().Name().find(part) != std::string::npos;
}

// The draw's own panel is a pane of glass over the table.
bool IsBehindUi(const Vector2& screen) {
  SceneObject* topmost = EventSystem::HitTopmost(screen);
  // A graphic with an alpha of 0 can be the topmost hit and still let the touch through to the
  // cards.
  return topmost && Ref(topmost->Get<Graphic>())->GetColor().a > 0;
}

// Gives the zero vector when the root, its canvas or a point on the canvas can't be found.
Vector3 PlaceOnUi(const Vector2& screen) {
  SceneObject* root = SceneObject::Find("UIRoot");
  RectTransform* rect = root ? RectTransform::Of(root->GetTransform().FindChild("CanvasUI")) : nullptr;
  Canvas* canvas = rect ? rect->GetSceneObject().Get<Canvas>() : nullptr;
  return canvas ? rect->ScreenToWorld(screen, canvas->camera.Get()).value_or(Vector3(0)) : Vector3(0);
}

}  // namespace

void DrawCardDrag::OnCreated() {
  PATCHABLE(this);
  cam = GetSceneObject().Get<Camera>();
}

void DrawCardDrag::OnFrame() {
  PATCHABLE(this);
  if (!cam) return;
  for (const Touch& touch : Pointer::Touches()) Follow(touch);
  if (actionType != ActionType::Drag || !curDragObj) return;
  Transform& card = curDragObj->GetTransform();
  // Covers a share of the remaining way: 0.02 s at speed 10 is a fifth of it. The clamp keeps a
  // frame longer than 0.1 s from overshooting the target.
  card.SetPosition(
      glm::mix(card.Position(), targetPos, std::clamp(float(Time::Delta()) * moveSpeed, 0.0f, 1.0f)));
}

void DrawCardDrag::Follow(const Touch& touch) {
  const bool lands = touch.phase == TouchPhase::Began;
  // While a card is held, only its own finger counts. Otherwise only a landing finger does, so one
  // that landed beside the cards can't pick one up by sliding onto it.
  if (curDragObj ? touch.fingerId != mFinger.fingerId : !lands || IsBehindUi(touch.position)) return;
  mFinger = touch;
  // A landing goes on to Hold below, so even the shortest tap has become a Click before its finger
  // lifts.
  if (lands) Press();
  if (touch.phase == TouchPhase::Canceled) return DropCard();
  if (touch.phase == TouchPhase::Ended) return Release();
  if (curDragObj) Hold();
}

void DrawCardDrag::Press() {
  PATCHABLE(this);
  camRayClick = cam->ScreenToRay(mFinger.position);
  camRayClickHit = Cast(camRayClick, kCardLayers);
  if (!HitNameHas(camRayClickHit, "DragCard")) return DropCard();
  clickMousePosition = mFinger.position;
  curDragCollider = camRayClickHit.collider;
  curDragObj = &curDragCollider->GetSceneObject();
  curDragCollider->SetEnabled(false);
  // Starts from the card's own place, or it would glide to the last card's target until a ray
  // meets the "DragArea".
  targetPos = curDragObj->GetTransform().Position();
  RaiseEvent("DragDrawCard", curDragObj.Get());
}

void DrawCardDrag::Release() {
  PATCHABLE(this);
  // Has to be read before DropCard resets it.
  if (actionType == ActionType::Click) {
    RaiseEvent("DrawCardDIYFinish", ToValue(PlaceOnUi(mFinger.position)));
    SetEnabled(false);
  }
  DropCard();
}

void DrawCardDrag::DropCard() {
  PATCHABLE(this);
  actionType = ActionType::None;
  bAlreadyDrag = false;
  if (!curDragCollider) return;
  std::exchange(curDragCollider, nullptr)->SetEnabled(true);
  curDragObj = nullptr;
}

void DrawCardDrag::Hold() {
  PATCHABLE(this);
  // With a minimum of 40, a finger 30 pixels away is still a Click, and at 41 it becomes a Drag
  // and raises the tip once. Back at 10 it stays a Drag, because bAlreadyDrag is set until the
  // card is dropped.
  if (glm::distance(clickMousePosition, mFinger.position) > dragMinDistance) {
    bAlreadyDrag = true;
    if (std::exchange(actionType, ActionType::Drag) != ActionType::Drag) RaiseEvent("DrawCardDragTip");
  } else if (!bAlreadyDrag) {
    actionType = ActionType::Click;
  }
  if (actionType != ActionType::Drag) return;
  camRayMove = cam->ScreenToRay(mFinger.position);
  camRayMoveHit = Cast(camRayMove, kDragAreaLayers);
  if (camRayMoveHit.collider && camRayMoveHit.collider->GetSceneObject().Name() == "DragArea")
    targetPos = camRayMoveHit.point;
  if (detectiveHeight && curDragObj) LiftOverCards();
}

void DrawCardDrag::LiftOverCards() {
  PATCHABLE(this);
  constexpr Vector3 kAboveMarker{0, 0.1f, 0}, kDown{0, -1, 0};
  Transform& card = curDragObj->GetTransform();
  std::optional<float> top;
  // Each marker casts down from 0.1 above itself, and the highest card found decides. Hits at 0.5
  // and 0.52 put the card at 0.5218 with the default offsetY.
  for (size_t i = 0; i < kMarkers; ++i) {
    Transform* marker = card.FindChild(std::to_string(i + 1));
    if (!marker) continue;
    objDownRay[i] = {marker->Position() + kAboveMarker, kDown};
    objDownRayHit[i] = Cast(objDownRay[i], kCardLayers);
    if (HitNameHas(objDownRayHit[i], "DragCard_")) top = std::max(top.value_or(0), objDownRayHit[i].point.y);
  }
  Vector3 place = card.Position();
  if (top) place.y = *top + offsetY;  // beside the others it keeps its height
  // The target gets the same height, or the glide in OnFrame would pull the card back to the
  // height of the area.
  targetPos.y = place.y;
  card.SetPosition(place);
}

}  // namespace game
