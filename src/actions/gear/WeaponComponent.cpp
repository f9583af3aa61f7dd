/*
 * Finds the weapon objects under both hands of a unit's model, shows, hides and animates them by
 * name, and puts an enchantment or a star effect on the weapon. Init fills the list, subscribes
 * the own role to its enchantment record and starts the delayed SetWeaponFM. That one ends the old
 * effects and picks one kind; SetWeaponTran finds the bones, and the load callbacks put on what
 * had to be loaded. Clear ends routines, effects and subscriptions, after which Init must run
 * again before the weapon list is used.
 */
#include "actions/gear/WeaponComponent.h"

#include "actions/gear/Mounting.h"
#include "app/objects/ScenePart.h"
#include "engine/animation/Animator.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "features/character/dressing/WeaponGlow.h"
#include "features/items/ItemData.h"
#include "features/items/equipment/EquipmentData.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/containers/ViewItem.h"
#include "session/hubs/RecordSystem.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

const std::string kEnchantRecord = "equip_enchant_rec";
constexpr int kEnchantEffectColumn = 3;
constexpr float kEquipmentPollSeconds = 0.3f;
// With 0.3 seconds after each, 31 polls wait about 9.3 seconds at most.
constexpr int kEquipmentPolls = 31;

// Which member of the enchantment holds the job's effect name, and the paths of the bones: one for
// stars or a material, one for an effect object.
struct JobWeapon {
  Nullable<std::string> EquipmentEnchant::*enchant;
  const char *bone, *enchantBone;
};

// Null for a job without a weapon.
const JobWeapon* WeaponOfJob(int job) {
  // Mounter::Node gets these paths as written, so the space before the slash in the last row
  // counts.
  static constexpr JobWeapon kByJob[] = {
      {&EquipmentEnchant::mEffect3, "10020002_WQa_1", "Bip001 Prop3"},
      {&EquipmentEnchant::mEffect1, "10010001_WQa/10010001_WQa", "10010001_WQa/10010001_WQa"},
      {&EquipmentEnchant::mEffect2, "10020001_WQa", "10020001_WQa"},
      {&EquipmentEnchant::mEffect4, "10010002_WQa /10010002@WQ", "10010002_WQa /Bone001"},
  };
  // Jobs count from 1: job 1 takes row 0 and job 4 row 3, while 0 and 5 give null.
  return job >= 1 && job <= int(std::size(kByJob)) ? &kByJob[job - 1] : nullptr;
}

}  // namespace

void WeaponComponent::Init() {
  PATCHABLE(this);
  mJzTrans = GetTransform().FindChild("Bip001/WQ");
  if (mJzTrans) mJZAnimator = mJzTrans->GetSceneObject().Get<Animator>();
  mWeaponTransformList.clear();
  FindWeapons("Bip001 L Hand/WQ", "L_WQ_");
  MainWeapon = Mounter::Node(UnitObject->ModelObject.Get(), "Bip001 L Hand/WQ/L_WQ_1");
  FindWeapons("Bip001 R Hand/WQ", "R_WQ_");
  // Cleared first, so that a second Init doesn't subscribe twice.
  mSubscriptions.Clear();
  if (UnitObject->AsRole()) mSubscriptions.Record(UnitObject->Ident(), kEnchantRecord, this);
  if (UnitObject->IsRoleOrPlayer()) ShowWeaponEffect();
}

// Names are tried by number up to the count of children: with three children, L_WQ_1 to L_WQ_3. A
// missing number is skipped, but one above the count is not found.
void WeaponComponent::FindWeapons(std::string_view hand, std::string_view prefix) {
  Transform* holder = Mounter::Node(UnitObject->ModelObject.Get(), hand);
  for (int i = 1; holder && i <= holder->ChildCount(); ++i)
    if (Transform* weapon = holder->FindChild(fmt::format("{}{}", prefix, i)))
      mWeaponTransformList.push_back(weapon);
}

void WeaponComponent::Clear() {
  PATCHABLE(this);
  StopRoutines();
  mWeaponTransformList.Drop();
  EndEffects();
  MainWeapon = mWQTrans = nullptr;
  mJZAnimator = nullptr;
  mSubscriptions.Clear();
}

// mPainted is set only while a renderer wears an enchantment's material, so the plain one is put
// back just once.
void WeaponComponent::EndEffects() {
  GiveToPool(mFMEffect);
  GiveToPool(mStarEffect);
  if (mPainted) mPainted->SetSharedMaterial(mPlainMaterial);
  mPainted = nullptr;
}

void WeaponComponent::ChangeWeapon() {
  PATCHABLE(this);
  if (!mJzTrans) mJzTrans = GetTransform().FindChild("Bip001");
  if (mJzTrans) mJZAnimator = mJzTrans->GetSceneObject().GetInChildren<Animator>();
}

void WeaponComponent::OnArrowJZEvent(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (mJZAnimator) mJZAnimator->Play(actionName);
}

void WeaponComponent::PlayWeaponAnimator(const std::string& name, const std::string& action) {
  PATCHABLE(this, name, action);
  for (const Ref<Transform>& weapon : mWeaponTransformList) {
    if (!weapon || weapon->GetSceneObject().Name() != name) continue;
    if (auto* animator = weapon->GetSceneObject().Get<Animator>()) animator->Play(action);
  }
}

// Only a weapon that is active and about to go plays the hiding effect. With L_WQ_1 active, asking
// for R_WQ_1 plays it at the left one, switches that off and the right one on. A name that matches
// none hides the whole list.
void WeaponComponent::ShowWeapon(const std::string& name) {
  PATCHABLE(this, name);
  for (size_t i = 0; i < mWeaponTransformList.size(); ++i) {
    Ref<Transform> weapon = mWeaponTransformList[i];
    if (!weapon) continue;
    SceneObject& object = weapon->GetSceneObject();
    if (object.Name() != name && object.IsSelfActive())
      EffectManager::Instance->PlayEffect(weapon->Position(), ResourcesDefine::mWeaponHideEffect,
                                          UnitObject.Get(), UnitObject.Get());
    object.SetActive(object.Name() == name);
  }
}

void WeaponComponent::HideAllWeapon() {
  PATCHABLE(this);
  for (size_t i = 0; i < mWeaponTransformList.size(); ++i) {
    Ref<Transform> weapon = mWeaponTransformList[i];
    if (!weapon || !weapon->GetSceneObject().IsSelfActive()) continue;
    if (UnitObject)
      EffectManager::Instance->PlayEffect(weapon->Position(), ResourcesDefine::mWeaponHideEffect);
    weapon->GetSceneObject().SetActive(false);
  }
}

void WeaponComponent::ShowWeaponEffect() {
  PATCHABLE(this);
  Start(DelaySetWeaponFM());
}

Routine WeaponComponent::DelaySetWeaponFM() {
  PATCHABLE_ROUTINE(this);
  bool isThere = false;
  for (int recordTime = 0; !isThere && recordTime < kEquipmentPolls; ++recordTime) {
    isThere = !UnitObject || !UnitObject->AsRole() || WeaponGlow::Worn();  // of others only the star is known
    co_await Seconds(kEquipmentPollSeconds);
  }
  SetWeaponFM();
}

void WeaponComponent::SetWeaponFM() {
  PATCHABLE(this);
  // Ends a DelaySetWeaponFM that still waits, which would otherwise build the effects a second
  // time.
  StopRoutines();
  EndEffects();
  if (!UnitObject || !UnitObject->DataObject()) return;
  const GameSceneObj& data = *UnitObject->DataObject();
  const int level = data.QueryPropInt("EnchantLevel");
  const EquipmentEnchant* enchant = level != 0 ? EquipmentData::GetEquipmentEnchant(level) : nullptr;
  const JobWeapon* job = WeaponOfJob(UnitObject->Job);
  // An enchantment without an effect name for this job falls through to the stars. The own role
  // gets stars only with a worn weapon that has its viewObj; other units get them from WeaponStar
  // alone.
  if (enchant && job && !(enchant->*job->enchant).empty()) {
    CreateFMEffect(enchant->*job->enchant, !WeaponGlow::IsMaterial(level));
  } else if (ViewItem* weapon = WeaponGlow::Worn(); !UnitObject->AsRole() || (weapon && weapon->viewObj)) {
    CreateStarEffect(data.QueryPropInt("WeaponStar"));
  }
}

void WeaponComponent::SetWeaponTran() {
  PATCHABLE(this);
  // The bones are kept while mWQTrans is set; Clear resets it, so that the next model is searched
  // again.
  if (mWQTrans) return;
  const IUnitObject& unit = *UnitObject;
  const JobWeapon* job = WeaponOfJob(unit.Job);
  if (!job) return;
  SceneObject* fashion = unit.mWeaponAwatar ? unit.mWeaponAwatar->mWeaponModel.Get() : nullptr;
  // The first job's enchantment is on its body, and only a fashion has its weapon's bone.
  const bool isFirstJob = unit.Job == 1;
  SceneObject* model = unit.ModelObject.Get();
  // With a fashion, jobs 2 to 4 take both bones from it, and job 1 only this one. Without a
  // fashion, jobs 2 to 4 take both from the body, and job 1 has no model to search for mWQTrans.
  mWQTrans = Mounter::Node(fashion || isFirstJob ? fashion : model, job->bone);
  mWQEnChTrans = Mounter::Node(fashion && !isFirstJob ? fashion : model, job->enchantBone);
}

void WeaponComponent::CreateFMEffect(const std::string& fmId, bool isEffObj) {
  PATCHABLE(this, fmId, isEffObj);
  if (fmId.empty()) return;
  SetWeaponTran();
  LoadComplete loaded(this, &WeaponComponent::LoadFMEffectComplete);
  // An effect object may come from the pool, so it goes through Fetch. A material is no instance
  // and is loaded directly, with the bone whose renderer it shall paint as the load's data.
  if (isEffObj) return Mounting::Fetch(mFMEffect, WeaponGlow::EffectPath(fmId), mWQEnChTrans.Get(), loaded);
  IResManager::Instance->LoadAsset(WeaponGlow::MaterialPath(fmId), loaded, mWQTrans.Get(), IResExtend::Mat,
                                   true, false);
}

void WeaponComponent::LoadFMEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Transform* bone = Mounting::BoneOf(obj);
  if (!bone) return;
  if (auto* paint = dynamic_cast<Material*>(o.Get())) {
    auto* renderer = bone->GetSceneObject().Get<Renderer>();
    if (!renderer) return;
    // A second enchantment on the same renderer must not save the first one's material as the
    // plain one, which EndEffects puts back.
    if (mPainted.Get() != renderer) mPlainMaterial = Own<Material>(renderer->SharedMaterial());
    mPainted = renderer;
    renderer->SetSharedMaterial(Own<Material>(paint));
  } else if (SceneObject* effect = Mounting::Copy(o, bone)) {
    mFMEffect = effect;
  }
}

void WeaponComponent::CreateStarEffect(int star) {
  PATCHABLE(this, star);
  if (mFMEffect) return;
  std::string name = ItemData::GetEquipStarEffect(UnitObject->DataObject()->QueryPropInt64("WeaponID"), star);
  if (name.empty()) return;
  SetWeaponTran();
  Mounting::Fetch(mStarEffect, WeaponGlow::EffectPath(name), mWQTrans.Get(),
                  {this, &WeaponComponent::LoadStarEffectComplete});
}

void WeaponComponent::LoadStarEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (Transform* bone = Mounting::BoneOf(obj)) mStarEffect = Mounting::Copy(o, bone);
}

void WeaponComponent::SetFMEffectShow(bool show) {
  PATCHABLE(this, show);
  Activate(mFMEffect, !show);
}

SceneObject* WeaponComponent::GetWeaponFMEffect() const {
  PATCHABLE(this);
  return mFMEffect.Get();
}

// Searches from the last row up and gives column 3 of the first row whose column 0 differs in type
// from Var::zero. With rows 0 to 2 and only row 2 of that type, the answer comes from row 1.
// Without a unit, data, record or columns it is -1.
int64_t WeaponComponent::GetWeaponFmId() const {
  PATCHABLE(this);
  Ref<GameSceneObj> data = UnitObject ? UnitObject->DataObject() : nullptr;
  if (!data || !data->FindRecord(kEnchantRecord) || data->GetRecordCols(kEnchantRecord) == 0) return -1;
  for (int row = data->GetRecordRows(kEnchantRecord) - 1; row >= 0; --row)
    if (data->QueryRecord(kEnchantRecord, row, 0).Type() != Var::zero.Type())
      return data->QueryRecordInt64(kEnchantRecord, row, kEnchantEffectColumn);
  return -1;
}

// The effect comes back with the next SetWeaponFM.
void WeaponComponent::OnEnchantRecordChange(const std::string& record) {
  if (record == kEnchantRecord) GiveToPool(mFMEffect);
}

void WeaponComponent::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  OnEnchantRecordChange(strRecordName);
}

void WeaponComponent::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  OnEnchantRecordChange(strRecordName);
}

void WeaponComponent::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  OnEnchantRecordChange(strRecordName);
}

void WeaponComponent::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}
void WeaponComponent::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
}
void WeaponComponent::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}
void WeaponComponent::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
}

}  // namespace game
