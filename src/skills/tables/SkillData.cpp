/*
 * Finds rows by id in the static tables of SkillData. Apart from the last, the lookups search one
 * table each; that one goes from a passive skill's row on to a modify row. None of them changes a
 * table: the rows come from the Load methods, so until those have run, and again after Clear,
 * there is nothing to find and callers must be ready for null.
 */
#include "skills/tables/SkillData.h"

#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "engine/core/Lookup.h"
#include "net/values/ObjID.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/CameraShakeInfo.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillCameraAnimation.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRangeInfo.h"
#include "skills/tables/SkillRows.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepParamInfo.h"

namespace game {

// A negative id is turned away before the search; zero is searched for like other ids.
SkillInfo* SkillData::GetSkillInfo(int64_t skillId) {
  PATCHABLE(skillId);
  return skillId < 0 ? nullptr : mSkillInfoDic.Find(skillId);
}

const std::vector<int64_t>* SkillData::GetSkillByCoolDownType(int64_t coolDownType) {
  PATCHABLE(coolDownType);
  return Lookup(mSkillCoolDic, coolDownType);
}

// A skill without a row counts as a cooldown type of its own, so an unknown 700 gives 700. A
// negative id also comes back unchanged, as GetSkillInfo gives null for it.
int64_t SkillData::GetCoolDownTypeBySkillId(int64_t skillId) {
  PATCHABLE(skillId);
  return FieldOr(GetSkillInfo(skillId), &SkillInfo::mCoolDownType, skillId);
}

SkillStepInfo* SkillData::GetSkillStepInfo(int stepId) {
  PATCHABLE(stepId);
  return mSkillStepInfoDic.Find(stepId);
}

SkillStepParamInfo* SkillData::GetSkillStepParamInfo(int Id) {
  PATCHABLE(Id);
  return mSkillStepParamInfoDic.Find(Id);
}

SkillRangeInfo* SkillData::GetSkillRangeInfo(int rangeId) {
  PATCHABLE(rangeId);
  return mSkillRangeInfoDic.Find(rangeId);
}

SkillStickRangeData* SkillData::GetSkillRangeStickInfo(int64_t id) {
  PATCHABLE(id);
  return mSkillStickRangeDataList.Find(id);
}

SkillEffectInfo* SkillData::GetSkillEffectInfo(int effectId) {
  PATCHABLE(effectId);
  return mSkillEffectInfoDic.Find(effectId);
}

SkillActionInfo* SkillData::GetSkillActionInfo(int id) {
  PATCHABLE(id);
  return mSkillActionDic.Find(id);
}

SkillSoundInfo* SkillData::GetSkillSoundInfo(int soundId) {
  PATCHABLE(soundId);
  return mSkillSoundInfoDic.Find(soundId);
}

CameraShakeInfo* SkillData::GetCameraShakeInfo(int cameraId) {
  PATCHABLE(cameraId);
  return mCameraShakeInfoDic.Find(cameraId);
}

SkillCameraAnimation* SkillData::GetCameraAnimation(int modelId) {
  PATCHABLE(modelId);
  return mCameraAnimationDic.Find(modelId);
}

BuffInfo* SkillData::GetBuffInfo(int64_t Id) {
  PATCHABLE(Id);
  return mBuffInfoDic.Find(Id);
}

SkillPSEffect* SkillData::GetSkillPSEffectInfo(int64_t id) {
  PATCHABLE(id);
  return mSkillPSEffectDic.Find(id);
}

SkillModifyInfo* SkillData::GetPassiveSkillEffect(int64_t skillId, int level) {
  PATCHABLE(skillId, level);
  const PassiveSkillInfo* passive = LookupRow(mPassiveSkillDic, skillId, level);
  // The passive row holds the key of its modify row as text, hence the parse. Null means either no
  // row for this skill and level, or no modify row under the parsed number.
  return passive ? mSkillModifyDic.Find(GameTools::LongParse(passive->SkillModify)) : nullptr;
}

}  // namespace game
