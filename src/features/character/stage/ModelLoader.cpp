/*
 * Loads a model into one slot, dresses it, and gives it a weapon, a glow and a first action. The
 * public loads pass through Replace, which clears the old model and preloads the new look, then
 * through Request to Begin, at once or after a delay. Begin starts two separate loads, one for the
 * model and one for its glow, and either may finish first, so the handlers leave notes for each
 * other in mEffect, mEffMat and mPaintsOnArrival. mLoadModel names the newest request and mModelId
 * the last one begun; a model arriving while they differ is dropped.
 */
#include "features/character/stage/ModelLoader.h"

#include "actions/receivers/AnimatorRecieverComponent.h"
#include "app/objects/GameObjectEx.h"
#include "app/objects/ScenePart.h"
#include "app/objects/TransformEx.h"
#include "app/tools/GameTools.h"
#include "engine/render/Camera.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/WeaponGlow.h"
#include "features/character/stage/UI3DScene.h"
#include "features/character/viewer/ModelViewerData.h"
#include "features/character/viewer/Staging.h"
#include "features/items/equipment/EquipmentData.h"
#include "render/materials/MaterialUtil.h"
#include "resources/IResExtend.h"

namespace game {

ModelLoader::ModelLoader() = default;
ModelLoader::~ModelLoader() = default;

void ModelLoader::OnCreated() {
  PATCHABLE(this);
  // The slot is its own mClone, so ShowStatic and HideStatic switch the whole slot, not just the
  // model in it.
  mClone = &GetSceneObject();
}

void ModelLoader::OnDestroyed() {
  PATCHABLE(this);
  // With the camera cleared first, the load handlers would place nothing from here on.
  mOwner3DScene = nullptr;
  mCamera = nullptr;
  mAvatar->Destroy();
  HideStatic();
  DestroyModel();
}

UI3DScene* ModelLoader::Owner3DScene() const {
  PATCHABLE(this);
  return mOwner3DScene.Get();
}
void ModelLoader::SetOwner3DScene(UI3DScene* value) {
  PATCHABLE(this, value);
  mOwner3DScene = value;
}
void ModelLoader::SetRootCamera(Camera* camera) {
  PATCHABLE(this, camera);
  mCamera = camera;
}

void ModelLoader::LoadModel(const std::string& modelId, int modelType, bool delay, int fashionID,
                            const std::string& fashionParts, const std::string& jewelryParts, uint8_t job,
                            int64_t weaponId, int fmId, int fashionId) {
  PATCHABLE(this, modelId, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId, fmId,
            fashionId);
  ModelLoadComplete = false;
  Replace(modelId, modelId, fashionID, fashionParts, jewelryParts, job);
  // The empty effect name keeps Begin from loading a glow, whatever fmId says.
  Request({modelId, modelId, "", modelType, fmId, fashionId}, delay, weaponId);
}

void ModelLoader::LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType,
                                  bool delay, int fashionID, const std::string& fashionParts,
                                  const std::string& jewelryParts, uint8_t job, int64_t weaponId, int fmId,
                                  const std::string& actionName, int fasionId) {
  PATCHABLE(this, modelId, suffix, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId,
            fmId, actionName, fasionId);
  // The key finds the viewer data and names the container, while the file path still comes from
  // the plain id: "12" with "_a" loads model 12 under the key "12_a".
  const std::string key = modelId + suffix;
  Replace(modelId, key, fashionID, fashionParts, jewelryParts, job);
  if (actionName != kIdleAction) {
    mdefault = true;
    mdefaultActionName = actionName;
  }
  std::string glow = WeaponGlow::OfWornStars(weaponId);
  // An enchantment replaces the glow of the stars, even when its row is missing: then the name is
  // empty and no glow is loaded.
  if (fmId > 0) {
    const EquipmentEnchant* enchantment = EquipmentData::GetEquipmentEnchant(fmId);
    glow = enchantment ? enchantment->EffectOf(job) : "";
  }
  Request({modelId, key, glow, modelType, fmId, fasionId}, delay, weaponId);
}

void ModelLoader::LoadEffectModel(const std::string& modelId, const std::string& effectId, int modelType,
                                  bool delay, int fashionID, const std::string& fashionParts,
                                  const std::string& jewelryParts, uint8_t job, int64_t weaponId, int fmId,
                                  int fashionId) {
  PATCHABLE(this, modelId, effectId, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId,
            fmId, fashionId);
  Replace(modelId, modelId, fashionID, fashionParts, jewelryParts, job);
  Request({modelId, modelId, effectId, modelType, fmId, fashionId}, delay, weaponId);
}

void ModelLoader::LoadFashion(const std::string& modelID, int fashionID, const std::string& fashionParts,
                              const std::string& jewelryParts, uint8_t job) {
  PATCHABLE(this, modelID, fashionID, fashionParts, jewelryParts, job);
  PreloadLook(modelID, fashionID, fashionParts, jewelryParts, job);
}

void ModelLoader::Replace(const std::string& modelId, const Nullable<std::string>& key, int fashionID,
                          const std::string& fashionParts, const std::string& jewelryParts, uint8_t job) {
  // The new key is noted before anything is cleared. The look is preloaded last, since
  // DestroyModel clears the fashion on the avatar.
  mLoadModel = key;
  DestroyModel();
  LoadFashion(modelId, fashionID, fashionParts, jewelryParts, job);
}

bool ModelLoader::IsLoading() const {
  // mModelId is empty until the first Begin, so up to then only a delayed request in an active
  // slot counts.
  const bool isAboutTo = mDelay && GetSceneObject().IsActive();  // a hidden one waits until it shows
  return !ModelLoadComplete && (isAboutTo || !mModelId.empty());
}

void ModelLoader::Request(const Launch& launch, bool delay, int64_t weaponId) {
  // Overwrites a weapon still waiting from an earlier call; OnModelLoaded puts this one on.
  mOldWeaponID = weaponId;
  // Captured by value, because the caller's Launch is a temporary that is gone by the time a
  // delayed start runs.
  RunOrDelay(delay, [this, launch] { Begin(launch); });
}

void ModelLoader::Begin(const Launch& launch) {
  mModelId = launch.key;
  item = ModelViewerData::GetModelViewer(mModelId);
  std::string path = ModelPath(launch.modelId, launch.modelType, item.Get(), launch.partnerFashion);
  // Without a path there is no container, and the glow isn't loaded either.
  if (path.empty()) return;
  if (launch.modelType != kWeapon) path += "Talk";
  // The container exists before the model does. It travels with the request, and OnModelLoaded
  // gives up if it is gone by then.
  mModelObj = &SceneObject::Create(mModelId + "(Model)", mClone ? &mClone->GetTransform() : nullptr);
  mModelLoad.Load(this, &ModelLoader::OnModelLoaded, path, IResExtend::Prefab, mModelObj.Get());

  if (launch.effect.empty()) return;
  Staging::Discard(mEffect);
  // Level 20 still loads a material, 21 an effect. Level 0 also loads an effect, which is how the
  // stars of a weapon without enchantment glow.
  if (WeaponGlow::IsMaterial(launch.fmId)) {
    mGlowLoad.Load(this, &ModelLoader::OnMaterialLoaded, WeaponGlow::MaterialPath(launch.effect),
                   IResExtend::Mat);
  } else {
    mGlowLoad.Load(this, &ModelLoader::OnEffectLoaded, WeaponGlow::EffectPath(launch.effect),
                   IResExtend::Prefab);
  }
}

void ModelLoader::OnModelLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Replace sets mLoadModel at once but Begin sets mModelId only when the load starts, so unequal
  // keys mean that a newer request is waiting.
  if (!obj || !mCamera || !mModelObj || mModelId != mLoadModel || !mShowModel) return;
  Ref<SceneObject> model = Staging::Instantiate(o, &mModelObj->GetTransform());
  if (!model) return;
  Staging::RemoveAiming(*model);
  ModelLoadComplete = true;
  GameObjectEx::Init(*model);
  Dress(*model);
  // Zero is a weapon id too; a negative one means that none waits.
  if (mOldWeaponID >= 0) {
    PutOnSingleWeapon(mOldWeaponID);
    mOldWeaponID = kNoWeapon;
  }
  mAnimtor = &model->Add<AnimatorRecieverComponent>();
  // Has to read the name before the next line restores the idle action: a first action serves one
  // model, and the one after it begins idle.
  mAnimtor->PlayAction(mdefault ? mdefaultActionName : kIdleAction);
  if (std::exchange(mdefault, false)) mdefaultActionName = kIdleAction;
  if (auto* body = model->GetInChildren<SkinnedMeshRenderer>()) body->castsShadows = true;
  if (!mClone) return;

  Staging::KeepFullDetail(*mClone);
  mModelTrans = &model->GetTransform();
  if (!item) item = ModelViewerData::GetModelViewer(mModelId);
  // The half turn is on the container, so SetModelRotation, which turns the model inside it,
  // counts from there.
  mModelObj->GetTransform().SetLocalAngles({0, 180, 0});
  // Stays in force only without viewer data; otherwise FitToScreen sets its own position next.
  mModelObj->GetTransform().SetLocalPosition(Vector3(0));
  FitToScreen();
  Staging::PutOnLayer(*mModelObj, LayerName);  // all of it, as its stage may be hidden
  MaterialUtil::SetRoleAsModelViewer(*mClone);
  mModelObj->SetActive(true);

  // A glow that was quicker than the model found no weapon then.
  if (mEffect && !mEffect->GetTransform().Parent()) MountGlow();
  // The material came while the model was still loading, when Paint had nothing to work on, so it
  // is painted now.
  if (std::exchange(mPaintsOnArrival, false)) WeaponGlow::Paint(mModelObj.Get(), mModelId, mEffMat);
}

// Runs when the model arrives and again when the stage's screen changes shape. With a data scale
// of 2 and a screen factor of 0.9, the container gets scale 1.8 if it follows the screen, else 2,
// and in both cases is raised by 0.1.
void ModelLoader::FitToScreen() {
  if (!mModelObj || !item) return;
  Transform& container = mModelObj->GetTransform();
  float screen = GameTools::ReslutionToScale3D();
  bool followsScreen = mOwner3DScene && !mOwner3DScene->IgnoreScreenScale();
  container.SetLocalScale(Vector3(followsScreen ? item->scale * screen : item->scale));
  container.SetLocalPosition({0, 1 - screen, 0});
}

void ModelLoader::OnEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o || !mCamera) return;
  // Created without a parent. If the model isn't there yet, it stays so, and OnModelLoaded
  // recognises it by that and mounts it.
  mEffect = Staging::Instantiate(o);
  if (mEffect) MountGlow();
}

void ModelLoader::MountGlow() {
  mEffect->GetTransform().SetParent(WeaponGlow::EffectMount(mModelObj.Get(), mModelId), false);
  TransformEx::Init(mEffect->GetTransform());
  // The stage's camera draws by layer, so a glow left on its prefab's layer could be missing from
  // the picture.
  Staging::PutOnLayer(*mEffect, LayerName);
}

void ModelLoader::OnMaterialLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<Material> material(dynamic_cast<Material*>(o.Get()));
  if (!material || !mCamera) return;
  mEffMat = material;
  // Paint below covers a model that is already there; the flag covers one still on its way.
  mPaintsOnArrival = mModelLoad.IsPending();
  WeaponGlow::Paint(mModelObj.Get(), mModelId, mEffMat);
}

void ModelLoader::PutOnSingleWeapon(int64_t weaponID) {
  PATCHABLE(this, weaponID);
  // The container alone proves nothing, as Begin makes it before the model has loaded, so the
  // avatar's model is checked too.
  if (!mModelObj || !mAvatar->mModel) {
    mOldWeaponID = weaponID;
    return;
  }
  mAvatar->ClearWeapon();
  mAvatar->PutOnSingleWeapon(int(weaponID));
}

void ModelLoader::PlayAction(const std::string& actionName, const std::string& weaponActionName) {
  PATCHABLE(this, actionName, weaponActionName);
  mActionName = actionName;
  mWeaponActionName = weaponActionName;
  // Decided anew on each call. While the weapon loads, only the names are kept, so a later call
  // replaces the waiting one and OnFrame plays the newest.
  mActsWithWeapon = mAvatar->IsLoadingWeapon();
  if (mActsWithWeapon) return;
  if (mAnimtor) mAnimtor->PlayAction(actionName);
  if (!weaponActionName.empty()) mAvatar->PlayWeaponAction(weaponActionName);
}

void ModelLoader::OnFrame() {
  PATCHABLE(this);
  ModelHolder::OnFrame();
  // Passes copies, because PlayAction takes references and assigns to these same two members.
  if (mActsWithWeapon && !mAvatar->IsLoadingWeapon())
    PlayAction(Nullable(mActionName), Nullable(mWeaponActionName));
}

void ModelLoader::SetModelRotation(const Quaternion& rotation) {
  PATCHABLE(this, rotation);
  if (mModelTrans) mModelTrans->SetLocalRotation(rotation);
}

void ModelLoader::ShowStatic() {
  PATCHABLE(this);
  // Doesn't load again: a model dropped while the slot was hidden needs a new request.
  mShowModel = true;
  Activate(mClone, true);
}

void ModelLoader::HideStatic() {
  PATCHABLE(this);
  mShowModel = false;
  Activate(mClone, false);
}

// Empties the slot but keeps it usable: mClone, mModelId, ModelLoadComplete and mShowModel stay as
// they are. The loads are cancelled before the objects they would fill are discarded, and an
// action waiting for its weapon is forgotten.
void ModelLoader::DestroyModel() {
  PATCHABLE(this);
  mDelay = mActsWithWeapon = false;
  mModelLoad.Cancel();
  mGlowLoad.Cancel();
  mPaintsOnArrival = false;
  ParkPieces();
  mAvatar->ClearFashion();
  Staging::Discard(mModelObj);
  Staging::Discard(mEffect);  // one without a mount lies outside the container
  mAnimtor = nullptr;
}

}  // namespace game
