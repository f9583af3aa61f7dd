/*
 * Decides which attack the automatic fight makes and presses it when the target is near enough. A
 * normal chain under way is continued; otherwise the first usable skill on the fight panel is
 * taken, and failing that the normal attack, with a dash when one is ready. FindAttackType turns
 * the choice into a button and a distance, and CheckSkillDistance measures the target against that
 * distance. A press is an event for the panel, after which the choice is forgotten and a short
 * wait begins. Skill costs are formulas filled in with the role's current properties.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/helpers/NBolan.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Text.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/IBuff.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

constexpr float kAnyDistance = 100;
constexpr float kRangeMargin = 0.1f;
constexpr int kHealBelow = 85;  // per cent of its health
constexpr int kAttackWaitFrames = 2, kSkillWaitFrames = 10;
enum CostKind { kCostsHp = 2, kCostsMp = 3, kCostsAnger = 5 };

// Computes a cost by writing the role's values into the formula's text and evaluating it.
// Fractions are cut off: a result of 30.5 costs 30.
double PriceOf(std::string formula, const GameSceneObj& role, int level) {
  // The longest first, or "@Crit" would be found in "@CritDamage".
  std::vector<std::string_view> placeholders(IBuff::BuffProp.begin(), IBuff::BuffProp.end());
  std::ranges::stable_sort(placeholders, std::greater(), &std::string_view::size);
  for (std::string_view placeholder : placeholders) {
    if (formula.find(placeholder) == std::string::npos) continue;
    // The name of the property is the placeholder without its first character. A property the role
    // does not have counts as 0.
    std::string property(placeholder.substr(1));
    ReplaceAll(formula, placeholder,
               role.FindProp(property) ? role.QueryProp(property).Data().ToText() : "0");
  }
  ReplaceAll(formula, "#Level", std::to_string(level));
  return std::trunc(NBolan::Calucate(formula));
}

// A cost equal to what the role has can be paid. A kind other than these three never can.
bool CanPay(const GameSceneObj& role, int kind, double cost) {
  if (kind == kCostsAnger) return role.QueryPropInt("Ang") >= cost;
  return (kind == kCostsMp || kind == kCostsHp) &&
         double(role.QueryPropInt64(kind == kCostsMp ? "Mp" : "Hp")) >= cost;
}

float RangeOf(int64_t skillId) {
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  return skill ? skill->mAutoFightDistance : 0;
}

}  // namespace

int64_t AutoFightComponent::GetSuitableSkillId() {
  PATCHABLE(this);
  const IUnitObject& role = *UnitObject;
  const AnimatorComponent& animation = *role.AnimatorComponent;
  // In the first three steps of the chain the negative result tells FindAttackType how far to
  // advance. The fourth and fifth go on to the skills instead, as do an archer and a role with a
  // changed form.
  if (animation.isAttack() && !role.mIsArrow && !role.ChangeResource && !animation.isAttack4() &&
      !animation.isAttack5())
    return animation.isAttack1() ? -1 : animation.isAttack2() ? -2 : animation.isAttack3() ? -3 : 0;
  if (!mJoy) return 0;
  for (size_t i = 0; i < mJoy->mAutoFightSkillIds.size(); ++i) {
    auto [button, skillId] = *mJoy->mAutoFightSkillIds.nth(i);
    if (!IsUsable(button, skillId)) continue;
    // The button is stored as a side effect, and only with a skill. For a result of 0 or less,
    // FindAttackType sets it to the normal attack.
    mSkillIndex = button;
    return skillId;
  }
  return 0;
}

bool AutoFightComponent::IsUsable(int button, int64_t skillId) {
  const IUnitObject& role = *UnitObject;
  if (skillId < 1 || mJoy->CheckIsLock(button) || mJoy->CheckSkillInCD(button)) return false;
  // A changed form uses its skills without having learnt them, unless it is a partner.
  bool mustBeLearnt = !role.ChangeResource || (role.ChangeRoleData && role.ChangeRoleData->IsPartner);
  if ((mustBeLearnt && !mJoy->GetSkillStudy(skillId)) || !GetConsume(skillId)) return false;
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill || skill->mSkillType < SkillType_1 || skill->mSkillType > SkillType_6) return false;
  // This type waits until health has dropped: at a ratio of 86 it is refused, at 85 it may be
  // used.
  return skill->mSkillType != SkillType_3 || role.DataObject()->QueryPropInt("HpRatio") <= kHealBelow;
}

bool AutoFightComponent::GetConsume(int64_t skillId) {
  PATCHABLE(this, skillId);
  if (!SkillInfoData::GetSkillInfo(skillId)) {
    LogManager::LogError("SkillInfoDataItem null:", skillId);
    return false;
  }
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill) return false;
  const GameSceneObj& role = *UnitObject->DataObject();
  // Without a fight panel the cost is reckoned for level 1.
  const int level = mJoy ? mJoy->GetSkillLevel(skillId) : 1;
  const std::vector<int>& kinds = skill->mConsumeType();
  const std::vector<std::string>& formulas = skill->mConsumeValue();
  bool isAffordable = false;
  // Kinds and formulas are paired by index, and entries without a partner are ignored. One payable
  // pair is enough for true; a skill without any filled formula gives false.
  for (size_t i = 0; i < std::min(kinds.size(), formulas.size()); ++i)
    if (!formulas[i].empty() && CanPay(role, kinds[i], PriceOf(formulas[i], role, level)))
      isAffordable = true;
  return isAffordable;
}

bool AutoFightComponent::CheckSkillIsMark(int64_t skillId) {
  PATCHABLE(this, skillId);
  return true;
}

void AutoFightComponent::FindAttackType() {
  PATCHABLE(this);
  const int64_t choice = GetSuitableSkillId();
  if (choice >= 1) {
    const SkillInfo* skill = SkillData::GetSkillInfo(choice);
    bool needsNoRange = skill && (skill->mSkillType == SkillType_2 || skill->mSkillType == SkillType_5);
    // The factor is 1 while there is a target, so the skill's own range applies. The two types
    // that need no range get a distance that is meant to cover any target.
    mSkillDistance = needsNoRange ? kAnyDistance : float(mNpcCollision) * RangeOf(choice);
    return;
  }
  // The choice is 0 or negative here, so subtracting it moves forward: with an mAttackId of 500
  // and a choice of -2, the id is 502.
  attSkillId = Ref(UnitObject->AsRole())->mAttackId - choice;
  mSkillIndex = kNormalAttack;
  SkillComponent& skills = *UnitObject->SkillComponent;
  if (choice == 0 && !skills.InDashCD()) {
    // InitDash goes before the reading of mDashMaxDistance. The dash replaces the attack's own
    // range only at the start of a chain, not at its later steps.
    skills.InitDash();
    mSkillDistance = skills.mDashMaxDistance;
  } else {
    mSkillDistance = float(mNpcCollision) * RangeOf(attSkillId);
  }
}

bool AutoFightComponent::CheckSkillDistance() {
  PATCHABLE(this);
  if (!UnitObject || !mTargetUnit || !UnitObject->Transform() || !mTargetUnit->Transform()) return false;
  IUnitObject& role = *UnitObject;
  // The margin makes the role come slightly closer than the limit. With a distance of 3, a target
  // at 2.95 is still out of range and one at 2.9 is in. Height is left out.
  if (GameTools::Distance2D(role.Position(), mTargetUnit->Position()) > mSkillDistance - kRangeMargin)
    return false;

  role.StopAutoMove(true, true);
  if (RoleObject* own = role.AsRole(); own && mTargetUnit && own->mLockTarget() == mTargetUnit)
    role.Turn2Target(mTargetUnit.Get());
  // A running archer is first brought to a stand. Returning true without a press keeps OnUpdate
  // from approaching, and the shot follows at a later update.
  if (role.mIsArrow && role.AnimatorComponent->isRun()) {
    role.AnimatorComponent->Force(ActionDefine::Idle);
    return true;
  }
  const bool isNormalAttack = mSkillIndex == kNormalAttack;
  if (!isNormalAttack && !MayPressSkill()) return true;
  // The event must be raised before WaitAfterPress, which sets mSkillIndex back to kNone.
  RaiseEvent(ClientEventDefine::AutoFight_Skill, mSkillIndex);
  WaitAfterPress(isNormalAttack ? kAttackWaitFrames : kSkillWaitFrames);
  return true;
}

bool AutoFightComponent::MayPressSkill() const {
  const IUnitObject& role = *UnitObject;
  if (!role.FSMComponent) return false;
  // An archer in its own form may press a skill during its attack state as well, where others have
  // to be idle, running or in a back skill.
  bool shoots =
      role.mIsArrow && !role.ChangeResource && role.FSMComponent->InState(FSMDefine::FSMSTATE_ATTACK);
  return shoots || role.FSMComponent->IsIdleOrRunning() || role.AnimatorComponent->isBackSkill();
}

}  // namespace game
