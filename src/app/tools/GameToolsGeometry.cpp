/*
 * Answers geometric questions for game code: whether a point lies in a shape, how far or how steep
 * something is, where the ground is, and how world and screen places map to each other. It also
 * makes random offsets and jagged paths. The public methods are mostly thin fronts for a few local
 * helpers. The path methods share the member `paths`, and Distance2D writes to shared scratch
 * vectors, so these depend on state that the next call overwrites.
 */
#include <glm/gtc/constants.hpp>

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/math/Random.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "ui/panels/GUIManager.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// `degree` is the full opening of the sector, half to each side of `forward`: 90 admits directions
// up to 45 degrees away. The edge counts as inside, and a negative radius or opening contains
// nothing.
bool IsInSector(const Vector3& pos, const Vector3& forward, float radius, float degree,
                const Vector3& otherPos) {
  if (radius < 0 || degree < 0 || glm::distance(pos, otherPos) > radius) return false;
  return AngleBetween(forward, otherPos - pos) <= degree / 2;
}

// The ray starts at height 100 and points straight down, so ground above that is not found. A miss
// gives 0, which a caller can't tell from ground at height 0.
float GroundBelow(float x, float z) {
  std::optional<RayHit> hit = Physics::CastRay({x, 100, z}, {0, -200, 0});
  return hit ? hit->point.y : 0;
}

// Goes from world to screen with the main camera, then from screen to the local space of the
// extended canvas. Without a main camera, or when the second step gives no place, the result is
// (0, 0).
Vector2 PlaceOnCanvas(const Vector3& pos) {
  Ref<Canvas> canvas = GUIManager::Instance->ExtendCanvas;
  Ref<RectTransform> rectangle = GUIManager::Instance->ExtendRectTransform;
  Camera* camera = Camera::Main();
  if (!camera) return Vector2(0);
  return rectangle->ScreenToLocal(Vector2(camera->WorldToScreen(pos)), canvas->camera.Get())
      .value_or(Vector2(0));
}

}  // namespace

bool GameTools::InCircle(const Vector2& circleCenter, float radius, const Vector2& point) {
  PATCHABLE(circleCenter, radius, point);
  return radius >= 0 && glm::distance(circleCenter, point) <= radius;
}

// Both borders belong to the ring. The smaller radius has to come first, or no point is inside.
bool GameTools::InRing(const Vector2& enter, float radius1, float radius2, const Vector2& point) {
  PATCHABLE(enter, radius1, radius2, point);
  float distance = glm::distance(enter, point);
  return radius1 >= 0 && radius2 >= 0 && radius1 <= distance && distance <= radius2;
}

bool GameTools::InBall(const Vector3& center, float radius, const Vector3& point) {
  PATCHABLE(center, radius, point);
  return radius >= 0 && glm::distance(center, point) <= radius;
}

// The corners must follow one another around the shape, in either direction. A point is inside
// when it lies on the same side of both edges of each opposite pair. For corners (0,0), (4,0),
// (4,2), (0,2), the point (1,1) gives products 4*4 and 6*2, so it is inside; (5,1) gives -2*10 for
// the second pair and is outside.
bool GameTools::InRect(const Vector2& p, const Vector2& p1, const Vector2& p2, const Vector2& p3,
                       const Vector2& p4) {
  PATCHABLE(p, p1, p2, p3, p4);
  return GetCross(p1, p2, p) * GetCross(p3, p4, p) >= 0 && GetCross(p2, p3, p) * GetCross(p4, p1, p) >= 0;
}

// With y pointing up, the result is positive when p lies to the left of the way from p1 to p2,
// negative to the right and 0 on the line.
float GameTools::GetCross(const Vector2& p1, const Vector2& p2, const Vector2& p) {
  PATCHABLE(p1, p2, p);
  return (p2.x - p1.x) * (p.y - p1.y) - (p2.y - p1.y) * (p.x - p1.x);
}

bool GameTools::InSector(const Vector3& pos, const Vector3& forward, float radius, float degree,
                         const Vector3& otherPos) {
  PATCHABLE(pos, forward, radius, degree, otherPos);
  return IsInSector(pos, forward, radius, degree, otherPos);
}

bool GameTools::InSector2D(const Vector3& pos, const Vector3& forward, float radius, float degree,
                           const Vector3& otherPos) {
  PATCHABLE(pos, forward, radius, degree, otherPos);
  // Taking over the other's height removes the height difference from both distance and angle.
  // `forward` is used as given, so a slope in it still widens the angle.
  return IsInSector({pos.x, otherPos.y, pos.z}, forward, radius, degree, otherPos);
}

bool GameTools::PointOnVectorLeft(const Vector3& srcVector, const Vector3& point) {
  PATCHABLE(srcVector, point);
  return glm::dot(srcVector, Vector3(point.x, srcVector.y, point.z)) < 0;
}

// The angle is in degrees, and the axis may have any length except zero, as it is normalized here.
Vector3 GameTools::RotateRound(const Vector3& vec, const Vector3& axis, float angle) {
  PATCHABLE(vec, axis, angle);
  return glm::angleAxis(glm::radians(angle), Normalized(axis)) * vec;
}

Quaternion GameTools::GetRotationY(const Quaternion& q) {
  PATCHABLE(q);
  return {q.w, 0, q.y, 0};
}

Vector3 GameTools::GetPosXZ(const Vector3& vec) {
  PATCHABLE(vec);
  return {vec.x, 0, vec.z};
}

float GameTools::Distance2D(const Vector3& p1, const Vector3& p2) {
  PATCHABLE(p1, p2);
  // These two members are scratch space, so nothing can be kept in them across a call.
  vecTemp2D1 = {p1.x, p1.z};
  vecTemp2D2 = {p2.x, p2.z};
  return glm::distance(vecTemp2D1, vecTemp2D2);
}

// The elevation of `other` seen from `unit`, in degrees, positive when it is higher. An offset of
// (4, 3, 0) has length 5 and gives asin(0.6), about 36.9. The clamp stops a rounding error from
// pushing the ratio past 1, where asin yields no number. Two units in one place give 0.
float GameTools::GetASinAngleY(const IUnitObject& unit, const IUnitObject& other) {
  PATCHABLE(unit, other);
  Vector3 offset = other.Position() - unit.Position();
  float distance = glm::length(offset);
  return distance > 0 ? glm::degrees(std::asin(std::clamp(offset.y / distance, -1.0f, 1.0f))) : 0;
}

Vector3 GameTools::GetRandomVector3(float offset) {
  PATCHABLE(offset);
  Vector3 vector;
  for (int axis = 0; axis < 3; ++axis) vector[axis] = Random::Range(-offset, offset);
  return vector;
}

Vector3 GameTools::GetRandomVector3Locky(float offset) {
  PATCHABLE(offset);
  float x = Random::Range(-offset, offset);
  float z = Random::Range(-offset, offset);
  return {x, 0, z};
}

// The offset fills a square, not a circle: with r = 10 the result can be about 14.1 away. The
// height is kept.
Vector3 GameTools::GetRoundPositionXZ(const Vector3& vec, float r) {
  PATCHABLE(vec, r);
  float x = Random::Range(-r, r);
  float z = Random::Range(-r, r);
  return vec + Vector3(x, 0, z);
}

namespace {

// `step` is the number of stretches: 4 from x = 0 to x = 8 gives points at 0, 2, 4, 6 and 8, of
// which the inner three are jittered. With 1 or less, just the two ends remain, and equal ends
// leave the path empty. The ends come by value, so they survive the clearing even when they are
// taken from the same path.
void FillPath(std::vector<Vector3>& path, Vector3 start, Vector3 end, int step, float offset,
              Vector3 (*jitter)(float)) {
  path.clear();
  Vector3 way = end - start;
  if (IsSamePlace(start, end)) return;
  path.push_back(start);
  for (int i = 1; i < step; ++i) path.push_back(start + way / float(step) * float(i) + jitter(offset));
  path.push_back(end);
}

}  // namespace

// The result refers to `paths`, which the next call of either path method refills; copy it to keep
// it longer.
const std::vector<Vector3>& GameTools::GetRandomPathBetween2Points(const Vector3& start, const Vector3& end,
                                                                   int step, float offset) {
  PATCHABLE(start, end, step, offset);
  FillPath(paths, start, end, step, offset, &GetRandomVector3);
  return paths;
}

const std::vector<Vector3>& GameTools::GetRandomLockYPathBetween2Points(const Vector3& start,
                                                                        const Vector3& end, int step,
                                                                        float offset) {
  PATCHABLE(start, end, step, offset);
  FillPath(paths, start, end, step, offset, &GetRandomVector3Locky);
  return paths;
}

float GameTools::GetHeight(const Vector3& pos) {
  PATCHABLE(pos);
  return GroundBelow(pos.x, pos.z);
}

float GameTools::GetHeight(float x, float z) {
  PATCHABLE(x, z);
  return GroundBelow(x, z);
}

Vector2 GameTools::World3D2Screen2D(SceneObject* go) {
  PATCHABLE(go);
  if (go) return PlaceOnCanvas(go->GetTransform().Position());
  LogManager::LogError("World3D2Screen2D() GameObject go is null");
  return Vector2(0);
}

Vector2 GameTools::World3D2Screen2D(const Vector3& pos) {
  PATCHABLE(pos);
  return PlaceOnCanvas(pos);
}

Vector3 GameTools::Screen2D2World3D(const Vector2& pos) {
  PATCHABLE(pos);
  Camera* camera = Camera::Main();
  return camera ? camera->ScreenToWorld(Vector3(pos, 0)) : Vector3(0);
}

Vector3 GameTools::GetMouseWorldPosition() {
  PATCHABLE();
  // The second camera draws the UI, above the one that draws the world.
  std::vector<Camera*> cameras = Camera::All();
  return cameras.size() > 1 ? cameras[1]->ScreenToWorld(Vector3(Pointer::Position(), 0)) : Vector3(0);
}

}  // namespace game
