/*
 * Loads a model, films it into a texture with its own camera, and keeps it while later requests
 * name the same path and outfit. The public loads differ in what they put into a Choice; Request
 * dresses the avatar at once, and Choose, now or later, either shows the present model or loads
 * one. OnModelLoaded builds a root with model, camera and plane below it, then asks for the
 * effects that hang there. The camera must leave that root before the root is discarded. Shows and
 * hides are counted over all viewers to tell when the cel light may go.
 */
#include "features/character/viewer/ModelViewer.h"

#include "app/defines/GameDefine.h"
#include "engine/render/Camera.h"
#include "engine/render/passes/RenderTarget.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/WeaponGlow.h"
#include "features/character/viewer/ModelViewerData.h"
#include "features/character/viewer/Staging.h"
#include "features/items/ItemData.h"
#include "render/lights/CelShadingLight.h"
#include "render/materials/MaterialUtil.h"
#include "resources/ResourcesDefine.h"

namespace game {

void ModelViewer::Initialize(int width, int height, bool drag) {
  PATCHABLE(this, width, height, drag);
  if (!mCameraObj) BuildCamera();
  // A second call with the same size keeps the texture, but the binding is repeated because `drag`
  // may differ.
  if (width != mWidth || height != mHeight) RenewTexture(width, height);
  BindTexture(drag);
}

// DestroyModel counts one hide, while each repeated request for the same model has added a show:
// of three shows, two are left to take off here. After more hides than shows mOwnShows is
// negative, and CountHides then adds to the common count. The effect is discarded here because
// DestroyModel leaves it alone.
void ModelViewer::OnDestroyed() {
  PATCHABLE(this);
  mAvatar->Destroy();
  DestroyModel();
  // The count is everybody's, and would be off for the rest of the run.
  if (mOwnShows != 0) CountHides(mOwnShows);
  Staging::Discard(mEffect);
  ReleaseCamera();
}

void ModelViewer::BuildCamera() {
  Staging::LoadNow(ResourcesDefine::mModelViewerCamera, {this, &ModelViewer::OnCameraLoaded});
}

void ModelViewer::OnCameraLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* camera = Staging::Instantiate(o);
  if (!camera) return;
  SetUpCamera(*camera, Vector3(0));
  mCamera->target = mRT;
}

void ModelViewer::LoadModel(const std::string& modelId, int modelType, const Vector3& pos, bool delay,
                            int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                            uint8_t job, int64_t weaponId, int fmId) {
  PATCHABLE(this, modelId, modelType, pos, delay, fashionID, fashionParts, jewelryParts, job, weaponId, fmId);
  Request({modelId, "", "", modelType, nullptr, pos, job, weaponId, fmId}, delay, fashionID, fashionParts,
          jewelryParts);
}

void ModelViewer::LoadModelAndPlane(const std::string& modelId, int modelType, const Vector3& pos,
                                    SceneObject* plane, bool delay, int fashionID,
                                    const std::string& fashionParts, const std::string& jewelryParts,
                                    uint8_t job) {
  PATCHABLE(this, modelId, modelType, pos, plane, delay, fashionID, fashionParts, jewelryParts, job);
  Request({modelId, "", "", modelType, plane, pos, job}, delay, fashionID, fashionParts, jewelryParts);
}

// The suffix picks the row but is not handed to ModelPath: "a" with "_b" is placed by row "a_b",
// while the path is still asked for "a".
void ModelViewer::LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType,
                                  const Vector3& pos, bool delay, int fashionID,
                                  const std::string& fashionParts, const std::string& jewelryParts,
                                  uint8_t job, int64_t weaponId, int fmId) {
  PATCHABLE(this, modelId, suffix, modelType, pos, delay, fashionID, fashionParts, jewelryParts, job,
            weaponId, fmId);
  Request({modelId, suffix, "", modelType, nullptr, pos, job, weaponId, fmId}, delay, fashionID, fashionParts,
          jewelryParts);
}

void ModelViewer::LoadEffectModel(const std::string& modelId, const std::string& effectId, int modelType,
                                  const Vector3& pos, bool delay, int fashionID,
                                  const std::string& fashionParts, const std::string& jewelryParts,
                                  uint8_t job) {
  PATCHABLE(this, modelId, effectId, modelType, pos, delay, fashionID, fashionParts, jewelryParts, job);
  Request({modelId, "", effectId, modelType, nullptr, pos, job}, delay, fashionID, fashionParts,
          jewelryParts);
}

// The fashion is loaded at once even if the choice waits, so the avatar already has it when the
// model arrives. The outfit key joins only fashion and parts, as in "12 x"; a change of jewelry
// alone therefore doesn't make Choose load the model again.
void ModelViewer::Request(const Choice& choice, bool delay, int fashionID, const std::string& fashionParts,
                          const std::string& jewelryParts) {
  LoadFashion(choice.modelId, fashionID, fashionParts, jewelryParts, uint8_t(choice.job));
  Choice dressed = choice;
  dressed.outfit = fmt::format("{} {}", fashionID, fashionParts);
  RunOrDelay(delay, [this, dressed] { Choose(dressed); });
}

void ModelViewer::Choose(const Choice& choice) {
  if (!mCameraObj) BuildCamera();
  mModelId = choice.modelId + choice.suffix;
  item = ModelViewerData::GetModelViewer(mModelId);
  mEffectId = choice.effect;
  mPos = choice.pos;
  if (mEffect && mCameraObj) mCameraObj->GetTransform().SetParent(nullptr);
  Staging::Discard(mEffect);

  std::string path = ModelPath(choice.modelId, choice.modelType, item.Get(), 0);
  if (path.empty()) return;
  if (celShadingLight && item) celShadingLight->GetTransform().SetLocalAngles(item->celrotation);
  path += "Talk";
  // Neither a colour nor a cut comes off a model.
  const bool isDressedAnew = std::exchange(mOldOutfit, choice.outfit) != choice.outfit;
  // HideModel must come before the new load, as it takes back the show of the model that is about
  // to be replaced. mOldPath must be set before RequestModel, which loads from it.
  if (path != mOldPath || isDressedAnew) {
    HideModel();
    mOldPath = path;
    RequestModel(choice);
    if (!mEffectId.empty()) RequestEffect();  // without a model too
    return;
  }

  ShowModel();
  mAvatar->LoadFashion();
  // Ids below 1 don't count as a change of weapon. Weapon 7 after 5 loads the model again, 0 after
  // 5 does not, and another fmId does in either case.
  if ((choice.weaponId < 1 || choice.weaponId == mOldWeaponID) && choice.fmId == mOldfmID) return;
  mOldWeaponID = choice.weaponId;
  mOldfmID = choice.fmId;
  RequestModel(choice);
}

// The order of this list is a contract with OnModelLoaded, which reads plane, weapon, fmId and job
// from places 0 to 3.
void ModelViewer::RequestModel(const Choice& choice) {
  Staging::LoadNow(mOldPath, {this, &ModelViewer::OnModelLoaded},
                   ValueList{choice.plane.Get(), choice.weaponId, choice.fmId, choice.job});
}

void ModelViewer::OnModelLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Ref<SceneObject> model = Staging::Instantiate(o);
  if (!model) return mOldPath.clear();  // or the next request would show the model before as this one
  const ValueList& asked = obj.AsList();
  // The camera is a child of the old root and would be destroyed with it.
  if (mCameraObj) mCameraObj->GetTransform().SetParent(nullptr);
  ParkPieces();
  Staging::Discard(mClone);

  Staging::RemoveAiming(*model);
  mClone = &SceneObject::Create(mModelId + "(Model)");
  model->GetTransform().SetParent(&mClone->GetTransform());
  mClone->SurviveSceneLoads();
  AddReceiver(*model);
  Dress(*model);
  Staging::KeepFullDetail(*mClone);

  mModelTrans = &model->GetTransform();
  // This sets LayerName and FieldofView, so it has to precede the aiming of the camera and
  // PutOnLayer. The plane is copied here too, and so is put on the layer with the rest.
  PlaceByRow(dynamic_cast<SceneObject*>(asked.at(0) ? asked.at(0).AsObject().Get() : nullptr));
  AimCameraAtLayer();
  if (mPos) mClone->GetTransform().SetLocalPosition(*mPos);
  Staging::PutOnLayer(*mClone, LayerName);
  if (!mEffectId.empty()) RequestEffect();
  MaterialUtil::SetRoleAsModelViewer(*mClone);
  ShowModel();
  RequestEnchantment(asked.at(1).As<int64_t>(), asked.at(2).As<int>(), asked.at(3).As<int>());
}

// Needs mClone and mModelTrans. Without a row the camera stands at (0, 0.5, 1) with half a turn
// about y, and scale, model position and plane are left out. A row that Choose didn't find is
// looked up once more. The plane is copied, so the caller's own object stays where it is.
void ModelViewer::PlaceByRow(SceneObject* plane) {
  Transform& root = mClone->GetTransform();
  if (mCameraObj) mCameraObj->GetTransform().SetParent(&root);
  if (!item) item = ModelViewerData::GetModelViewer(mModelId);
  if (mCameraObj)
    Staging::Place(mCameraObj->GetTransform(), item ? item->retativepos : Vector3(0, 0.5f, 1),
                   item ? item->rotation : Vector3(0, 180, 0), Vector3(1));
  FieldofView = item ? item->fieldofView : Staging::kFieldOfView;
  LayerName = item ? item->layerName : Nullable(GameDefine::LayerMask_ModelView);
  if (!item) return;
  root.SetLocalScale(Vector3(item->scale));
  mModelTrans->SetLocalPosition(item->modelpos);
  if (plane) SceneObject::Copy(*plane, &root).GetTransform().SetLocalPosition(item->planepos);
}

void ModelViewer::RequestEffect() {
  Staging::Discard(mEffect);
  Staging::LoadNow(WeaponGlow::EffectPath(mEffectId), {this, &ModelViewer::OnEffectLoaded});
}

void ModelViewer::OnEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mEffect = Staging::Instantiate(o);
  if (!mEffect) return;
  // The mount is looked up by names: for "a" it is "a(Clone)/a/a/Fm" below the root. Without a
  // clone the effect is mounted on nothing.
  MountEffect(*mEffect, mClone
                            ? mClone->GetTransform().FindChild(fmt::format("{0}(Clone)/{0}/{0}/Fm", mModelId))
                            : nullptr);
}

// Weapon and enchantment must both be at least 1. Job 4 has its mount at "Bip001/WQ/Bone001" and
// jobs 1 to 3 at "WQ". For another job the mount stays null, and OnEnchantmentLoaded then creates
// nothing.
void ModelViewer::RequestEnchantment(int64_t weaponId, int fmId, int job) {
  constexpr int kArcher = 4;
  if (weaponId < 1 || fmId < 1) return;
  const std::string path = WeaponGlow::EffectPath(ItemData::GetEquipEffect(weaponId, fmId, job));
  Transform* mount = nullptr;
  if (job == kArcher) mount = mModelTrans->FindChild("Bip001/WQ/Bone001");
  if (job >= 1 && job < kArcher) mount = mModelTrans->FindChild("WQ");
  Staging::LoadNow(path, {this, &ModelViewer::OnEnchantmentLoaded}, mount);
}

void ModelViewer::OnEnchantmentLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (SceneObject* effect = obj ? Staging::Instantiate(o) : nullptr)
    MountEnchantment(*effect, obj.As<Transform>());
}

// Counts a show only with a model and lights, under the same conditions as HideModel, so that a
// call without them leaves the balance as it was.
void ModelViewer::ShowModel() {
  PATCHABLE(this);
  SetShown(true);
  if (!mClone || !PrepareLights()) return;
  ++mShaderNumber;
  ++mOwnShows;
  CelShadingLight::RegisterActiveLight(celShadingLight.Get());
}

void ModelViewer::HideModel() {
  PATCHABLE(this);
  SetShown(false);
  if (mClone) UnregisterLight();
}

// Checks only the lights; the check for a model is left to the callers, because DestroyModel gets
// here after it has discarded the clone.
void ModelViewer::UnregisterLight() {
  if (PrepareLights()) CountHides(1);
}

// With one show in each of two viewers the count is 2: the first hide leaves 1 and the light
// stays, the second leaves 0 and the light is unregistered and reset.
void ModelViewer::CountHides(int hides) {
  mOwnShows -= hides;
  mShaderNumber -= hides;
  if (mShaderNumber >= 1) return;
  CelShadingLight::UnregisterActiveLight(celShadingLight.Get());
  ResetCelShadingLight();
}

void ModelViewer::DestroyModel() {
  PATCHABLE(this);
  mDelay = false;
  if (!mClone) return;
  ParkPieces();
  mAvatar->ClearFashion();
  if (mCameraObj) mCameraObj->GetTransform().SetParent(nullptr);  // it outlasts the model
  Staging::Discard(mClone);
  // Otherwise a request for the same path and outfit would take the model for present and show
  // nothing.
  mOldPath.clear();
  UnregisterLight();
}

}  // namespace game
