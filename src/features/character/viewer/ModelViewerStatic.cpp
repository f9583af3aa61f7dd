/*
 * Stages one model in a fixed setting: InitializeStatic makes camera, texture and a root from a
 * "modelstatic" row, with a background if the row names one. Each load first destroys the model
 * before, then dresses the avatar and lets Choose ask for the model and its glow, now or later.
 * The model gets a root of its own below the staging, so it can be replaced while camera and
 * background stay. A weapon asked for before the model is there waits in mOldWeaponID.
 */
#include "features/character/viewer/ModelViewerStatic.h"

#include "app/events/RaiseEvent.h"
#include "engine/render/Camera.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/WeaponGlow.h"
#include "features/character/viewer/ModelViewerData.h"
#include "features/character/viewer/Staging.h"
#include "features/items/equipment/EquipmentData.h"
#include "render/lights/CelShadingLight.h"
#include "render/materials/MaterialUtil.h"
#include "render/shadows/SelfShadowObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "units/shared/Surroundings.h"

namespace game {

ModelViewerStatic::ModelViewerStatic() = default;
ModelViewerStatic::~ModelViewerStatic() = default;

void ModelViewerStatic::InitializeStatic(int width, int height, const std::string& staticId,
                                         const Vector3& pos, bool drag) {
  PATCHABLE(this, width, height, staticId, pos, drag);
  if (mCameraObj) {  // another staging takes the place of the one before
    ReleaseCamera();
    // The model hangs below mClone, so it is taken down before the staging is. DestroyModel would
    // also clear mDelay, which a model that is still waiting needs.
    if (!mDelay) DestroyModel();  // one that is still to come shows on the new staging
    Staging::Discard(mClone);
  }
  SetUpCamera(SceneObject::Create("ModelViewCamera"), {28, 30, 0});
  RenewTexture(width, height);
  const Own row(ModelViewerData::GetModelStatic(staticId));
  mCamera->SetEnabled(bool(row));  // without its texture it would wipe the screen
  if (!row) return;

  mClone = &SceneObject::Create(row->name);
  mClone->SurviveSceneLoads();
  mClone->GetTransform().SetLocalPosition(pos);
  if (row->bgName.empty()) {
    PlaceCamera(*row);
  } else {
    // The row travels with the request, so the callback places camera and background by the row
    // they were asked for, with no second lookup.
    Staging::LoadNow(ResourcesDefine::mCharacterBgPath + row->bgName,
                     {this, &ModelViewerStatic::OnBackgroundLoaded}, Own<Object>(row));
  }
  BindTexture(drag);
  ShowStatic();
}

// HideStatic gives the light back only if PrepareLights succeeds. The comparison with activeLight
// catches the case where it didn't, and leaves a light that another viewer has registered since.
// Then model, staging and camera go, from the inside out.
void ModelViewerStatic::OnDestroyed() {
  PATCHABLE(this);
  mAvatar->Destroy();
  HideStatic();
  if (celShadingLight && CelShadingLight::activeLight == celShadingLight)
    GiveLightBack();  // the canvas went first
  DestroyModel();
  Staging::Discard(mClone);
  ReleaseCamera();
}

void ModelViewerStatic::OnBackgroundLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mBgObj = Staging::Instantiate(o, &mClone->GetTransform());
  if (!mBgObj) return;
  const auto& row = obj.As<ModelStaticDataItem>();
  PlaceCamera(row);
  Staging::Place(mBgObj->GetTransform(), row.bgPos, row.bgRot, row.bgScale);
}

// Also sets LayerName for the whole staging; OnModelLoaded puts the model on that layer later.
void ModelViewerStatic::PlaceCamera(const ModelStaticDataItem& row) {
  LayerName = row.layerName;
  mCameraObj->GetTransform().SetParent(&mClone->GetTransform());
  Staging::Place(mCameraObj->GetTransform(), row.cameraPos, row.cameraRot, row.cameraScale);
  AimCameraAtLayer();
}

void ModelViewerStatic::LoadModel(const std::string& modelId, int modelType, bool delay, int fashionID,
                                  const std::string& fashionParts, const std::string& jewelryParts,
                                  uint8_t job, int64_t weaponId, int fmId) {
  PATCHABLE(this, modelId, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId, fmId);
  Replace(modelId, fashionID, fashionParts, jewelryParts, job);
  Request({modelId, "", "", modelType, weaponId, fmId}, delay);
}

// `fashionID` dresses the avatar, whereas `fashionId` goes to ModelPath as the partner's fashion.
// The glow comes from the weapon's stars unless the enchantment has a row and the job is 1 to 4:
// with a known fmId, job 2 takes EffectOf(2), while job 0 or 5 keeps the stars' glow.
void ModelViewerStatic::LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType,
                                        bool delay, int fashionID, const std::string& fashionParts,
                                        const std::string& jewelryParts, uint8_t job, int64_t weaponId,
                                        int fmId, int fashionId) {
  PATCHABLE(this, modelId, suffix, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId,
            fmId, fashionId);
  constexpr int kJobs = 4;
  Replace(modelId, fashionID, fashionParts, jewelryParts, job);
  std::string glow = WeaponGlow::OfWornStars(weaponId);
  const EquipmentEnchant* enchantment = fmId >= 1 ? EquipmentData::GetEquipmentEnchant(fmId) : nullptr;
  if (enchantment && job >= 1 && job <= kJobs) glow = enchantment->EffectOf(job);
  Request({modelId, suffix, glow, modelType, weaponId, fmId, fashionId}, delay);
}

void ModelViewerStatic::LoadEffectModel(const std::string& modelId, const std::string& effectId,
                                        int modelType, bool delay, int fashionID,
                                        const std::string& fashionParts, const std::string& jewelryParts,
                                        uint8_t job, int64_t weaponId, int fmId) {
  PATCHABLE(this, modelId, effectId, modelType, delay, fashionID, fashionParts, jewelryParts, job, weaponId,
            fmId);
  Replace(modelId, fashionID, fashionParts, jewelryParts, job);
  Request({modelId, "", effectId, modelType, weaponId, fmId}, delay);
}

// The order matters: DestroyModel calls ClearFashion on the avatar, which would otherwise hit the
// outfit just loaded. It also clears mDelay, so it has to run before Request starts a new wait.
void ModelViewerStatic::Replace(const std::string& modelId, int fashionID, const std::string& fashionParts,
                                const std::string& jewelryParts, uint8_t job) {
  DestroyModel();
  LoadFashion(modelId, fashionID, fashionParts, jewelryParts, job);
}

void ModelViewerStatic::Request(const Choice& choice, bool delay) {
  // Stored now and not in Choose, so that a PutOnSingleWeapon during the wait wins: with 3
  // requested and 8 put on meanwhile, the model arrives with 8.
  mOldWeaponID = choice.weaponId;
  RunOrDelay(delay, [this, choice] { Choose(choice); });
}

// A weapon's path is used as it is, other types get "Talk" appended. The model is asked for before
// its glow, because the glow's callbacks look for their place in mModelObj. IsMaterial decides by
// fmId whether the glow is a material painted on the model or an effect object mounted on it.
void ModelViewerStatic::Choose(const Choice& choice) {
  mModelId = choice.modelId + choice.suffix;
  mOldfmID = choice.fmId;
  item = ModelViewerData::GetModelViewer(mModelId);
  std::string path = ModelPath(choice.modelId, choice.modelType, item.Get(), choice.partnerFashion);
  if (path.empty()) return;
  Staging::LoadNow(choice.modelType == kWeapon ? path : path + "Talk",
                   {this, &ModelViewerStatic::OnModelLoaded});

  if (choice.effect.empty()) return;
  Staging::Discard(mEffect);
  if (WeaponGlow::IsMaterial(choice.fmId)) {
    IResManager::Instance->LoadAsset(WeaponGlow::MaterialPath(choice.effect),
                                     {this, &ModelViewerStatic::OnMaterialLoaded}, {}, IResExtend::Mat, true,
                                     false);
  } else {
    Staging::LoadNow(WeaponGlow::EffectPath(choice.effect), {this, &ModelViewerStatic::OnEffectLoaded});
  }
}

// Without a staging the model is dressed but not placed, and without a row it gets no scale or
// layer. "ModelLoadComplete" is raised only when both are there, after everything else is done.
void ModelViewerStatic::OnModelLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o) return;
  mModelObj = &SceneObject::Create(mModelId + "(Model)");
  Ref<SceneObject> model = Staging::Instantiate(o, &mModelObj->GetTransform());
  model->GetTransform().SetLocalPosition(Vector3(0));
  Staging::RemoveAiming(*model);
  if (mClone) mModelObj->GetTransform().SetParent(&mClone->GetTransform(), false);
  Dress(*model);
  // mModelObj is set by now, so PutOnSingleWeapon dresses the avatar instead of storing the id
  // again. The reset keeps the weapon from passing to the next model.
  if (mOldWeaponID >= 0) {
    PutOnSingleWeapon(mOldWeaponID);
    mOldWeaponID = kNoWeapon;
  }
  AddReceiver(*model);
  if (QualityIs("High")) AddSelfShadow(*model);
  if (!mClone) return;

  Staging::KeepFullDetail(*mClone);
  mModelTrans = &model->GetTransform();
  if (!item) item = ModelViewerData::GetModelViewer(mModelId);
  if (!item) return;
  // Scale and place go to the outer object, while SetModelRotation turns the inner one; turning
  // the model thus leaves its placement alone.
  mModelObj->GetTransform().SetLocalScale(Vector3(item->scale));
  mModelObj->GetTransform().SetLocalPosition(item->modelpos);
  ViewLayer();
  Staging::PutOnLayer(*mModelObj, LayerName);
  MaterialUtil::SetRoleAsModelViewer(*mClone);
  mModelObj->SetActive(true);
  RaiseEvent("ModelLoadComplete");
}

void ModelViewerStatic::AddSelfShadow(SceneObject& model) {
  auto& shadow = model.Add<SelfShadowObject>();
  shadow.cam = shadow.cam2 = mCamera;
  shadow.role = &model;
}

void ModelViewerStatic::OnEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mEffect = Staging::Instantiate(o);
  if (mEffect) MountEffect(*mEffect, WeaponGlow::EffectMount(mModelObj.Get(), mModelId));
}

// An asset that is no Material, or none at all, is ignored and the mEffMat from before is kept.
void ModelViewerStatic::OnMaterialLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<Material> material(dynamic_cast<Material*>(o.Get()));
  if (!material) return;
  mEffMat = material;
  WeaponGlow::Paint(mModelObj.Get(), mModelId, mEffMat);
}

// Before the model arrives only the last id is remembered, and OnModelLoaded puts it on.
// Afterwards the old weapon is cleared first, so that the new one replaces it.
void ModelViewerStatic::PutOnSingleWeapon(int64_t weaponID) {
  PATCHABLE(this, weaponID);
  if (!mModelObj) {
    mOldWeaponID = weaponID;
    return;
  }
  mAvatar->ClearWeapon();
  mAvatar->PutOnSingleWeapon(int(weaponID));
}

void ModelViewerStatic::SetModelRotation(const Quaternion& rotation) {
  PATCHABLE(this, rotation);
  if (mModelTrans) mModelTrans->SetLocalRotation(rotation);
}

// Registers the light without counting shows, unlike ModelViewer; HideStatic gives it back at the
// first call, however often this one ran.
void ModelViewerStatic::ShowStatic() {
  PATCHABLE(this);
  SetShown(true);
  if (PrepareLights()) CelShadingLight::RegisterActiveLight(celShadingLight.Get());
}

void ModelViewerStatic::HideStatic() {
  PATCHABLE(this);
  SetShown(false);
  if (PrepareLights()) GiveLightBack();
}

// Reached from HideStatic and directly from OnDestroyed. With mIsCelLight set the light is
// unregistered but its settings are not reset.
void ModelViewerStatic::GiveLightBack() {
  CelShadingLight::UnregisterActiveLight(celShadingLight.Get());
  if (!mIsCelLight) ResetCelShadingLight();
}

// Takes down only the model and its effect; staging, background and camera stay for the next one.
// The delay and the effect are dealt with before the early return, since both can exist without a
// model.
void ModelViewerStatic::DestroyModel() {
  PATCHABLE(this);
  mDelay = false;
  Staging::Discard(mEffect);  // one without a mount lies outside the model
  if (!mModelObj) return;
  ParkPieces();
  mAvatar->ClearFashion();
  Staging::Discard(mModelObj);
  mAnimtor = nullptr;
}

}  // namespace game
