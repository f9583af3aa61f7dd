/*
 * Finds, loads and places effect instances for steps. A caller builds the template's path and asks
 * for a parked instance, which is put in place and restarted at once; failing that, a load begins
 * and its callback makes the instance with MakeAt or MakeOnBone. What the callback needs travels
 * in the load's Value: the path alone, or a list with the bone and its flags. SetLifetime readies
 * instances to go back to the pool by themselves.
 */
#include "skills/steps/shared/StepEffects.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// Positions in the list that LoadOnBone builds; both must change together. The last entry exists
// only if isBall was given.
enum BoneRequestField { kPathAt, kBandPositionAt, kBandRotationAt, kBoneAt, kIsBallAt };

void Put(SceneObject& instance, const Vector3& pos) {
  // Detached first, so that a former parent no longer moves the instance.
  instance.GetTransform().SetParent(nullptr);
  instance.GetTransform().SetPosition(pos);
}

void PutOnBone(SceneObject& instance, Transform& bone, bool bandPosition, bool bandRotation) {
  Put(instance, bone.Position());
  instance.GetTransform().SetRotation(bone.Rotation());
  ISkillEffect& effect = StepEffects::SetLifetime(instance, StepEffects::kLifetime);
  // Without bandPosition the instance stays where the bone was at this moment, and bandRotation
  // has no effect on its own.
  if (!bandPosition) return;
  effect.BandTransform = &bone;
  effect.BandP = true;
  effect.BandR = bandRotation;
}

}  // namespace

const std::string& StepEffects::Path(const SkillEffectInfo& row, bool byQuality) {
  // One text is shared by all calls, so a caller that needs two paths must copy the first. It is
  // the effects' folder, then the quality and a slash if wanted, then the row's own path.
  static std::string path;
  path = ResourcesDefine::GetSkillEffectPath();
  if (byQuality) path.append(PlayerPrefsManager::Instance->EffectQuality()) += '/';
  return path += row.mSkillEffectPath;
}

const SkillEffectInfo* StepEffects::RowOrError(int effectId) {
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) LogManager::LogError("PlayEffect null:", effectId);
  return row;
}

void StepEffects::Load(const std::string& path, const LoadComplete& loaded, const Value& obj) {
  IResManager::Instance->LoadAsset(std::string(path), loaded, obj, IResExtend::Prefab, true, true);
}

SceneObject* StepEffects::TakeOrLoad(const std::string& path, const Vector3& pos, float lifetime,
                                     const LoadComplete& loaded) {
  SceneObject* parked = PoolManager::ParkedInstance(path);
  // The path goes along as the Value because MakeAt needs it to make the instance.
  if (!parked) return Load(path, loaded, Value(path)), nullptr;
  // A parked instance without ISkillEffect is left without one, and `lifetime` doesn't apply to
  // it.
  if (parked->Get<ISkillEffect>()) SetLifetime(*parked, lifetime);
  Put(*parked, pos);
  GameTools::ResumeEffect(parked->GetTransform());
  return parked;
}

SceneObject* StepEffects::MakeAt(const Own<Object>& o, const Value& path, const Vector3& pos) {
  SceneObject* instance = PoolManager::NewInstance(o, path.As<std::string>());
  if (instance) Put(*instance, pos);
  return instance;
}

ISkillEffect& StepEffects::SetLifetime(SceneObject& instance, float seconds) {
  auto* parked = instance.Get<ISkillEffect>();
  ISkillEffect& effect = parked ? *parked : instance.Add<ISkillEffect>();
  effect.DestroyTime = seconds;
  // An instance from the pool has run before, so its time starts again; otherwise the old count
  // would shorten the new lifetime.
  if (parked) parked->ResetTime();
  effect.Warning = false;
  effect.AutoPool = true;
  return effect;
}

Transform* StepEffects::BoneOf(const IUnitObject& unit, const SkillEffectInfo& row) {
  // Null for a unit without a model, which callers must check before they take or load on the
  // bone.
  return unit.ModelObject ? GameDefine::GetModelPoint(unit.ModelObject->GetTransform(), row.mModelPoint)
                          : nullptr;
}

SceneObject* StepEffects::TakeOnBone(const SkillEffectInfo& row, const std::string& path, Transform& bone) {
  SceneObject* parked = PoolManager::ParkedInstance(path);
  if (!parked) return nullptr;
  PutOnBone(*parked, bone, row.mBandPosition, row.mBandRotation);
  GameTools::ResumeEffect(parked->GetTransform());
  return parked;
}

void StepEffects::LoadOnBone(const SkillEffectInfo& row, const std::string& path, Transform& bone,
                             std::optional<bool> isBall, const LoadComplete& loaded) {
  ValueList request{Value(path), Value(row.mBandPosition), Value(row.mBandRotation), ToValue(&bone)};
  // Added only on request, so IsBall may be asked only of a load that was given isBall.
  if (isBall) request.push_back(Value(*isBall));
  Load(path, loaded, ToValue(request));
}

SceneObject* StepEffects::MakeOnBone(const Own<Object>& o, const Value& obj) {
  const auto request = obj.As<ValueList>();
  auto* bone = request.at(kBoneAt).As<Transform*>();
  if (!bone) return nullptr;  // the unit has left meanwhile
  SceneObject* instance = PoolManager::NewInstance(o, request.at(kPathAt).As<std::string>());
  if (instance)
    PutOnBone(*instance, *bone, request.at(kBandPositionAt).As<bool>(),
              request.at(kBandRotationAt).As<bool>());
  return instance;
}

bool StepEffects::IsBall(const Value& obj) {
  return obj.As<ValueList>().at(kIsBallAt).As<bool>();
}

}  // namespace game
