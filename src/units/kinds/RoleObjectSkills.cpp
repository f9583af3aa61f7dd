/*
 * Holds the role's skill ids and the figures on the ground that show where a skill will land. Once
 * the prefab has loaded, OnSkillRangeComplete attaches it hidden to the role.
 * SetSkillRangeStickStart then shows and sizes it for one skill, UpdateSkillRangeState moves it
 * with the stick, UpdateSkillRange keeps it turned to the camera, and SetSkillRangeStickOver hides
 * it and returns the aimed point. The calls in between rely on the type and ranges that the start
 * stored.
 */
#include "app/objects/ScenePart.h"
#include "config/game/GameData.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/tables/SkillData.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// These numbers are compared with the Type column of the skill's range row, so they must match the
// table.
enum AimFigure { kAimCircle = 1, kAimArrow, kAimSector };

constexpr float kFigureSize = 10;  // as it is authored
constexpr float kInnerRingStretch = 3.86f;
constexpr Color kAimingTint{30 / 255.0f, 120 / 255.0f, 172 / 255.0f, 128 / 255.0f};
constexpr Color kCancellingTint{120 / 255.0f, 19 / 255.0f, 19 / 255.0f, 128 / 255.0f};

// By model, the entry of the global table that lists its skills.
const std::unordered_map<std::string_view, std::string> kBasicSkills = {
    {"10110013", "VantorBasicSkill"},       {"10110015", "DorekuBasicSkill"},
    {"10010002", "ArrowBasicSkill"},        {"10020002", "LolitaBasicSkill"},
    {"10020003", "LolitaBasicSkill"},       {"10010001", "YoungZimvoBasicSkill"},
    {"10020001", "LadyBasicSkill"},         {"10010009", "StartVantorBasicSkill"},
    {"10010099", "StartVantor2BasicSkill"},
};

// Turns a wanted size into a scale: a width of 25 and a length of 15 give 2.5 and 1.5.
void StretchFigure(Transform& figure, float width, float length) {
  figure.SetLocalScale({width / kFigureSize, 1, length / kFigureSize});
}

void TintFigure(Transform* figure, const Color& tint) {
  Renderer* renderer = figure ? figure->GetSceneObject().Get<Renderer>() : nullptr;
  if (Material* material = renderer ? renderer->SharedMaterial() : nullptr)
    material->SetColor("_TintColor", tint);
}

}  // namespace

// Fills the eight skill ids from the model's list. A model without an entry keeps the ids it has.
void RoleObject::BindModelSkill(const std::string& modelId) {
  PATCHABLE(this, modelId);
  const std::string* key = Lookup(kBasicSkills, modelId);
  if (!key) return;
  auto ids = ReadDelimited<std::vector<int64_t>>(GameData::GetGameData(*key), ",");
  // The order of these pointers is the order of the ids in the table.
  int64_t* skills[] = {&mAttackId,   &mRollId,   &mStuntId,  &mDashId,
                       &mRollBackId, &mAngerId1, &mAngerId2, &mArtifactId};
  // A list that is too short changes nothing, so the ids are not left half old and half new;
  // surplus ids are ignored.
  if (ids.size() < std::size(skills)) return;
  for (size_t i = 0; i < std::size(skills); ++i) *skills[i] = ids[i];
}

int64_t RoleObject::GetAngerId() const {
  PATCHABLE(this);
  return MirrorOf(*this).QueryPropInt("SkillGenre") == 1 ? mAngerId1 : mAngerId2;
}

void RoleObject::OnSkillRangeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Loading ends later than it was asked for, and the role may be destroyed or without a Transform
  // by then.
  SceneObject* range = IsDestroyed || !Transform()
                           ? nullptr
                           : PoolManager::NewInstance(o, ResourcesDefine::mCharacterSkillRangePath);
  if (!range) return;
  mSkillRange = range;
  engine::Transform& root = range->GetTransform();
  root.SetParent(Transform().Get());
  mSkillRangeArrow = root.FindChild("SimpleArrow");
  mSkillRangeCicle = root.FindChild("SimpleCircle");
  mSkillRangeCircular = root.FindChild("SimpleCircular");
  mInRange = root.FindChild("InRange");
  mOutRange = root.FindChild("OutRange");
  root.SetLocalPosition({0, 0.5f, 0});
  root.SetLocalRotation(kNoRotation);
  range->SetActive(false);
}

void RoleObject::SetSkillRangeStickStart(int64_t id) {
  PATCHABLE(this, id);
  const SkillStickRangeData* row = mSkillRange ? SkillData::GetSkillRangeStickInfo(id) : nullptr;
  if (!row) return;
  mSkillRange->SetActive(true);
  mSkillRangeType = row->Type;
  mSkillRangeValue = row->Range;
  mSkillRangeCustomValue = row->CustomRange;
  mSmallRangeValue = row->SmallRange;
  // Has to follow the assignments above, because the tint picks its figure by type and custom
  // range. It also clears the cancelling colour left by an earlier use.
  CancelSkillRangeCancel();
  StretchFigure(*mOutRange, row->Range, row->Range);
  StretchFigure(*mInRange, row->SmallRange * kInnerRingStretch, row->SmallRange * kInnerRingStretch);

  if (row->Type >= kAimCircle && row->Type <= kAimSector) {
    Activate(mSkillRangeCicle, row->Type == kAimCircle);
    Activate(mSkillRangeArrow, row->Type == kAimArrow);
    Activate(mSkillRangeCircular, row->Type == kAimSector);
  }
  // Length of the arrow and the sector: a Range of 10 and a SmallRange of 2 give 8, hence a scale
  // of 0.8.
  float reach = row->Range - row->SmallRange;
  if (row->Type == kAimCircle) StretchFigure(*mSkillRangeCicle, row->CustomRange, row->CustomRange);
  if (row->Type == kAimArrow) StretchFigure(*mSkillRangeArrow, row->CustomRange, reach);
  if (row->Type == kAimSector) {
    StretchFigure(*mSkillRangeCircular, row->Range, reach);
    // The custom range of a sector is a number counted from 1 that selects a fan: 2 shows the
    // child at index 1 and hides the others.
    for (int fan = 0; fan < mSkillRangeCircular->ChildCount(); ++fan)
      Activate(&mSkillRangeCircular->Child(fan), float(fan + 1) == row->CustomRange);
  }
  mIsShowSkillRange = true;
  // Starts at the locked target, or straight ahead when there is none. Forward has length 1, so
  // the circle then starts 1 away unless the limits move it.
  FirstSetSkillRangeState(lockTarget ? lockTarget->Position() - Position() : Transform()->Forward(),
                          Position());
}

void RoleObject::FirstSetSkillRangeState(const Vector3& dir, const Vector3& aimPos) {
  PATCHABLE(this, dir, aimPos);
  if (!mSkillRange) return;
  // Turning the parent moves its children, so this must come before they are placed in world
  // space.
  SetSkillRangeRotation();
  // The ranges are diameters, as the rings are stretched to them; halves are the distances from
  // the role.
  float least = mSmallRangeValue / 2, most = mSkillRangeValue / 2;
  if (engine::Transform* pointer = AimPointer()) {
    // The circle goes along with the arrow or sector, since SetSkillRangeStickOver reads the aim
    // from it.
    mSkillRangeCicle->SetPosition(aimPos + Normalized(dir) * least);
    pointer->SetPosition(aimPos + Normalized(dir) * least);
    pointer->SetRotation(LookAlong(dir));
  } else if (mSkillRangeType == kAimCircle) {
    auto hundredths = [](float number) { return std::nearbyint(number * 100); };
    float away = length(dir);
    // Keeps the circle between the two rings. With limits 1 and 5, a target at 7 gives 5, one at 3
    // gives 3 and one at 0.5 gives 1. Comparing in hundredths lets 1.004 count as 1.
    float out = hundredths(away) <= hundredths(least) ? least : std::min(away, most);
    mSkillRangeCicle->SetPosition(aimPos + Normalized(dir) * out);
  }
  // A target higher or lower than the role would lift the figures, so they are put back on the
  // plane of the range.
  for (const auto& figure : {mSkillRangeCircular, mSkillRangeCicle, mSkillRangeArrow})
    figure->SetLocalPosition(SetVector3(figure->LocalPosition().x, 0, figure->LocalPosition().z));
}

// Positions are local to the range, which is turned to the camera, so a push of the stick aims
// relative to the view. The stick's y becomes z on the ground.
void RoleObject::UpdateSkillRangeState(const Vector3& dir) {
  PATCHABLE(this, dir);
  if (!mSkillRange) return;
  float least = mSmallRangeValue == 0 ? 1 : mSmallRangeValue / 2;
  Vector3 drag{dir.x, 0, dir.y}, nearest = Normalized(drag) * least;
  if (engine::Transform* pointer = AimPointer()) {
    mSkillRangeCicle->SetLocalPosition(nearest);
    pointer->SetLocalPosition(nearest);
    pointer->SetLocalRotation(LookAlong(drag));
  } else if (mSkillRangeType == kAimCircle) {
    // A push of length 1 reaches the outer ring: with a Range of 10, a push of 0.6 lands 3 away.
    // Short pushes stop at the inner limit.
    Vector3 aimed = drag * mSkillRangeValue / 2.0f;
    mSkillRangeCicle->SetLocalPosition(length(aimed) < least ? nearest : aimed);
  }
}

engine::Transform* RoleObject::AimPointer() const {
  return mSkillRangeType == kAimArrow    ? mSkillRangeArrow.Get()
         : mSkillRangeType == kAimSector ? mSkillRangeCircular.Get()
                                         : nullptr;
}

void RoleObject::UpdateSkillRange() {
  PATCHABLE(this);
  if (mIsShowSkillRange) SetSkillRangeRotation();
}

void RoleObject::SetSkillRangeRotation() {
  PATCHABLE(this);
  Camera* camera = Camera::Main();
  if (!camera || !mSkillRange) return;
  Vector3 own = Transform()->LocalAngles(), view = camera->GetTransform().LocalAngles();
  // The range is a child of the role, so the role's own angles are taken off: a camera at 90 and a
  // role at 30 give 60. The camera's pitch is left out, which keeps the figures level.
  mSkillRange->GetTransform().SetLocalAngles({-own.x, view.y - own.y, view.z - own.z});
}

void RoleObject::SetSkillRangeCancel() {
  PATCHABLE(this);
  TintSkillRange(kCancellingTint);
}

void RoleObject::CancelSkillRangeCancel() {
  PATCHABLE(this);
  TintSkillRange(kAimingTint);
}

void RoleObject::TintSkillRange(const Color& tint) {
  if (!mSkillRange) return;
  TintFigure(mOutRange.Get(), tint);
  TintFigure(mInRange.Get(), tint);
  if (mSkillRangeType == kAimCircle) TintFigure(mSkillRangeCicle.Get(), tint);
  if (mSkillRangeType == kAimArrow) TintFigure(mSkillRangeArrow->FindChild("Pic"), tint);
  // The custom range is used as an index here, so it is checked against the number of fans first.
  if (mSkillRangeType == kAimSector && mSkillRangeCustomValue >= 1 &&
      mSkillRangeCustomValue <= float(mSkillRangeCircular->ChildCount()))
    TintFigure(&mSkillRangeCircular->Child(int(mSkillRangeCustomValue) - 1), tint);
}

Vector3 RoleObject::SetSkillRangeStickOver() {
  PATCHABLE(this);
  if (!mSkillRange) return Position();
  mIsShowSkillRange = false;
  mSkillRange->SetActive(false);
  // Read before the rotation is reset, because that would move the circle and with it the result.
  Vector3 aimed = mSkillRangeCicle->Position();
  mSkillRange->GetTransform().SetLocalRotation(kNoRotation);
  return aimed;
}

Vector3 RoleObject::SetVector3(float x, float y, float z) const {
  PATCHABLE(this, x, y, z);
  return {x, y, z};
}

}  // namespace game
