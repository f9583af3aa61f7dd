/*
 * Turns a unit into another shape and back. A property change just queues the shape's number.
 * CheckModelChange takes one number at a time and hands it on as text to OnResourceChange, where
 * "0" stands for the unit's own body. That step swaps the role's control data and skills, clears
 * the gear of roles and players, and asks for the model. The next shape stays queued until
 * mRoleChangeModeling is false again.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "actions/gear/AttachmentComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

const std::string kAutoFightPauseTimer = "RoleAutoFightChangeResource";
constexpr float kAutoFightPause = 1.5f;

// The places in a shape's list of skills.
enum ShapeSkill { kAttack = 0, kRoll = 4, kStunt = 5, kDash = 6, kRollBack = 11, kShapeSkills };

// Empty unless the shape has them all.
std::vector<int64_t> SkillsOf(const ChangeRoleData* shape) {
  auto skills = ReadDelimited<std::vector<int64_t>>(shape ? shape->Skills : "", ",");
  // kShapeSkills follows kRollBack = 11 and so is 12: a list of 11 numbers is emptied, one of 12
  // is kept. Callers need just one test for emptiness before they use the indexes.
  if (skills.size() < kShapeSkills) skills.clear();
  return skills;
}

}  // namespace

void IUnitObject::OnModelChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (mIsEmptyRes) return;
  mAskedTransformation = mDataObject->QueryPropInt64("TransfigurationModel");
  // Queued so that a change arriving during another isn't lost and the order is kept: 5 and then 0
  // leads to shape 5 and then back.
  mRoleChangeModelList.push_back(mAskedTransformation);
}

void IUnitObject::CheckModelChange() {
  PATCHABLE(this);
  if (mRoleChangeModeling || mRoleChangeModelList.empty()) return;
  int64_t shape = mRoleChangeModelList.front();
  mRoleChangeModelList.erase(mRoleChangeModelList.begin());
  ChangeResource = shape != 0;
  ResetBindModelPoint();
  // Raised before the request, so that a CheckModelChange call made from within it finds a change
  // under way and leaves the queue alone.
  mRoleChangeModeling = true;
  OnResourceChange(std::to_string(shape));
  if (RoleObject* role = AsRole()) {
    role->ChangeLookAt(false);
    if (CameraManager::Instance->IsCameraAnimation()) CameraManager::Instance->StopAllCameraAnimation();
  }
}

void IUnitObject::OnResourceChange(const std::string& resource) {
  PATCHABLE(this, resource);
  if (IsDestroyed) return;
  if (AsRole()) {
    StopAutoMove(true, true);
    if (SkillComponent) SkillComponent->OnSkillMovementCompleteCallback();
    if (AutoFightComponent) {
      // The mark stays until the timer calls RoleAutoFightChangeResourceComplete. The timer has a
      // fixed name, so a second change during the wait starts the wait anew.
      AutoFightComponent->IsChangeResource = true;
      TimerManager::Instance->RestartOnceTimer(kAutoFightPauseTimer, kAutoFightPause,
                                               {this, &IUnitObject::RoleAutoFightChangeResourceComplete});
    }
  }

  bool back = resource == "0";
  // "0" names no model, so on the way back the number comes from the unit's Resource property.
  ModelId = back ? mDataObject->QueryPropString("Resource") : Nullable<std::string>(resource);
  SetIsArrow();
  // Units other than the role keep the flag as it is on the way back. When the call comes from
  // CheckModelChange, it has already been lowered there.
  if (!back || AsRole()) ChangeResource = !back;
  if (AsRole()) back ? SetChangeRoleBack(ModelId) : SetChangeRoleData(ModelId);
  if (back) ChangeRoleData = nullptr;

  if (IsRoleOrPlayer()) {
    ForceAction(*this, "Quit");
    if (AttachmentComponent) {
      ChangeModelState = false;
      AttachmentComponent->Clear();
      AttachmentComponent = nullptr;
      ClearJewelry();
    }
  }
  LoadIUnitModel({ModelId});
}

void IUnitObject::RoleAutoFightChangeResourceComplete(const ValueList& args) {
  PATCHABLE(this, args);
  TimerManager::Instance->RemoveTimer(kAutoFightPauseTimer);
  if (AutoFightComponent) AutoFightComponent->IsChangeResource = false;
}

// AsRole is used without a test, so a caller must first make sure that this unit is the role. Both
// callers below return early if it isn't.
void IUnitObject::SetControlData(const std::string& modelId) {
  AsRole()->SetLockData(modelId);
  AsRole()->SetRotateLerpData(modelId);
  AsRole()->SetAtkUpTimeData(modelId);
  SetParabolaDistanceData(modelId);
}

void IUnitObject::SetChangeRoleData(const std::string& res) {
  PATCHABLE(this, res);
  RoleObject* role = AsRole();
  if (!role) return;
  SetControlData(res);
  ChangeRoleData = ShareOwnership(SkillData::GetChangeRoleInfo(GameTools::LongParse(res)));
  std::vector<int64_t> skills = SkillsOf(ChangeRoleData.Get());
  // An incomplete list leaves all five skill ids as they were, although the control data and
  // ChangeRoleData already belong to the new shape.
  if (skills.empty()) return;
  role->mAttackId = skills[kAttack];
  role->mRollId = skills[kRoll];
  role->mStuntId = skills[kStunt];
  role->mDashId = skills[kDash];
  role->mRollBackId = skills[kRollBack];
}

// The counterpart of SetChangeRoleData: it loads the same control data for the unit's own model,
// but BindModelSkill takes the place of the shape's skill list.
void IUnitObject::SetChangeRoleBack(const std::string& modelId) {
  PATCHABLE(this, modelId);
  RoleObject* role = AsRole();
  if (!role) return;
  role->SetLockData(modelId);
  role->SetRotateLerpData(modelId);
  SetParabolaDistanceData(modelId);
  role->SetAtkUpTimeData(modelId);
  role->BindModelSkill(modelId);
}

// Replaces the attack and leaves the other four skill ids and ChangeRoleData alone. The list must
// still have all 12 entries, or the attack stays as well.
void IUnitObject::SetCarrierRoleData(const std::string& res) {
  PATCHABLE(this, res);
  if (!AsRole()) return;
  SetControlData(res);
  std::vector<int64_t> skills = SkillsOf(SkillData::GetChangeRoleInfo(GameTools::LongParse(res)));
  if (!skills.empty()) AsRole()->mAttackId = skills[kAttack];
}

}  // namespace game
