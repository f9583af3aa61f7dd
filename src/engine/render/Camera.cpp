/*
 * Keeps the list of running cameras, and tells where a point falls in a camera's picture and
 * whether a thing can be in it. Positions on the screen, in the viewport and in the world are
 * converted step by step, through PixelRect for the pixels and HalfExtent for the width and height
 * seen at a distance. Drawing and culling use matrices instead, where one that was set takes the
 * place of the computed one. The rendering itself is left to CameraPass.
 */
#include "engine/render/Camera.h"

#include <glm/gtc/matrix_access.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/device/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/render/passes/CameraPass.h"
#include "engine/scene/SceneObject.h"

namespace engine {

static std::vector<Camera*> gRunningCameras;

// The live list itself: enabling or disabling a camera while walking through it breaks the
// iteration. All() gives a copy instead.
const std::vector<Camera*>& Camera::Running() {
  return gRunningCameras;
}

std::vector<Camera*> Camera::All() {
  std::vector<Camera*> cameras = gRunningCameras;
  // Stable, so cameras of equal depth keep the order in which they were enabled: A, B and C with
  // depths 1, 0 and 0 come out as B, C, A.
  std::ranges::stable_sort(cameras, {}, &Camera::depth);
  return cameras;
}

Camera* Camera::Main() {
  for (Camera* camera : gRunningCameras)
    if (camera->GetSceneObject().Tag() == "MainCamera") return camera;
  return nullptr;
}

Camera* Camera::Current() {
  return CameraPass::Current();
}

void Camera::OnEnabled() {
  gRunningCameras.push_back(this);
}

void Camera::OnDisabled() {
  std::erase(gRunningCameras, this);
}

void Camera::CopyFrom(const Camera& other) {
  // Ties references to the fields, so that assigning one tuple to the other writes straight into
  // this camera. A field that is missing here, as the attached buffers and the jolt are, keeps its
  // own value; a new setting has to be added to be copied.
  auto settings = [](auto& c) {
    return std::tie(c.depth, c.orthographic, c.fieldOfView, c.orthographicSize, c.nearPlane, c.farPlane,
                    c.cullingMask, c.layerDistances, c.clear, c.background, c.viewport, c.target, c.allowHdr,
                    c.allowAntiAliasing, c.occlusionCulling, c.depthTextures, c.mAspect, c.mWorldToCamera,
                    c.mProjection, c.mCulling);
  };
  settings(*this) = settings(other);
  GetTransform().SetPosition(other.GetTransform().Position());
  GetTransform().SetRotation(other.GetTransform().Rotation());
}

Rectangle Camera::PixelRect() const {
  auto width = float(target ? target->Width() : Screen::Width());
  auto height = float(target ? target->Height() : Screen::Height());
  return {viewport.x * width, viewport.y * height, viewport.width * width, viewport.height * height};
}

float Camera::Aspect() const {
  Rectangle pixels = PixelRect();
  // Without a height there is nothing to divide by, so the pixels then count as square.
  return mAspect.value_or(pixels.height > 0 ? pixels.width / pixels.height : 1);
}

Vector2 Camera::HalfExtent(float distance) const {
  // With a field of view of 90 degrees, half the height at distance 10 is 10 * tan(45°) = 10. An
  // orthographic camera sees the same height at any distance.
  float height = orthographic ? orthographicSize : distance * std::tan(glm::radians(fieldOfView) / 2);
  return {height * Aspect(), height};
}

Matrix Camera::WorldToCamera() const {
  if (mWorldToCamera) return *mWorldToCamera;
  // Read from the right: the world is turned into the camera's axes, where forward is +Z, then
  // jolted, and at last mirrored in Z, so that forward becomes -Z as the projection expects.
  Matrix turn =
      glm::scale(Matrix(1), {1, 1, -1}) * jolt * glm::mat4_cast(glm::inverse(GetTransform().Rotation()));
  return glm::translate(turn, -GetTransform().Position());
}

Matrix Camera::Projection() const {
  if (mProjection) return *mProjection;
  // Both projections take their edges at the near plane, and map depth to the range from -1 to 1,
  // on which the culling of bounds relies.
  Vector2 half = HalfExtent(nearPlane);
  return orthographic ? glm::orthoRH_NO(-half.x, half.x, -half.y, half.y, nearPlane, farPlane)
                      : glm::frustumRH_NO(-half.x, half.x, -half.y, half.y, nearPlane, farPlane);
}

Matrix Camera::CullingMatrix() const {
  return mCulling ? *mCulling : Projection() * WorldToCamera();
}

// The third row becomes the plane, scaled so that the far plane still goes through the opposite corner.
Matrix Camera::ObliqueProjection(const Vector4& plane) const {
  Matrix projection = Projection();
  Vector4 corner = glm::inverse(projection) * Vector4(glm::sign(plane.x), glm::sign(plane.y), 1, 1);
  // At the corner the scaled plane gives 2 and the fourth row gives 1, so the new depth is 1,
  // equal to w: the far limit. On the plane itself the first term is 0, which leaves -w: the near
  // limit.
  return glm::row(projection, 2, plane * (2 / glm::dot(plane, corner)) - glm::row(projection, 3));
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
  // Goes by the transform and the settings, so neither the jolt nor a matrix that was set changes
  // the result.
  Vector3 seen = glm::inverse(GetTransform().Rotation()) * (point - GetTransform().Position());
  Vector2 half = HalfExtent(seen.z);
  // A point level with a perspective camera has no extent to be divided by. The zero distance
  // returned here also makes Sees() refuse it.
  if (half.x == 0) return {0, 0, 0};
  // With half a height of 10, a point 5 above the middle gives (0.5 + 1) / 2 = 0.75.
  return {(Vector2(seen) / half + 1.0f) / 2.0f, seen.z};
}

bool Camera::Sees(const Vector3& point) const {
  Vector3 seen = WorldToViewport(point);
  return seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1 && seen.z > 0;
}

Vector3 Camera::ViewportToWorld(const Vector3& point) const {
  Vector3 seen{(Vector2(point) * 2.0f - 1.0f) * HalfExtent(point.z), point.z};
  return GetTransform().Position() + GetTransform().Rotation() * seen;
}

Vector3 Camera::ScreenToViewport(const Vector3& point) const {
  Rectangle pixels = PixelRect();
  return {(point.x - pixels.x) / pixels.width, (point.y - pixels.y) / pixels.height, point.z};
}

Vector3 Camera::ViewportToScreen(const Vector3& point) const {
  Rectangle pixels = PixelRect();
  return {pixels.x + point.x * pixels.width, pixels.y + point.y * pixels.height, point.z};
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
  return ViewportToScreen(WorldToViewport(point));
}

Vector3 Camera::ScreenToWorld(const Vector3& point) const {
  return ViewportToWorld(ScreenToViewport(point));
}

Ray Camera::ScreenToRay(const Vector2& point) const {
  Vector3 seen = ScreenToViewport({point, nearPlane});
  // The offset at distance 1 is the direction from the eye through the point. Orthographic rays
  // all run parallel to the view.
  Vector3 along = orthographic ? kForward : Vector3((Vector2(seen) * 2.0f - 1.0f) * HalfExtent(1), 1);
  return {ViewportToWorld(seen), GetTransform().Rotation() * Normalized(along)};
}

bool Camera::Sees(const Bounds& bounds) const {
  // Matrices are stored by columns; transposed, they can be indexed by rows.
  Matrix rows = glm::transpose(CullingMatrix());
  for (int axis = 0; axis < 3; ++axis) {
    for (float side : {-1.0f, 1.0f}) {
      // A point is in the picture while each of x, y and z lies between -w and w. The fourth row
      // plus or minus another one is thus a plane whose inner side is positive. It needs no
      // normalizing, since only the sign counts.
      Vector4 plane = rows[3] + rows[axis] * side;
      // How far the corner that lies furthest inwards is from the center. If even that one is
      // outside, the whole box is. A box that passes near an edge of the view may still count as
      // seen.
      float reach = glm::dot(glm::abs(Vector3(plane)), bounds.extents);
      if (glm::dot(plane, Vector4(bounds.center, 1)) + reach < 0) return false;
    }
  }
  return true;
}

bool Camera::Sees(const Renderer& renderer) const {
  int layer = renderer.GetSceneObject().Layer() & 31;
  if (!renderer.IsRunning() || !(cullingMask >> layer & 1)) return false;
  Bounds bounds = renderer.WorldBounds();
  if (layerDistances[layer] > 0) {
    Vector3 forward = GetTransform().Forward();
    // The depth of the box's nearest corner along the view, not its distance from the eye: a
    // center 100 ahead with an extent of 10 gives 90, which a layer distance of 80 hides.
    float nearest = glm::dot(bounds.center - GetTransform().Position(), forward) -
                    glm::dot(glm::abs(forward), bounds.extents);
    if (nearest > layerDistances[layer]) return false;
  }
  return Sees(bounds);
}

void Camera::Render() {
  CameraPass(*this, nullptr).Run();
}

void Camera::RenderWith(Shader* replacement, const std::string&) {
  CameraPass(*this, replacement).Run();
}

void Camera::Attach(CameraMoment moment, Own<CommandBuffer> buffer) {
  if (!buffer) throw Error("the camera '{}' can't run an absent buffer", GetSceneObject().Name());
  mAttached.emplace_back(moment, std::move(buffer));
}

void Camera::Detach(CameraMoment moment, const CommandBuffer& buffer) {
  // Drops each entry that matches both; the same buffer attached to another moment stays.
  std::erase_if(mAttached,
                [&](auto& entry) { return entry.first == moment && entry.second.Get() == &buffer; });
}

}  // namespace engine
