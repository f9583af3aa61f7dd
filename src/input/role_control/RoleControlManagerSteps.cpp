/*
 * Turns the stored input into a facing and a step for each way of moving: walking, running while
 * shooting, wind skills, turning on the spot and carriers. AimStep works out the reachable place
 * and leaves it in mNextTargetPos, with its distance in mTempX and mTempZ; the callers then pass
 * it to Move and judge by the distance what else is due. Walking aims along the target rotation,
 * so NormalMove has to turn before it aims. The strafing moves go by the camera and leave the
 * facing alone.
 */
#include "input/role_control/RoleControlManager.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/log/Status.h"
#include "camera/CameraManager.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// Squared lengths of a step.
constexpr float kLongestWalkStep = 0.3f, kShortestReportedStep = 0.2f;

// Measured from straight ahead, unlike DegreeOf: (0, 1) gives 0, (1, 0) gives 90 and (-1, 0) gives
// -90.
float HeadingOf(float across, float along) {
  return glm::degrees(std::atan2(across, along));
}

}  // namespace

Vector3 RoleControlManager::DirectionOf(float degree) {
  const CameraManager& camera = *CameraManager::Instance;
  // Without a camera the direction is zero, and a step aimed along it leads nowhere.
  if (!camera.mCurrentCamera) return Vector3(0);
  const Vector3 left = camera.OwnView() * Vector3(-1, 0, 0);
  // The camera's left is turned by the negative angle: 180 leads to its right, 270 away from it.
  return Normalized(FromEuler({0, -degree, 0}) * left);
}

// Undoing the role's rotation makes x its right and z its front, which the choice of run and the
// turning on the spot go by.
Vector3 RoleControlManager::SeenFromRole(float x, float y) const {
  return glm::inverse(mRole->Rotation()) * DirectionOf(DegreeOf({x, y}));
}

void RoleControlManager::AimStep(const Vector3& direction) {
  // At 20 frames per second the reach is 30 / 20 = 1.5. From 30 frames upwards it stays at 1.
  constexpr float kReach = 30, kLeast = 1;
  const Vector3 place = mRole->Position();
  bool blocked = false;
  mNextTargetPos =
      CameraManager::Instance->GetBossCameraCanMove()
          ? mRole->MoveComponent->TryMove(place + direction * std::max(kReach / Status::FPS(), kLeast),
                                          blocked, false, false, true)
          : place;
  mTempX = mNextTargetPos.x - place.x;
  mTempZ = mNextTargetPos.z - place.z;
}

void RoleControlManager::NormalMove() {
  PATCHABLE(this);
  if (mRole->IsClimbing()) return;
  const AnimatorComponent& animator = *mRole->AnimatorComponent;
  auto walksFreely = [&] {
    return animator.isIdle() || animator.isFightIdle() || animator.isRun() || animator.isBackSkill() ||
           animator.isCarryIdle() || animator.isCarryWalk() || animator.isLiftState() ||
           animator.isEmbraceMoveAIdle();
  };
  auto walksSharply = [&] { return animator.isCS() || animator.isSkillWind() || animator.isJumpEnd(); };
  if (!CameraManager::Instance->mInRestCamera && !mRole->mIsCarrier) {  // a cart turns with its steps
    // Attacks and jumps are in these turning tests but not in the one for stepping below, so by
    // themselves they let the role turn without walking.
    if (walksSharply() || animator.isAttack()) {
      RotateXZImmediately();
    } else if (walksFreely() || animator.isJump()) {
      TurnGradually();
    }
  }
  if (!walksFreely() && !walksSharply() && !mRole->mIsCarrier) return;
  // GetCarrierNextPos also sets the carrier's turn, which is why carriers were left out of the
  // turning above.
  AimStep(mRole->mIsCarrier ? GetCarrierNextPos() : WayOfWalk());
  mRole->Move(mNextTargetPos, mMoveSpeed, true, false);
  // A step at full reach is at least 1 long, so it returns here. The rest is for steps cut short,
  // by an obstacle or the boss camera: under about 0.55, the root of 0.3, the role is marked as
  // moving and its walk is started here.
  if (mTempX * mTempX + mTempZ * mTempZ > kLongestWalkStep) return;
  mRole->SetIsMoving(true);
  PlayWalk();
}

// Where the thumb points, at once; his body turns there in his first strides. Who carries something turns
// with it.
Vector3 RoleControlManager::WayOfWalk() const {
  const bool turnsFirst = mRole->isLiftState || mRole->isLinkHideStatus;
  return (turnsFirst ? mRole->NextRotation() : mRole->mtargetRotation) * kForward;
}

void RoleControlManager::PlayWalk() {
  AnimatorComponent& animator = *mRole->AnimatorComponent;
  // These animations go on as they are; forcing a walk would break into them.
  if (animator.isRun() || animator.isSkillWind() || animator.isCarryWalk() || animator.isCarryIdle() ||
      animator.isLiftState() || animator.isEmbraceMoveAIdle())
    return;
  // The first case that fits wins, so a fight scene's run goes before lifting, carrying and
  // embracing.
  if (GameSceneManager::Instance->IsFightScene)
    return animator.ForcePlayAction("FightRun", false, false, AnimatorComponent::kBodyLayer);
  if (mRole->isLiftState) return animator.ForcePlaySocialAction("LiftWalk");
  if (mRole->isMoveBox) return animator.ForcePlaySocialAction("CarryWalk");
  if (mRole->mIsEmbrace()) return animator.PlayerEmbraceWalk();
  animator.ForcePlayAction(mRole->MoveAni, false, false, AnimatorComponent::kBodyLayer);
}

// A step that leaves the role's facing alone. Says whether it is to be reported.
bool RoleControlManager::Strafe(float degree, bool backwards, bool playsMove) {
  if (mRole->IsClimbing()) return false;
  // Read anew for each step, so that changes of the two properties count at once.
  mAtkBackSpeed =
      mRole->DataObject()->QueryPropFloat("WalkSpeed") + mRole->DataObject()->QueryPropFloat("WalkSpeedAdd");
  AimStep(DirectionOf(degree));
  mRole->Move(mNextTargetPos, backwards ? mAtkBackSpeed : mMoveSpeed, playsMove, false);
  // Full steps are reported, unless in the air. A step shorter than about 0.45, the root of 0.2,
  // is not, but the role still counts as moving.
  if (mTempX * mTempX + mTempZ * mTempZ > kShortestReportedStep) return !IsInAir();
  mRole->SetIsMoving(true);
  return false;
}

void RoleControlManager::ArrowMove(float degree, const std::string& action) {
  PATCHABLE(this, degree, action);
  if (Strafe(degree, IsBackwardRun(action), true)) SendPosition2Server(mNextTargetPos, action);
}

void RoleControlManager::WindTargetMove(float degree) {
  PATCHABLE(this, degree);
  if (Strafe(degree, false, false)) SendPosition2Server(mNextTargetPos);
}

// The eight runs go clockwise round the role, from straight ahead.
std::string RoleControlManager::GetQuadrantAction(float x, float y) {
  PATCHABLE(this, x, y);
  // The tangents of 22.5 and 67.5 degrees, near enough, which cut the circle into eight equal
  // parts.
  constexpr float kNearlyAlong = 0.414f, kNearlyAcross = 2.415f;
  constexpr int kRuns = 8;
  if (!CameraManager::Instance->mCurrentCamerTransform()) return "";
  const Vector3 local = SeenFromRole(x, y);
  const float ratio = std::abs(local.x / local.z);
  // Straight sideways divides by zero and gives infinity, which is sorted as 2 below. Just 0 / 0
  // is not a number, and means no direction.
  if (std::isnan(ratio)) return "AtkRun_1";
  int eighths = ratio <= kNearlyAlong ? 0 : ratio < kNearlyAcross ? 1 : 2;
  // Behind to the right, x 1 and z -1: the ratio 1 gives 1 eighth, this line makes it 4 - 1 = 3,
  // and the result is AtkRun_4. To the left it becomes 8 - 3 = 5, AtkRun_6. The remainder at the
  // end brings 8 back to AtkRun_1.
  if (local.z < 0) eighths = kRuns / 2 - eighths;
  if (local.x < 0) eighths = kRuns - eighths;
  if (mDirectionRevert) eighths += kRuns / 2;
  return fmt::format("AtkRun_{}", eighths % kRuns + 1);
}

int RoleControlManager::RunNumber(const std::string& action) {
  constexpr std::string_view kPrefix = "AtkRun_";
  const bool known = action.starts_with(kPrefix) && action.size() == kPrefix.size() + 1 &&
                     action.back() >= '1' && action.back() <= '8';
  // Anything but AtkRun_1 to AtkRun_8 counts as the first run, including the empty name given
  // without a camera.
  return known ? action.back() - '0' : 1;
}

bool RoleControlManager::IsBackwardRun(const std::string& action) {
  return action == "AtkRun_4" || action == "AtkRun_5" || action == "AtkRun_6";
}

void RoleControlManager::JoyStickAutoRotate(float x, float y) {
  PATCHABLE(this, x, y);
  if (!CameraManager::Instance->mCurrentCamerTransform()) return;
  // Scaled by the frame's length: with mRotateAngle 2, a frame of 1/60 s turns by 1 degree.
  const float angle = float(mRotateAngle) * float(Time::Delta() / Time::kUsualFrame);
  mRole->Transform()->SetRotation(mRole->Rotation() *
                                  FromEuler({0, SeenFromRole(x, y).x < 0 ? -angle : angle, 0}));
}

Quaternion RoleControlManager::GetRotation(float x, float z) {
  PATCHABLE(this, x, z);
  const CameraManager& camera = *CameraManager::Instance;
  if (!camera.mCurrentCamera) return kNoRotation;
  // A carrier steers from its own facing, others from the camera's. With the camera at 30 degrees,
  // (1, 0) gives 90 + 30 = 120.
  const Quaternion frame = mRole->mIsCarrier ? mRole->Rotation() : camera.OwnView();
  return FromEuler({0, HeadingOf(x, z) + ToEuler(frame).y, 0});
}

void RoleControlManager::TurnGradually() {
  if (Vector2(mOffset) != Vector2(0)) return RotateXZLerpXY(mOffset.x, mOffset.y);
  if (mOffset != Vector4(0)) RotateXZLerpZW(mOffset.z, mOffset.w);
}

void RoleControlManager::RotateXZLerpXY(float x, float y) {
  PATCHABLE(this, x, y);
  const Vector2 pair = Reversed({x, y});
  mRole->mtargetRotation = GetRotation(pair.x, pair.y);
}

void RoleControlManager::RotateXZLerpZW(float z, float w) {
  PATCHABLE(this, z, w);
  // Takes the pair before it is reversed, so the event follows the thumb even while a buff mirrors
  // the input.
  RaiseEvent("UIMoveJoyStick", -HeadingOf(z, w));
  const Vector2 pair = Reversed({z, w});
  mRole->mtargetRotation = GetRotation(pair.x, pair.y);
}

void RoleControlManager::RotateXZImmediately() {
  PATCHABLE(this);
  if (mOffset == Vector4(0)) return;
  // Raised for the joystick alone; with keys held its direction isn't used.
  if (Vector2(mOffset) == Vector2(0)) RaiseEvent("UIMoveJoyStick", -HeadingOf(mOffset.z, mOffset.w));
  const Vector2 pair = Reversed(PairOf(mOffset));
  mRole->RotationXZ(pair.x, pair.y);
}

void RoleControlManager::SkillRotateXZImmediately() {
  PATCHABLE(this);
  // Heard anew, since mOffset isn't refreshed on frames that refuse steering. The pair is stored
  // even without a role.
  mSkillOffset = HeardWithTap();
  const Vector2 pair = PairOf(mSkillOffset);
  if (mRole && pair != Vector2(0)) mRole->RotationXZ(pair.x, pair.y);
}

Vector3 RoleControlManager::GetJoyStickForward() {
  PATCHABLE(this);
  const Vector2 pair = Reversed(PairOf(mOffset));
  // A zero pair is caught here because DegreeOf would turn it into a step to the right.
  return pair == Vector2(0) ? Vector3(0) : DirectionOf(DegreeOf(pair));
}

// A carrier is steered in its own frame, and backs up without turning.
Vector3 RoleControlManager::GetCarrierNextPos() {
  PATCHABLE(this);
  constexpr float kStraightBack = 150;
  const Vector2 pair = PairOf(mOffset);
  const Vector3 wanted = mRole->Rotation() * Vector3(pair.x, 0, pair.y),
                forward = mRole->Transform()->Forward();
  // (0, -1) is 180 degrees off and backs up straight, as does (0.5, -1) at about 153. (1, -1) at
  // 135 turns as well as backs.
  if (AngleBetween(wanted, forward) < kStraightBack) {
    mRole->mCarrierRotateSpeed = mRole->mRotateLerp;
    TurnGradually();
  } else {
    mRole->mCarrierRotateSpeed = 0;
    // Taking the present facing as the target drops any turn still under way.
    mRole->mtargetRotation = mRole->Rotation();
  }
  // The sign of y alone picks the way, so a purely sideways input drives forward while turning.
  return pair.y < 0 ? -forward : forward;
}

}  // namespace game
