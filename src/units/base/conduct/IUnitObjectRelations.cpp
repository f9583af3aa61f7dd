/*
 * Answers how a unit stands to the local role: teacher or student, spouse, comrade, enemy, friend,
 * duel or chase partner. Questions about properties first fetch the role through RoleToCompare,
 * which also vouches for this unit's mirrored data, and many then compare values that TiesOf and
 * OwnTies keep until the property set changes. Questions about records look this unit's name up in
 * the role's own tables.
 */
#include "engine/core/text/Text.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// The role once it has its mirrored object, and that the other unit has one too.
RoleObject* RoleToCompare(const IUnitObject& other) {
  return other.DataObject() && UnitObjectManager::RoleData() ? UnitObjectManager::Role() : nullptr;
}

// The role's side of these questions, which each arrival asks of every player.
struct RolesTies {
  int64_t comrades = 0, prey = 0, hunter = 0;
};

// There is one cache, not one per argument, so only the role's data may be passed in; data of
// another unit could be answered with the role's values.
const RolesTies& TiesOf(const GameSceneObj& role) {
  static RolesTies ties;
  static std::optional<uint64_t> edition;
  if (role.mPropSet.HasChangedSince(edition))
    ties = {role.QueryPropInt64("ComradeTeamGuid"), role.QueryPropInt64("ChaseTargetRGuid"),
            role.QueryPropInt64("BeChaseKillerRGuid")};
  return ties;
}

}  // namespace

// Needs mDataObject to be set, which callers establish through RoleToCompare or a check of their
// own.
const IUnitObject::Ties& IUnitObject::OwnTies() const {
  const GameSceneObj& data = *mDataObject;
  if (!data.mPropSet.HasChangedSince(mTies.edition)) return mTies;
  // The edition is carried over because assigning the whole struct would otherwise reset it to its
  // default.
  return mTies = {.edition = mTies.edition,
                  .teaches = !data.QueryPropString("StudentName").empty() ||
                             !data.QueryPropString("TeacherName").empty(),
                  .isMarried = !data.QueryPropString("MarriagePalyerName").empty(),
                  .isLinked = data.QueryPropByte("IsLinked") == 1,
                  .comrades = data.QueryPropInt64("ComradeTeamGuid"),
                  .guid = data.QueryPropInt64("RGuid")};
}

bool IUnitObject::IsMyTeacherStudent() const {
  PATCHABLE(this);
  RoleObject* role = RoleToCompare(*this);
  // An empty role name has to fail here, as it would equal an empty TeacherName below.
  if (!role || role->XName.empty() || !OwnTies().teaches) return false;
  std::string students = mDataObject->QueryPropString("StudentName");
  // Whole names are compared: with "An,Bo" a role named Bo matches, one named B does not.
  return (!students.empty() && Contains(Split(students, ','), role->XName)) ||
         mDataObject->QueryPropString("TeacherName") == role->XName;
}

bool IUnitObject::IsMyLover() const {
  PATCHABLE(this);
  RoleObject* role = RoleToCompare(*this);
  return role && !role->XName.empty() && OwnTies().isMarried &&
         mDataObject->QueryPropString("MarriagePalyerName") == role->XName;
}

bool IUnitObject::IsMyComradeTeamGuid() const {
  PATCHABLE(this);
  RoleObject* role = RoleToCompare(*this);
  int64_t team = role ? TiesOf(*role->mDataObject).comrades : 0;
  // Two units without a team would both read 0, hence the positive test.
  return team > 0 && team == OwnTies().comrades;
}

bool IUnitObject::IsMyEnemy() const {
  PATCHABLE(this);
  return IsInRoleRecord("EnemyRecord");
}

bool IUnitObject::IsMyFriend() const {
  PATCHABLE(this);
  return IsInRoleRecord("FriendRecord");
}

bool IUnitObject::IsMyTeam() const {
  PATCHABLE(this);
  return IsInRoleRecord("team_rec");
}

bool IUnitObject::IsInRoleRecord(const std::string& record) const {
  constexpr int kNameColumn = 1;
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  return roleData && RecordHas(*roleData, record, kNameColumn, XName);
}

bool IUnitObject::IsMyPKEnemy() const {
  PATCHABLE(this);
  RoleObject* role = RoleToCompare(*this);
  auto duels = [](const GameSceneObj& data) {
    return data.QueryPropInt("ForceState") == GameDefine::FORCE_STATE_CHALLENGE;
  };
  // The opponent's id alone is not enough: both sides must be in the challenge state.
  return role && role->PKOpponent == RGuid && duels(*mDataObject) && duels(*role->mDataObject);
}

bool IUnitObject::IsMyChaseTarget() const {
  PATCHABLE(this);
  RoleObject* role = RoleToCompare(*this);
  if (!role) return false;
  const RolesTies& ties = TiesOf(*role->mDataObject);
  if (ties.prey <= 0 && ties.hunter <= 0) return false;
  int64_t guid = OwnTies().guid;
  // With prey 7 and hunter 0, a unit whose guid reads 0 would match the hunter if it were not for
  // the positive test.
  return guid > 0 && (guid == ties.prey || guid == ties.hunter);
}

bool IUnitObject::IsLinked() const {
  PATCHABLE(this);
  return mDataObject && OwnTies().isLinked;
}

ObjID IUnitObject::GetLastObject() const {
  PATCHABLE(this);
  return mDataObject ? mDataObject->QueryPropObject("LastObject") : ObjID();
}

}  // namespace game
