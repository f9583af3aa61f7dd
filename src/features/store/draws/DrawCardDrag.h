#pragma once

#include <array>

#include "engine/core/math/Geometry.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Component.h"

namespace engine {
class Camera;
}

namespace game {

// On the camera of a draw: a finger slides the cards, "DragCard_..." with the markers "1" to "8" on their
// edges, over the "DragArea" and over each other. A tap on a card chooses it, and disables this.
class DrawCardDrag : public Component {
 public:
  enum class ActionType { None, Click, Drag };

  ActionType actionType = ActionType::None;
  Ref<SceneObject> curDragObj;
  Vector3 targetPos{0};
  float moveSpeed = 10;
  float dragMinDistance = 40;   // in pixels
  bool detectiveHeight = true;  // the card rides on those below it
  bool bAlreadyDrag = false;
  float offsetY = 0.0018f;

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Follow(const Touch& touch);
  void Press();
  void Release();
  void Hold();
  void LiftOverCards();
  void DropCard();

  static constexpr size_t kMarkers = 8;

  Ref<Camera> cam;
  // The latest rays, and what they hit: a hit without a collider is a miss.
  Ray camRayClick, camRayMove;
  RayHit camRayClickHit, camRayMoveHit;
  std::array<Ray, kMarkers> objDownRay;  // from the card's markers
  std::array<RayHit, kMarkers> objDownRayHit;
  Ref<Collider> curDragCollider;  // off while the card is held, so that rays find what lies below
  HIDDEN Touch mFinger;           // the one that lands on a card, until it leaves
  Vector2 clickMousePosition{0};
};

}  // namespace game
