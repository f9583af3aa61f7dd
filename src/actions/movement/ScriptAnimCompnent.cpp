/*
 * Moves a unit from code, without a clip. Shakes run as a chain of tweens, each begun when the one
 * before completes, and OnAfterFrame writes the shaken position to the model again. A death flight
 * passes from PlayDeadMotion, which sets speed and arc, through Fly, which sets the path, to
 * OnUpdate, which moves the unit step by step until it lands. Init must run before a shake, since
 * Reset wipes the shake's settings together with the flight.
 */
#include "actions/movement/ScriptAnimCompnent.h"

#include "actions/receivers/FightCurveComponent.h"
#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "resources/ResourcesDefine.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kShortestCorpseFlight = 0.5f;
constexpr float kCorpseClearance = 0.3f;  // above its destination; also what counts as another height
constexpr float kEndUphill = -0.3f, kEndDownhill = 0.1f;

}  // namespace

void ScriptAnimCompnent::Init() {
  PATCHABLE(this);
  Reset();
  // Seconds, count, and the strength along the three axes.
  auto shake = ReadDelimited<std::vector<std::string>>(GameData::GetGameData("Will_Param"), ",");
  // With any other number of parts the values from Reset stay: a single shake of no length and no
  // strength.
  if (shake.size() != 5) return;
  mTime = GameTools::FloatParse(shake[0]);
  mNum = GameTools::IntParse(shake[1]);
  for (int axis = 0; axis < 3; ++axis) mVec[axis] = GameTools::FloatParse(shake[2 + axis]);
}

void ScriptAnimCompnent::Clear() {
  PATCHABLE(this);
  Reset();
  UnitObject = nullptr;
  mCurveComponent = nullptr;
}

void ScriptAnimCompnent::Reset() {
  if (mShake) mShake->Kill();
  mVec = mStartPos = mCurrentPos = Vector3(0);
  mNum = 1;
  mIndex = 0;
  mShaking = mFlying = false;
  mThrownTo.reset();
  mTime = ForwardSpeed = HeightYAxis = mAngleToStop = mStartHeight = mStopHeight = 0;
  mTotalDistance = mCurDistance = mCurveTime = mCurveSpeed = mRealSpeed = mLow2HighOffset = 0;
}

void ScriptAnimCompnent::PlayAbilityAnimation(int index) {
  PATCHABLE(this, index);
  // Only index 0 is refused during a shake; OnShaken passes 1 and up while mShaking is still true.
  if ((index == 0 && mShaking) || !UnitObject || !UnitObject->ModelObject) return;
  mShaking = true;
  mIndex = index;
  mShake = &Tweens::Shake(UnitObject->ModelObject->GetTransform(), mTime, mVec)
                .OnUpdate({this, &ScriptAnimCompnent::NoteThrow})
                .OnComplete({this, &ScriptAnimCompnent::OnShaken});
}

void ScriptAnimCompnent::NoteThrow() {
  if (UnitObject && UnitObject->ModelObject)
    mThrownTo = UnitObject->ModelObject->GetTransform().LocalPosition();
}

// The animation has put the model back meanwhile.
void ScriptAnimCompnent::OnAfterFrame() {
  PATCHABLE(this);
  if (mShaking && mThrownTo && UnitObject && UnitObject->ModelObject)
    UnitObject->ModelObject->GetTransform().SetLocalPosition(*mThrownTo);
}

void ScriptAnimCompnent::OnShaken() {
  // With mNum at 3 the shakes run as index 0, 1 and 2. Then mThrownTo is dropped, so that
  // OnAfterFrame lets go of the model.
  if (mIndex < mNum - 1) return PlayAbilityAnimation(mIndex + 1);
  mIndex = 0;
  mShaking = false;
  mThrownTo.reset();
}

void ScriptAnimCompnent::PlayAbilitySound() {
  PATCHABLE(this);
  if (!UnitObject || !UnitObject->SkillComponent) return;
  int64_t skillId = UnitObject->SkillComponent->BeSkillId;
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill) return LogManager::LogError("PlayAbilitySound null:", skillId);
  if (skill->mSkillStepType != "Attack_Melee") PlaySoundOn(ResourcesDefine::mWillSoundPath, UnitObject.Get());
}

void ScriptAnimCompnent::PlayDeadMotion(const Vector3& start, const Vector3& stop, float speed) {
  PATCHABLE(this, start, stop, speed);
  if (GameTools::Distance2D(start, stop) < kShortestCorpseFlight) return;
  float rise = stop.y - start.y;
  // The rise is taken before the clearance is added. A stop 1 above the start gives -0.3, one 1
  // below gives 0.1, and one within 0.3 gives 0.
  mLow2HighOffset = rise > kCorpseClearance ? kEndUphill : rise < -kCorpseClearance ? kEndDownhill : 0;
  if (!mCurveComponent) mCurveComponent = GetSceneObject().Get<FightCurveComponent>();
  mCurveTime = 0;
  ForwardSpeed = mRealSpeed = speed;
  HeightYAxis = Random::Range(GameData::DeadHeightMin(), GameData::DeadHeightMax());
  Fly(start, stop + kUp * kCorpseClearance);
}

void ScriptAnimCompnent::Fly(const Vector3& start, const Vector3& stop) {
  PATCHABLE(this, start, stop);
  mCurrentPos = mStartPos = start;
  // With x before z the heading counts from the z axis: a stop 3 further along both gives 45
  // degrees. OnUpdate relies on this when it uses the sine for x.
  mAngleToStop = glm::degrees(std::atan2(stop.x - start.x, stop.z - start.z));
  mStartHeight = start.y;
  mStopHeight = stop.y;
  mCurDistance = 0;
  mTotalDistance = GameTools::Distance2D(start, stop);
  UnitObject->SetPosition(start);
  mFlying = true;
}

void ScriptAnimCompnent::OnUpdate() {
  PATCHABLE(this);
  if (!mFlying || !UnitObject) return;
  const float seconds = float(Time::Delta());
  mCurveTime += seconds;
  if (mCurveComponent) {
    mCurveSpeed = mCurveComponent->mDeadSpeedCurve.Evaluate(mCurveTime);
    mRealSpeed = ForwardSpeed + mCurveSpeed;
  }
  const float way = mRealSpeed * seconds, heading = glm::radians(mAngleToStop);
  mCurrentPos += Vector3(std::sin(heading), 0, std::cos(heading)) * way;
  mCurDistance += way;
  const float share = mTotalDistance > 0 ? std::min(mCurDistance / mTotalDistance, 1.0f) : 1;
  // The last term is zero at both ends and HeightYAxis in the middle. From height 0 to 2 with an
  // arc of 3, half way gives 1 + 3 = 4. The cap on share keeps a flight that overruns its distance
  // at the stop height.
  mCurrentPos.y = glm::mix(mStartHeight, mStopHeight, share) + 4 * HeightYAxis * share * (1 - share);
  // Over 5 units of ground, a flight up ends at 4.7 and one down at 5.1.
  if (mCurDistance >= mTotalDistance + mLow2HighOffset) {
    mFlying = false;
    mCurrentPos = OnGround(mCurrentPos);
  }
  UnitObject->SetPosition(mCurrentPos);
}

}  // namespace game
