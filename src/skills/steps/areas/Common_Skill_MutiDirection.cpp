/*
 * Sends one effect and one region out in several directions from the sender. The angles come from
 * the skill's sub-parameter, and both the effects and the hits go through the same list. At each
 * due time the directions are searched and struck one by one, while mMutiTargets gathers whoever
 * was found, to decide whether the hit is reported at all.
 */
#include "skills/steps/areas/Common_Skill_MutiDirection.h"

#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillRangeInfo.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// Empty text means a single direction, straight ahead, so a skill without angles still strikes
// once.
std::vector<float> ReadAngles(std::string_view text) {
  return text.empty() ? std::vector{0.0f} : ReadDelimited<std::vector<float>>(text, ",");
}

}  // namespace

void Common_Skill_MutiDirection::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mSendTime = mStepParamInfo->SendTimes();
  mRangeId = RangeParam();
  mSubType = mSkillInfo->mSubParam;
  mMutiTargets.clear();
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_MutiDirection::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  if (IsOwn() && IsDue(mSendTime, mSendIndex)) {
    CheckAllTargets();
    // A hit that found nobody is counted too; otherwise it would stay due and be searched again in
    // each frame.
    CountHit(mSendIndex);
  }
  EndIf(mTime >= mCompleteTime);
}

void Common_Skill_MutiDirection::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void Common_Skill_MutiDirection::PlayEffect() {
  PATCHABLE(this);
  const int effectId = mStepInfo->mSkillEffect;
  if (!SkillData::GetSkillEffectInfo(effectId)) return;
  for (float angle : Angles()) ShowOnSender(effectId, {}, angle);
}

void Common_Skill_MutiDirection::CheckAllTargets() {
  PATCHABLE(this);
  mMutiTargets.clear();
  for (float angle : Angles()) CheckAngleTarget(angle);
  if (mMutiTargets.empty()) return;
  ReportHit();
  PlayActionPoint(-1);
}

// The angle is turned from where the sender faces at the time of the hit, not at the start of the
// cast. A missing row is logged for each direction, and shapes other than these two find nobody.
void Common_Skill_MutiDirection::CheckAngleTarget(float angle) {
  PATCHABLE(this, angle);
  const SkillRangeInfo* range = SkillData::GetSkillRangeInfo(mRangeId);
  if (!range) return LogManager::LogError("skill range null:", mRangeId);
  const Vector3 direction = GameTools::RotateRound(Sender->Transform()->Forward(), kUp, angle);
  UnitObjectManager& units = *UnitObjectManager::Instance;
  Units found;
  if (range->mHitType == TARGETFILTER_SHAPETYPE_RECTANGLE_DIST1) {
    // The two shapes take their parameters in opposite order: the rectangle passes Param3 first,
    // the fan Param2.
    found = units.GetEnemysInRect(*Sender, direction, range->Param3(), range->Param2(), false);
  } else if (range->mHitType == TARGETFILTER_SHAPETYPE_FAN) {
    found = units.GetEnemysInSector(Sender.Get(), Sender->Position(), direction, range->Param2(),
                                    range->Param3(), false);
  }
  // A unit in two overlapping directions, say 0 and 30 degrees, is listed once here but handed to
  // StrikeUnits for both.
  for (const Ref<IUnitObject>& unit : found) AddOnce(mMutiTargets, unit);
  StrikeUnits(found, Sender->Position(), 0);
}

const std::vector<float>& Common_Skill_MutiDirection::Angles() const {
  return ParsedOnce<ReadAngles>(mSubType);
}

}  // namespace game
