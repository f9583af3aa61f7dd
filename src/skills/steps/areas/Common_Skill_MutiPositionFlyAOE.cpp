/*
 * Plays a cast in three stages: an opening effect at once, a missile for each point after
 * mDelayTime, and an impact with a strike at each point when the flight time is over. The base's
 * update runs first in each frame. mEffects, mSpeeds and mPositions belong together by index, so
 * they must stay in step.
 */
#include "skills/steps/areas/Common_Skill_MutiPositionFlyAOE.h"

#include "engine/core/Lookup.h"
#include "engine/core/math/Nearly.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_MutiPositionFlyAOE::AimAtPoints(const std::vector<Vector3>& positions) {
  mPositions = positions;
}

void Common_Skill_MutiPositionFlyAOE::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  Common_Skill_AOE1::OnInit(sender, skillId, step);
  if (!HasBegun()) return;
  // Despite its name, the row's mFlySpeed serves here as the length of the flight, in seconds.
  mFlyTime = mStepParamInfo->mFlySpeed;
  mDelayTime = mStepParamInfo->NextStepTime;
  mEffects.clear();
  mSpeeds.clear();
  ReadSkillRanges(mRangeId);
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_MutiPositionFlyAOE::OnUpdate() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnUpdate();
  // This must follow the base's update at once: that may end the step, and the lines below use
  // Sender untested.
  if (IsPooled || EndIf(Sender->IsDead())) return;
  if (mTime > mDelayTime && !std::exchange(mEffect1Played, true)) PlayEffect1();
  // Missiles arrive one by one as they load, and none moves until there is one for each point.
  if (mEffects.IsThere() && mPositions.IsThere() && mEffects.size() == mPositions.size()) Fly();
  if (!mEffect1Played || mEffect2Played) return;
  // The flight has its own clock, which starts with the launch and doesn't wait for loading. With
  // a delay of 0.5 and a flight of 1, the missiles are launched in the first frame past 0.5 and
  // land when this clock passes 1.
  mFlyTimeIndex += float(Time::Delta());
  if (mFlyTimeIndex > mFlyTime) Land();
}

void Common_Skill_MutiPositionFlyAOE::OnDestroy() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnDestroy();
  ResetOwnFields(*this);
  mPositions.clear();
}

void Common_Skill_MutiPositionFlyAOE::PlayEffect() {
  PATCHABLE(this);
  const int effectId = ByGenre(mStepInfo->mGenEffectDic, mStepInfo->mSkillEffect);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) return;
  if (row->mBandPosition) {
    ShowOnSender(effectId);
  } else {
    EffectManager::Instance->PlayEffect(mPos, effectId, Sender.Get(), Sender.Get());
  }
}

void Common_Skill_MutiPositionFlyAOE::PlayEffect1() {
  PATCHABLE(this);
  const int effectId = ByGenre(mStepInfo->mGenEffect1Dic, mStepInfo->mSkillEffect1);
  if (!SkillData::GetSkillEffectInfo(effectId)) return;
  for (size_t i = 0; i < mPositions.size(); ++i)
    EffectManager::Instance->PlayEffect(Sender.Get(), Sender.Get(), effectId, false,
                                        ForThisCast<&Common_Skill_MutiPositionFlyAOE::LoadEffectComplete>(),
                                        -1);
}

void Common_Skill_MutiPositionFlyAOE::PlayEffect2() {
  PATCHABLE(this);
  PlayAtEach(mPositions, ByGenre(mStepInfo->mGenEffect2Dic, mStepInfo->mSkillEffect2));
}

// Missiles are added in the order in which they load, and that order decides which point each one
// flies to.
void Common_Skill_MutiPositionFlyAOE::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (mEffects.IsThere()) mEffects.push_back(go);
}

void Common_Skill_MutiPositionFlyAOE::Fly() {
  PATCHABLE(this);
  // At least one frame, so that a flight time of zero doesn't divide by zero.
  const float frames = std::max(mFlyTime / float(Time::kUsualFrame), 1.0f);
  const auto passed = float(Time::Delta() / Time::kUsualFrame);
  for (size_t i = 0; i < std::min(mPositions.size(), mEffects.size()); ++i) {
    Transform* missile = PlaceOf(mEffects[i]);
    // The speed is fixed once, as distance per usual frame: 15 units over 30 frames give 0.5, and
    // a frame twice as long then moves 1. A lost missile gets a 0, since a gap would leave later
    // indices without a speed.
    if (i == mSpeeds.size())
      mSpeeds.push_back(missile ? glm::distance(missile->Position(), mPositions[i]) / frames : 0);
    if (!missile || IsSamePlace(missile->Position(), mPositions[i])) continue;
    missile->LookAt(mPositions[i]);
    // The last move is cut to what is left, 0.3 rather than 0.5, so that the missile stops on its
    // point instead of swinging round it.
    const float way = std::min(mSpeeds[i] * passed, glm::distance(missile->Position(), mPositions[i]));
    missile->SetPosition(missile->Position() + missile->Forward() * way);
  }
}

// Only reports; the regions are struck in Land, when the missiles arrive.
void Common_Skill_MutiPositionFlyAOE::Strike(const Vector3& /*centre*/, const Vector3& /*from*/) {
  ReportHit();
}

// The flag keeps OnUpdate from landing twice. Each point is struck with the region of the first
// hit, measured from the point itself and not from the sender.
void Common_Skill_MutiPositionFlyAOE::Land() {
  mEffect2Played = true;
  PlayEffect2();
  for (size_t i = 0; IsOwn() && !mRangeId.empty() && i < mPositions.size(); ++i)
    StrikeRegion(mPositions[i], RangeOfHit(mRangeId, 0), mPositions[i], 0);
}

// Falls back to the usual effect if the row has no table, the sender no data object, or the table
// no entry for his SkillGenre.
int Common_Skill_MutiPositionFlyAOE::ByGenre(const SkillStepInfo::ByGenre& effects, int otherwise) const {
  if (effects.empty() || !Sender->DataObject()) return otherwise;
  const int* own = Lookup(effects, Sender->DataObject()->QueryPropInt("SkillGenre"));
  return own ? *own : otherwise;
}

}  // namespace game
