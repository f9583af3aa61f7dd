/*
 * Puts a dressed model in the place of the player's role in the running scene, and turns clicks
 * and drags on its image into cuts and camera turns. LoadFashion and PreviewLoadFashion give the
 * look to mAvatar, LoadModel asks for the prefab, and OnModelLoaded builds, dresses and shows it.
 * mClone is a wrapper that holds the model, while mAnimtor and mCutter sit on the model itself.
 * Initialize supplies the camera, and needs CameraManager's instance to exist.
 */
#include "features/character/viewer/ModelViewOperator.h"

#include "actions/gear/WeaponComponent.h"
#include "actions/receivers/AnimatorRecieverComponent.h"
#include "app/defines/GameDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/core/Absent.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/RawImage.h"
#include "features/character/FashionRows.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/viewer/ModelCutter.h"
#include "features/character/viewer/Staging.h"
#include "resources/IResExtend.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

constexpr float kTailorCameraDepth = 4;

void ModelViewOperator::OnCreated() {
  PATCHABLE(this);
  mCanvas = GetSceneObject().Get<RawImage>();
  if (!LayerName.IsThere()) LayerName = "";
  // Together with PlayAction this is how a weapon's show action starts; OnDestroyed ends the
  // subscription.
  mSubscriptions.Event(ClientEventDefine::PlayWeaponShowEvent, {this, &ModelViewOperator::OnPlayWeaponShow});
}

void ModelViewOperator::OnDisabled() {
  PATCHABLE(this);
  mAvatar->Destroy();
}

void ModelViewOperator::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // The role has been looking at a point on the model, so it must let go before DestroyModel takes
  // that away. The cast picks the overload for a Transform.
  if (RoleObject* role = UnitObjectManager::Role()) role->ChangeLookAt(static_cast<Transform*>(nullptr));
  // Makes OnModelLoaded turn away a model that still arrives.
  isDestroyed = true;
  mLookAt = nullptr;
  // Undoes the hiding in TakeRolesPlace. The manager may be gone before this component, hence the
  // check.
  if (CameraManager::Instance) CameraManager::Instance->FashionShowAllUnit();
  DestroyModel();
}

void ModelViewOperator::Initialize(int width, int height, bool drag) {
  PATCHABLE(this, width, height, drag);
  mCanDrag = drag;
  mCamera = CameraManager::Instance->mCurrentCamera;
}

void ModelViewOperator::LoadFashion(const std::string& modelID, int fashionID,
                                    const std::string& fashionParts, const std::string& jewelryParts,
                                    uint8_t job) {
  PATCHABLE(this, modelID, fashionID, fashionParts, jewelryParts, job);
  mModelId = modelID;
  PreloadLook(modelID, fashionID, fashionParts, jewelryParts, job);
  LoadModel(true);
}

void ModelViewOperator::PreviewLoadFashion(int fashionID) {
  PATCHABLE(this, fashionID);
  // Hands the avatar's present jewellery back to it, so that a preview changes the outfit alone.
  mAvatar->PreviewLoadData(fashionID, kAbsentText, Nullable<std::string>(mAvatar->GetJewelrys()));
  LoadModel(true);
}

void ModelViewOperator::LoadModel(bool delay) {
  PATCHABLE(this, delay);
  SetShown(false);
  // A load under way is for the look before this one, and must not arrive after the new request.
  mModelLoad.Cancel();
  auto request = [this] {
    // The path is asked for when the request runs, not when it is made, so it fits the look that
    // was preloaded last.
    const std::string path = mAvatar->GetModelLoadPath() + "Weapon";
    DropModel();
    mModelLoad.Load(this, &ModelViewOperator::OnModelLoaded, path, IResExtend::Prefab);
  };
  // The head start counts as 0.2 seconds already waited. With mDelayTime at 0.2 the load runs in
  // the next frame, and several calls before then end in a single load.
  RunOrDelay(delay, request, kHeadStart);
}

void ModelViewOperator::SetShown(bool shown) {
  if (mCanvas) mCanvas->SetEnabled(shown);
  Activate(mClone, shown);
}

void ModelViewOperator::DropModel() {
  if (!mClone) return;
  // The camera may hang below the model, and would be discarded with it.
  if (mCamera) mCamera->GetTransform().SetParent(nullptr);
  ParkPieces();
  Staging::Discard(mClone);
}

void ModelViewOperator::DestroyModel() {
  PATCHABLE(this);
  // Calls off a request that still waits; otherwise OnFrame would run it later and bring a model
  // back.
  mDelay = false;
  mModelLoad.Cancel();
  Staging::Discard(mClone);
}

void ModelViewOperator::OnModelLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (isDestroyed || !o) return;
  // Whatever is still there goes first, because TakeRolesPlace overwrites mClone and the old one
  // could no longer be reached.
  DropModel();
  Ref<SceneObject> model = Staging::Instantiate(o);
  // Sets mClone, without which PutOnSingleWeapon below would only note the weapon again.
  TakeRolesPlace(*model);
  mAnimtor = &model->Add<AnimatorRecieverComponent>();
  mAnimtor->PlayAction(kIdleAction);
  mCutter = &model->Add<ModelCutter>();
  // In time, as the cutter reads the id on its first frame and not when it is added.
  mCutter->SetFashionID(mAvatar->mPreFashionID);
  mAvatar->SetModel(model.Get());
  mAvatar->SetCutter(mCutter.Get());
  mAvatar->LoadFashion();
  // A weapon that was chosen while there was no model to hold it; a negative id means none.
  if (mWeaponID >= 0) {
    PutOnSingleWeapon(mWeaponID);
    mWeaponID = kNoWeapon;
  }
  CopyEnchantment(*model);
  Staging::KeepFullDetail(*mClone);
  mModelTrans = &model->GetTransform();
  // Ends the hiding that LoadModel began, now that the model has been dressed and placed.
  SetShown(true);
}

void ModelViewOperator::TakeRolesPlace(SceneObject& model) {
  RoleObject* role = UnitObjectManager::Role();
  mLookAt = model.GetTransform().FindChild("LookAtPoint");
  // A model without such a point gets one, so the role has something to look at either way: one
  // unit above the model's origin.
  if (!mLookAt) mLookAt = &SceneObject::Create("LookAtPoint", &model.GetTransform()).GetTransform();
  mLookAt->SetLocalPosition({0, 1, 0});
  mLookAt->SetLocalAngles(Vector3(0));
  if (role) role->ChangeLookAt(mLookAt.Get());
  Staging::RemoveBodyCollider(model);

  mClone = &SceneObject::Create(mModelId + "(Model)");
  // Hung below the wrapper before that is moved, so that the model is carried along to the role's
  // position and rotation.
  model.GetTransform().SetParent(&mClone->GetTransform());
  mClone->SurviveSceneLoads();
  Staging::PutOnLayer(model, GameDefine::LayerMask_ModelView);
  if (role) {
    mClone->GetTransform().SetPosition(role->GetTransform().Position());
    mClone->GetTransform().SetRotation(role->GetTransform().Rotation());
  }
  // The units stay hidden when the model is replaced; OnDestroyed shows them again.
  CameraManager::Instance->FashionHideAllUnit();
}

void ModelViewOperator::CopyEnchantment(SceneObject& model) {
  Transform* hand = model.GetTransform().FindChild("WQ");
  RoleObject* role = hand ? UnitObjectManager::Role() : nullptr;
  // Any missing link, be it the node, the role, its weapon or the effect, leaves the model without
  // a glow. What is mounted is a copy, so the role keeps its own.
  SceneObject* glow = role && role->WeaponComponent ? role->WeaponComponent->GetWeaponFMEffect() : nullptr;
  if (!glow) return;
  Transform& copy = SceneObject::Copy(*glow, hand).GetTransform();
  GameTools::ResetTransform(&copy);
  GameTools::SetLayer(copy, Layers::Number(GameDefine::LayerMask_ModelView));
}

void ModelViewOperator::PutOnSingleWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  if (!mClone || mDelay) {  // a model that is about to be replaced would take the weapon along
    // OnModelLoaded puts it on later. Only one id is kept, so the last of several calls counts.
    mWeaponID = weaponID;
    return;
  }
  mAvatar->ClearWeapon();
  mAvatar->PutOnSingleWeapon(weaponID);
  PlayAction(kShowWeapon);
}

void ModelViewOperator::PlayAction(int action) {
  PATCHABLE(this, action);
  if (!mModelTrans || !mAnimtor) return;
  // Skipped while the weapon is still loading; then PlayWeaponShowEvent is what can start the
  // action.
  if (action == kShowWeapon && !mAvatar->IsLoadingWeapon()) OnPlayWeaponShow({});
  if (action == kLookAtWeapon) mAnimtor->PlayAction("kanwuqi");
}

void ModelViewOperator::OnPlayWeaponShow(const Value& unused) {
  PATCHABLE(this, unused);
  if (!mModelTrans || !mAnimtor) return;
  mAnimtor->PlayAction("WQ_show");
  mAvatar->PlayWeaponAction("Idle");
}

void ModelViewOperator::PutOnSingleJewelry(int jewelryID) {
  PATCHABLE(this, jewelryID);
  mAvatar->PutOnSingleJewelry(jewelryID);
}
void ModelViewOperator::UpdateJewelry(const std::string& parts) {
  PATCHABLE(this, parts);
  mAvatar->LoadJewelry(parts);
}

void ModelViewOperator::UpdateFashionColor(int fashionID, const std::string& parts,
                                           const std::string& modelID) {
  PATCHABLE(this, fashionID, parts, modelID);
  mAvatar->LoadFashionColor(fashionID, parts, modelID);
}

void ModelViewOperator::CheckClickPart() {
  PATCHABLE(this);
  constexpr float kReach = 100;
  if (!mCamera) return;
  Ray ray = mCamera->ScreenToRay(Pointer::Position());
  // Only the ModelView layer is tested, where ModelCutter puts its boxes, and no further than 100
  // units from the camera.
  std::optional<RayHit> hit = Physics::CastRay(ray.origin, ray.direction, kReach,
                                               Layers::Bit(Layers::Number(GameDefine::LayerMask_ModelView)));
  // Raised for a miss as well, with an empty value. A hit on a part's box gives the name that
  // CutFashionPart and GetFashionPart take.
  RaiseEvent("OnClickCutPart", hit ? Value(hit->collider->GetSceneObject().Name()) : Value());
}

void ModelViewOperator::CutFashionPart(const std::string& name) {
  PATCHABLE(this, name);
  if (mCutter) mCutter->SetBoneVisible(name, false);
}

void ModelViewOperator::ResetFashionPart() {
  PATCHABLE(this);
  if (mCutter) mCutter->ResetFashionParts();
}

void ModelViewOperator::UpdateFashionParts() {
  PATCHABLE(this);
  if (mCutter) mCutter->UpdateFashionParts();
}

void ModelViewOperator::StartCutting() {
  PATCHABLE(this);
  if (!mCutter) return;
  mCutter->SetShowCutting(true);
  ZoomIn();
}

void ModelViewOperator::StopCutting() {
  PATCHABLE(this);
  if (!mCutter) return;
  mCutter->SetShowCutting(false);
  ZoomOut();
}

void ModelViewOperator::HightLightPart(int part) {
  PATCHABLE(this, part);
  if (mCutter) mCutter->SetHighLightPart(part);
}

void ModelViewOperator::ResetHightLightPart() {
  PATCHABLE(this);
  if (mCutter) mCutter->ResetHightLight();
}

int ModelViewOperator::GetFashionPart(const std::string& name, Own<FashionPartItem>& item) {
  PATCHABLE(this, name, item);
  // Without a cutter or for an unknown name item becomes null, whatever it held before, and the
  // result is -1.
  item = Own(mCutter ? mCutter->GetPartItem(mCutter->GetIndex(name)) : nullptr);
  return item ? item->part : -1;
}

void ModelViewOperator::SetCameraSee(bool see) {
  PATCHABLE(this, see);
  constexpr int kLastLayer = Layers::kCount - 1;  // stands for an unknown one
  if (!mCamera) return;
  int layer = Layers::Number(LayerName);
  uint32_t seen =
      Layers::Bit(layer < 0 ? kLastLayer : layer) | Layers::Bit(Layers::Number(GameDefine::LayerMask_Effect));
  // An empty mask makes the camera draw nothing, though it stays enabled.
  mCamera->cullingMask = see ? int32_t(seen) : 0;
}

void ModelViewOperator::ShowEffect() {
  PATCHABLE(this);
  if (mCamera) mCamera->depth = kTailorCameraDepth;
}

void ModelViewOperator::HideEffect() {
  PATCHABLE(this);
  if (mCamera) mCamera->depth = kTailorCameraDepth;
}

void ModelViewOperator::ZoomIn() {
  PATCHABLE(this);
}
void ModelViewOperator::ZoomOut() {
  PATCHABLE(this);
}
void ModelViewOperator::ResetCelShadingLight() {
  PATCHABLE(this);
}

void ModelViewOperator::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Canvas* canvas = mCanvas->GetCanvas();
  std::optional<Vector2> place =
      mCanvas->GetRectTransform().ScreenToLocal(eventData.position, canvas ? canvas->ViewCamera() : nullptr);
  // Raised before the test for dragging, so it also follows a drag, while the search for a part
  // and onClick are kept for real clicks. A point that can't be converted is sent as zero.
  RaiseEvent("OnClickCutEffect", ToValue(Vector3(place.value_or(Vector2(0)), 0)));
  if (eventData.dragging) return;
  CheckClickPart();
  onClick();
}

void ModelViewOperator::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!mCanDrag || !mModelTrans) return;
  Vector2 before = std::exchange(mOldPos, eventData.position);
  // Zero stands for no earlier position, so the first event of a drag only records where it is: at
  // x 100 and then 130, the second turns the camera by 30. Movement up or down is ignored.
  if (before != Vector2(0)) CameraManager::Instance->CameraRotation(eventData.position.x - before.x, 0);
}

void ModelViewOperator::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // Without this the next drag would begin with a jump from where the last one ended.
  mOldPos = Vector2(0);
}

}  // namespace game
