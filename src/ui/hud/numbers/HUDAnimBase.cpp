/*
 * Gives the animations of floating numbers their common clock, progress and coordinate
 * conversions. Init binds one to a number and a spot, Start sets it running, Advance and Progress
 * move it on frame by frame until Stop, and UnInit clears it for reuse. Points go from the world
 * to the screen through the main camera, and from the screen to the numbers' root through the
 * camera of the numbers' canvas.
 */
#include "ui/hud/numbers/HUDAnimBase.h"

#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/numbers/HUDImageNumber.h"

namespace game {

namespace {

Camera* NumbersCamera() {
  Ref<Canvas> canvas = HUDManager::Instance->RootImageNumCanvas();
  return canvas ? canvas->ViewCamera() : nullptr;
}

}  // namespace

HUDAnimType HUDAnimBase::Type() const {
  PATCHABLE(this);
  return mType;
}

float HUDAnimBase::Delay() const {
  PATCHABLE(this);
  return mDelay;
}

void HUDAnimBase::SetDelay(float value) {
  PATCHABLE(this, value);
  mDelay = value;
}

bool HUDAnimBase::Running() const {
  PATCHABLE(this);
  return mRunning;
}

void HUDAnimBase::Init(RectTransform* rect, Transform* worldPos, CanvasGroup* group, HUDAnimType type,
                       HUDImageNumber* owner) {
  PATCHABLE(this, rect, worldPos, group, type, owner);
  mRect = rect;
  // Only the position is copied, so the spot stays put when the transform moves on; without a
  // transform it is the origin.
  mWorldPos = mOriginoreWorldPos = worldPos ? worldPos->Position() : Vector3(0);
  mCanvasGroup = group;
  mType = type;
  mOwner = owner;
}

void HUDAnimBase::UnInit() {
  PATCHABLE(this);
  mRect = nullptr;
  mCanvasGroup = nullptr;
  mOwner = nullptr;
  // Start resets the two times but not mAdder or mDelay, so a reused animation relies on this to
  // begin afresh.
  mDurationTime = mTempTime = mAdder = mDelay = 0;
  mRunning = false;
  screenoffset = userOffset = Vector3(0);
}

void HUDAnimBase::Start() {
  PATCHABLE(this);
  mDurationTime = mTempTime = 0;
  mRunning = true;
}

void HUDAnimBase::Stop() {
  PATCHABLE(this);
  mRunning = false;
}

void HUDAnimBase::Reset() {
  PATCHABLE(this);
}

void HUDAnimBase::OnUpdate() {
  PATCHABLE(this);
}

void HUDAnimBase::ForceOffsetPos(const Vector3& pos) {
  PATCHABLE(this, pos);
}

bool HUDAnimBase::Advance(bool fromItsEnd) {
  auto delta = float(Time::Delta());
  mTempTime += delta;
  // With a delay of 0.5 and frames of 0.25, the second frame makes mTempTime 0.5: it passes with
  // fromItsEnd and is held back without.
  if (fromItsEnd ? mTempTime < mDelay : mTempTime <= mDelay) return false;
  mDurationTime += delta;
  return true;
}

float HUDAnimBase::Progress(float change, float speed, float seconds) {
  // For a change of -30 at speed 100, a first frame of 0.1 s makes mAdder 10 and the result -10;
  // the cap keeps it from passing -30. Running out of seconds also stops it, wherever it has got
  // to.
  mAdder = std::min(mAdder + speed * float(Time::Delta()), std::abs(change));
  if (mDurationTime >= seconds || mAdder >= std::abs(change)) Stop();
  return std::copysign(mAdder, change);
}

Vector3 HUDAnimBase::OnScreen(const Vector3& world) {
  Camera* camera = Camera::Main();
  return camera ? camera->WorldToScreen(world) : Vector3(0);
}

Vector3 HUDAnimBase::WorldToSceenPos() const {
  PATCHABLE(this);
  return OnScreen(mWorldPos);
}

Vector3 HUDAnimBase::ScreenToWorldPos(const Vector2& point) const {
  PATCHABLE(this, point);
  Ref<RectTransform> root = HUDManager::Instance->GetHUDNumRoot();
  return root ? root->ScreenToWorld(point, NumbersCamera()).value_or(Vector3(0)) : Vector3(0);
}

Vector3 HUDAnimBase::GetWorldPos() const {
  PATCHABLE(this);
  return ScreenToWorldPos(WorldToSceenPos());
}

Vector2 HUDAnimBase::Place(RectTransform& number, const Vector2& screen) {
  Ref<RectTransform> root = HUDManager::Instance->GetHUDNumRoot();
  // Without a root the screen point is used as it is; a failed conversion gives zero.
  Vector2 local = root ? root->ScreenToLocal(screen, NumbersCamera()).value_or(Vector2(0)) : screen;
  number.SetAnchoredPosition(local);
  return local;
}

}  // namespace game
