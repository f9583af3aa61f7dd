/*
 * Gives the lists and derived values of a skill's row. The getters split a text on first use and
 * keep the result. The Read methods run as member initializers, so they may use only members
 * declared above their own, such as mSkillId.
 */
#include "skills/tables/SkillInfo.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "skills/tables/ParsedText.h"
#include "skills/tables/SkillData.h"

namespace game {

const SkillInfo::Texts& SkillInfo::GetRangeIds() {
  PATCHABLE(this);
  return SplitOnce(mRangeIdStr, mRangeIds);
}

const SkillInfo::Texts& SkillInfo::GetWarningEffect() {
  PATCHABLE(this);
  return SplitOnce(mWarningEffectStr, mWarningEffect);
}

const std::vector<int>& SkillInfo::GetSkillBeHurtEffect() {
  PATCHABLE(this);
  return ListOnce(mSkillBeHurtEffectStr, mSkillBeHurtEffect);
}

const std::vector<int>& SkillInfo::GetCPVESkillBeHurtEffect() {
  PATCHABLE(this);
  return ListOnce(mCPVESkillHurtEffectStr, mCPVESkillHurtEffect);
}

const std::vector<int>& SkillInfo::mConsumeType() {
  PATCHABLE(this);
  return ListOnce(mConsumeTypeStr, mConsumeTypeList);
}

const std::vector<std::string>& SkillInfo::mConsumeValue() {
  PATCHABLE(this);
  return ListOnce(mConsumeValueStr, mConsumeValueList);
}

// Step 1 is at index 0. With five steps, 5 reads index 4, while 0 and 6 give 0.
int SkillInfo::StepId(int step) const {
  return step >= 1 && step <= std::ssize(mSkillSteps) ? mSkillSteps[step - 1] : 0;
}

int64_t SkillInfo::ReadCoolDownType() const {
  const int64_t type = Column("CoolDownType");
  // An object made without an element is not listed.
  if (Column::Element()) SkillData::mSkillCoolDic[type].push_back(mSkillId);
  return type;
}

float SkillInfo::ReadPrepareTime() const {
  const std::vector<std::string> milliseconds = Column("PrepareTime");  // of which only the second counts
  if (milliseconds.size() == 1) LogManager::LogError("skill id ", mSkillId, " warningTime is single");
  // A second entry of 1500 gives 1.5 seconds. A single entry is logged and gives 0; an empty list
  // gives 0 silently.
  return milliseconds.size() > 1 ? GameTools::FloatParse(milliseconds[1]) / 1000 : 0;
}

}  // namespace game
