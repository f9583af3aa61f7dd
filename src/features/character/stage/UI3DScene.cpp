/*
 * Builds a small stage from a data row, with its own camera, light and background, and hands
 * camera and layer to the slots found in that background. Showing it also changes things outside:
 * the ambient colour, the active cel light and the layers of the world's objects. Each of these is
 * given back by its own rule, since several stages may be open at once: the light by a count
 * shared by all stages, the ambient colour along the list gStages, the layers by a flag in each
 * stage. Initialize can be called again, as it first tears down what stood before.
 */
#include "features/character/stage/UI3DScene.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/device/Screen.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "features/character/stage/ModelLoader.h"
#include "features/character/stage/ModelLoaderData.h"
#include "features/character/stage/ScreenToWorldPos.h"
#include "features/character/stage/UI3DSceneBuildings.h"
#include "features/character/viewer/ModelViewerData.h"
#include "features/character/viewer/Staging.h"
#include "render/lights/CelShadingLight.h"
#include "render/post/PostProcessingProfile.h"
#include "render/post/PostProcessingStack.h"
#include "resources/ResourcesDefine.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/shared/Surroundings.h"

namespace game {

constexpr auto kStageMask = GameObjectLayerManager::LayerMask::Layer_UI3DScene;
static const Color kStageAmbient{0.7f, 0.6f, 0.8f, 1};
static std::vector<UI3DScene*> gStages;  // all that hold an ambient colour, the oldest first

static float ShapeOfScreen() {
  return float(Screen::Width()) / float(Screen::Height());
}

UI3DScene::UI3DScene() = default;
UI3DScene::~UI3DScene() {
  // Leaves no dangling pointer in the shared list, even if OnDestroyed hasn't run.
  std::erase(gStages, this);
}

void UI3DScene::OnCreated() {
  PATCHABLE(this);
  ReplaceAmbient();
  mSubscriptions.Event("SwitchScene", {this, &UI3DScene::TakeOverAmbient});
  Screen::onResized += {this, &UI3DScene::FollowScreen};
}

void UI3DScene::ReplaceAmbient() {
  mAir = &Atmosphere::Current();
  // A second stage on the same atmosphere saves the first one's stage colour here, not the
  // world's; GiveBackAmbient sorts that out.
  mSceneAmbient = std::exchange(mAir->ambient, kStageAmbient);
  gStages.push_back(this);
}

// Stages may end in any order: a younger one takes over the colour that is to come back.
void UI3DScene::GiveBackAmbient() {
  auto own = std::ranges::find(gStages, this);
  if (own == gStages.end()) return;
  // Say A opened over the world's colour W and B opened over A, so B saved the stage colour. If A
  // ends first, B inherits W and the light stays as it is; if B ends first, it writes back the
  // stage colour and A later restores W.
  auto younger = std::find_if(gStages.erase(own), gStages.end(),
                              [&](const UI3DScene* stage) { return stage->mAir == mAir; });
  if (younger != gStages.end()) {
    (*younger)->mSceneAmbient = mSceneAmbient;
  } else if (mAir) {
    mAir->ambient = mSceneAmbient;
  }
}

// The night has one of its own.
void UI3DScene::FollowAtmosphere() {
  if (&Atmosphere::Current() == mAir.Get()) return;
  GiveBackAmbient();
  ReplaceAmbient();
}

// An ambient light that is still a stage's is not the world's.
void UI3DScene::TakeOverAmbient(const Value& unused) {
  PATCHABLE(this, unused);
  mAir = &Atmosphere::Current();
  // With two stages open, the first to handle the event takes the new colour; the next finds the
  // stage colour and keeps what it had saved.
  Color found = std::exchange(mAir->ambient, kStageAmbient);
  if (found != kStageAmbient) mSceneAmbient = found;
}

void UI3DScene::OnDestroyed() {
  PATCHABLE(this);
  // Events are cut off before the rest is undone, so none can reach a half-dismantled stage.
  mSubscriptions.Clear();
  Screen::onResized -= {this, &UI3DScene::FollowScreen};
  GiveBackAmbient();
  TearDown();
}

void UI3DScene::TearDown() {
  mModels.clear();
  mPositions.clear();
  // Only its own shows are taken back: another stage may still need the light.
  for (uint32_t shows = mOwnShows; shows > 0; --shows) HideModels();
  // Another stage may have had the last hide. A and B show once each; A hides while B still
  // counts, so A's light stays registered, and B's hide brings the count to 0 but removes only B's
  // light. A's is removed here.
  if (turnOnLight && mLigntRefCount == 0) UnregisterLight();
  turnOnLight = false;
  Staging::Discard(CloneObject);
  // Discarded separately, as the camera hangs below CloneObject only once PlaceCamera has run.
  Staging::Discard(mCameraObj);
  imageEffect = nullptr;
}

std::vector<Ref<ModelLoader>>& UI3DScene::Models() {
  PATCHABLE(this);
  return mModels;
}
void UI3DScene::SetModels(const std::vector<Ref<ModelLoader>>& value) {
  PATCHABLE(this, value);
  // Takes the slots as they are: unlike OnBackgroundLoaded, it gives them no camera, layer or
  // owner.
  mModels = value;
}
Camera* UI3DScene::ModelCamera() const {
  PATCHABLE(this);
  return mCamera.Get();
}
void UI3DScene::SetModelCamera(Camera* value) {
  PATCHABLE(this, value);
  // Slots and anchors keep the camera they got when the background was loaded.
  mCamera = value;
}
bool UI3DScene::IgnoreScreenScale() const {
  PATCHABLE(this);
  return mIgnoreScreenScale;
}
void UI3DScene::SetIgnoreScreenScale(bool value) {
  PATCHABLE(this, value);
  mIgnoreScreenScale = value;
}

void UI3DScene::Initialize(const std::string& staticId, Transform* parentTrans) {
  PATCHABLE(this, staticId, parentTrans);
  TearDown();
  CreateCamera();
  if (const Own row(ModelViewerData::GetModelStatic(staticId)); row) {
    CloneObject = &SceneObject::Create(row->name, parentTrans ? parentTrans : &GetTransform());
    GameTools::ResetTransform(&CloneObject->GetTransform());
    // Cancels the panel's scale: at 0.01 the root gets 100. Only x is read, so the panel's scale
    // has to be uniform and not zero.
    CloneObject->GetTransform().SetLocalScale(Vector3(1 / GetTransform().Scale().x));
    FieldofView = Staging::kFieldOfView;
    if (row->bgName.empty()) {
      PlaceCamera(*row);
    } else {
      Staging::LoadNow(ResourcesDefine::mCharacterScenePath + row->bgName,
                       {this, &UI3DScene::OnBackgroundLoaded}, Own<Object>(row));
    }
  }
  // Counts as a show, so the light needs one HideModels for it.
  ShowModels();
}

void UI3DScene::CreateCamera() {
  constexpr float kDepth = 4;
  mCameraObj = &SceneObject::Create("ModelViewCamera");
  mCamera = &mCameraObj->Add<Camera>();
  mCamera->depth = kDepth;
  // With no layers the camera draws nothing until PlaceCamera gives it the row's layer.
  SetCameraParameters(Staging::kFieldOfView, 0);
  celShadingLight = &Staging::AddLight(*mCameraObj, {40, 50, 0});
  CopyImageEffects();
  Staging::IgnoreDayAndNight(*mCameraObj);
}

void UI3DScene::SetCameraParameters(float fieldOfView, uint32_t layers) {
  Staging::SetUpCamera(*mCamera);
  // Clearing depth alone keeps what was drawn before as the backdrop of the stage.
  mCamera->clear = Camera::Clear::Depth;
  mCamera->fieldOfView = fieldOfView;
  mCamera->cullingMask = int32_t(layers);
  mCamera->viewport = mDefRect;
}

// The world's, but always by day.
void UI3DScene::CopyImageEffects() {
  Camera* main = Camera::Main();
  auto* original = main ? main->GetSceneObject().Get<PostProcessingBehaviour>() : nullptr;
  if (!original || !original->profile || !PlayerPrefsManager::Instance) return;
  auto& effects = mCameraObj->GetOrAdd<PostProcessingBehaviour>();
  // A copy, because the tables are changed below and the main camera must keep its own.
  effects.profile = imageEffect = original->profile->Copy();
  effects.SetEnabled(original->Enabled() && QualityIs("High"));
  UserLutModel::Settings& tables = imageEffect->userLut.m_Settings;
  tables.lutNight = tables.lutDayRain = tables.lutDay;
}

void UI3DScene::PlaceCamera(const ModelStaticDataItem& row) {
  LayerName = row.layerName;
  mCameraObj->GetTransform().SetParent(&CloneObject->GetTransform(), false);
  Staging::Place(mCameraObj->GetTransform(), row.cameraPos, row.cameraRot, row.cameraScale);
  SetCameraParameters(FieldofView,
                      Layers::Mask({std::string_view(row.layerName), std::string_view("Stone")}));
  mCameraObj->SetLayer(std::max(Layers::Number(row.layerName), 0));
}

void UI3DScene::OnBackgroundLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o) return;
  const auto& row = obj.As<ModelStaticDataItem>();
  // Comes first, since it sets the LayerName that the slots copy below and the field of view that
  // FitToScreen then adjusts.
  PlaceCamera(row);
  mBgObj = Staging::Instantiate(o, &CloneObject->GetTransform());
  Staging::Place(mBgObj->GetTransform(), row.bgPos, row.bgRot, row.bgScale);
  FitToScreen();

  mModels.clear();
  buildings = mBgObj->GetInChildren<UI3DSceneBuildings>();
  const auto slots = mBgObj->GetAll<ModelLoader>();
  for (ModelLoader* slot : slots) {
    slot->SetRootCamera(mCamera.Get());
    slot->LayerName = LayerName;
    slot->SetOwner3DScene(this);
  }
  const auto anchors = mBgObj->GetAll<ScreenToWorldPos>();
  for (ScreenToWorldPos* anchor : anchors) anchor->worldCamera = mCamera;
  GetBuildings();
  // The order of GetAll decides which index a slot has.
  mModels.assign(slots.begin(), slots.end());
  mPositions.insert(mPositions.end(), anchors.begin(), anchors.end());
}

void UI3DScene::FitToScreen() {
  constexpr float kUsualShape = 1334.f / 750, kUsualView = 30, kWidestView = 45, kNarrowestView = 20;
  mScreenShape = ShapeOfScreen();
  const float wider = mScreenShape - kUsualShape;
  // A narrower screen still shows the stage's whole width.
  const float wholeWidth =
      glm::degrees(2 * std::atan(std::tan(glm::radians(kUsualView / 2)) * kUsualShape / mScreenShape));
  // At 4:3 the shape is 1.33 against the usual 1.78, and the view grows from 30 to about 39
  // degrees. Below a shape of about 1.15 the limit of 45 cuts in.
  if (wider < 0) mCamera->fieldOfView = std::min(wholeWidth, kWidestView);
  // At 2:1 the shape is 0.22 wider, which gives about 27.8 degrees; from 1 wider on it stays at
  // 20.
  if (wider > 0) mCamera->fieldOfView = std::lerp(kUsualView, kNarrowestView, std::min(wider, 1.f));
}

// A resume changes the screen by a pixel, which is no other shape.
void UI3DScene::FollowScreen() {
  constexpr float kOtherShape = 0.01f;
  // 1334 by 750 against 1334 by 749 differs by about 0.002 and is ignored.
  if (!mBgObj || std::abs(ShapeOfScreen() - mScreenShape) < kOtherShape) return;
  // FitToScreen leaves the view alone at exactly the usual shape, so the earlier adjustment is
  // undone first. The camera has to be right before the anchors project through it.
  mCamera->fieldOfView = FieldofView;
  FitToScreen();
  for (const Ref<ModelLoader>& slot : std::vector(mModels))
    if (slot) slot->FitToScreen();
  for (const Ref<ScreenToWorldPos>& anchor : std::vector(mPositions))
    if (anchor) anchor->UpdateModelPosition();
}

void UI3DScene::ShowModels() {
  PATCHABLE(this);
  Activate(CloneObject, true);
  RegisterLight();
  GetBuildings();
  // The world is hidden once however often the stage is shown, and the first HideModels brings it
  // back, while the light waits until its count is down to 0.
  if (!std::exchange(inVisible, true))
    GameObjectLayerManager::BranchSetLayer(kStageMask, Layers::Number(GameDefine::LayerMask_InVisible));
}

void UI3DScene::HideModels() {
  PATCHABLE(this);
  Activate(CloneObject, false);
  UnregisterLight();
  if (std::exchange(inVisible, false)) GameObjectLayerManager::RecoverLayer(kStageMask);
  ReleaseBuildings();
}

void UI3DScene::RegisterLight() {
  // Counted even without a light, so that each show can be matched by its hide.
  ++mLigntRefCount;
  ++mOwnShows;
  if (!celShadingLight) return;
  Staging::FindMainLight(mainCelShadingLight);
  if (!std::exchange(turnOnLight, true)) CelShadingLight::RegisterActiveLight(celShadingLight.Get());
}

// The light hangs below the stage, so it may be gone already when the panel is destroyed.
void UI3DScene::UnregisterLight() {
  // The counts are unsigned, so a surplus hide at 0 must not wrap them round.
  if (mLigntRefCount > 0) --mLigntRefCount;
  if (mOwnShows > 0) --mOwnShows;
  // Shows are still open, here or on another stage, so the light stays as it is.
  if (mLigntRefCount > 0) return;
  Staging::FindMainLight(mainCelShadingLight);
  if (!std::exchange(turnOnLight, false)) return;
  if (celShadingLight) CelShadingLight::UnregisterActiveLight(celShadingLight.Get());
  if (!mIsCelLight) ResetCelShadingLight();
}

void UI3DScene::ResetCelShadingLight() {
  PATCHABLE(this);
  if (mainCelShadingLight) CelShadingLight::RegisterActiveLight(mainCelShadingLight.Get());
}

void UI3DScene::MoveCameraPos(const Vector3& pos) {
  PATCHABLE(this, pos);
  if (mCamera) mCamera->GetTransform().SetLocalPosition(pos);
}

void UI3DScene::GetBuildings() {
  PATCHABLE(this);
  if (buildings) buildings->SetBuildings();
}

void UI3DScene::ReleaseBuildings() {
  PATCHABLE(this);
  if (buildings) buildings->Release();
}

}  // namespace game
