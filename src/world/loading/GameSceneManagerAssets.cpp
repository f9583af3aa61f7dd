// The assets that every game scene has beside its level, and the preload.

#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/GameInstance.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "camera/addons/CameraCollision.h"
#include "engine/audio/SoundEngine.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "platform/reporting/QXUploadInfoCollector.h"
#include "render/lights/CelShadingLight.h"
#include "render/quality/QualityManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "resources/preload/PreloadJobInfo.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/grid/WalkableDataManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/surface/DecDataManager.h"
#include "world/weather/DayNight.h"

namespace game {

// Builds the path from the scene folder and the asset's name: folder "a" and name "root" give
// mScenePath followed by "a/root", with the extension passed separately. The empty value is what
// the completion receives as obj. Loads are synchronous unless async is set.
static void LoadSceneAsset(const std::string& folder, const char* name, const std::string& extend,
                           const LoadComplete& complete, bool async = false) {
  IResManager::Instance->LoadAsset(ResourcesDefine::mScenePath + folder + "/" + name, complete, {}, extend,
                                   false, async);
}

// The stored angle is a plain number that may match no mode, so it is compared before the cast.
// Whatever isn't one of the two 2.5D modes becomes CameraMode_3D.
static CameraMode StoredCameraMode() {
  int angle = PlayerPrefsManager::Instance->ViewAngle();
  return angle == CameraMode_25DLock || angle == CameraMode_25 ? CameraMode(angle) : CameraMode_3D;
}

void GameSceneManager::LoadGameRoot() {
  PATCHABLE(this);
  LoadSceneAsset(SceneRes, "root", IResExtend::Prefab, {this, &GameSceneManager::LoadGameRootComplete});
}

// Starts the rest of the scene's assets: the camera, the main light and the colliders. If the root
// can't be copied, none of them is requested.
void GameSceneManager::LoadGameRootComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Ref<SceneObject> root = CopyTemplate(o.Get());
  if (!root) return;
  LoadGameSceneCamera();
  // Looked up by name after the root has been copied, so that a light inside the root can be found
  // as well.
  GetSceneMainlight();
  LoadSceneColliders();
  // Not every scene need have a DayNight, so its absence is no error.
  if (DayNight::Instance) DayNight::Instance->rootGo = root;
  if (auto* flare = root->GetInChildren<LensFlare>()) CameraManager::Instance->SetLensFlare(flare);
}

void GameSceneManager::GetSceneMainlight() {
  PATCHABLE(this);
  mainLight = SceneObject::Find("MainLight");
}

void GameSceneManager::LoadGameSceneCamera() {
  PATCHABLE(this);
  LoadSceneAsset(SceneRes, "GameSceneCamera", IResExtend::Prefab,
                 {this, &GameSceneManager::LoadGameSceneCameraComplete});
}

void GameSceneManager::LoadGameSceneCameraComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* object = CopyTemplate(o.Get());
  if (!object) return;
  object->GetOrAdd<SoundEngineListener>();
  WwiseAudioManager::Instance->SetGlobalAudioLitener(false);

  // A prefab without a camera is reported but still used, as the next line adds one. The check has
  // to come first, because after GetOrAdd there is always a camera.
  if (!object->Get<Camera>()) LogManager::LogError("LoadGameSceneCameraComplete camera is null");
  auto& camera = object->GetOrAdd<Camera>();
  auto* light = object->GetInChildren<CelShadingLight>();
  // A light among the children is preferred. Otherwise one is added to the camera object itself,
  // so that a light is registered in either case.
  CelShadingLight::RegisterActiveLight(light ? light : &object->GetOrAdd<CelShadingLight>());
  camera.allowAntiAliasing = true;
  AddCameraCollision(&camera.GetTransform());

  CameraManager& cameras = *CameraManager::Instance;
  // The manager gets its camera and role here, before the gray effect and the boss lock below are
  // asked of it.
  cameras.Init(UnitObjectManager::Role(), &camera, StoredCameraMode());
  PlayerPrefsManager::Instance->SetViewAngle();
  QualityManager::Instance->SetDeviceQuality();
  const GameSceneObj* role = UnitObjectManager::RoleData();
  // A role can enter a scene already dead, and then the view has to start out gray.
  if (role && role->QueryPropInt("Dead") == 1) cameras.StartColorGray(INT32_MAX);
  if (LoadingManager::Instance->IsNewBattleScene()) cameras.SetSetLockBoss(true);
  // Raised last, so that listeners find the camera initialised. The collision cube loads
  // asynchronously and may still be on its way.
  RaiseEvent("LoadCameraComplete");
}

// The transform travels through the load as its extra value and comes back to LoadModelComplete as
// obj, which makes it the cube's parent.
void GameSceneManager::AddCameraCollision(Transform* cameraTransform) {
  PATCHABLE(this, cameraTransform);
  IResManager::Instance->LoadAsset(ResourcesDefine::mCollisionCubePath,
                                   {this, &GameSceneManager::LoadModelComplete}, cameraTransform,
                                   IResExtend::Prefab, false, true);
}

void GameSceneManager::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Tells two cases apart: a value that never held an object leaves the cube without a parent,
  // while one whose object has since been destroyed means that the cube is no longer wanted.
  bool hasObject = obj.GetKind() == Value::Kind::Object;
  if (hasObject && obj.IsNothing()) return;  // the camera has gone with its scene
  SceneObject* cube = CopyTemplate(o.Get());
  if (!cube) return;
  // The cube serves for contact alone: it isn't drawn, and as a trigger it blocks nothing.
  if (auto* renderer = cube->Get<Renderer>()) renderer->SetEnabled(false);
  cube->Add<CameraCollision>();
  if (auto* box = cube->Get<BoxCollider>()) box->SetIsTrigger(true);

  Transform& place = cube->GetTransform();
  // The parent comes first, because the local values that follow are relative to it. They put the
  // cube exactly on the camera, whatever place the prefab was saved with.
  place.SetParent(hasObject ? dynamic_cast<Transform*>(obj.AsObject().Get()) : nullptr);
  place.SetLocalPosition(Vector3(0));
  place.SetLocalRotation(kNoRotation);
  place.SetLocalScale(Vector3(1));
  // The constant is a layer mask, while SetLayer takes a layer's number.
  cube->SetLayer(Layers::Number(GameDefine::LayerMask_Npc));
  // With gravity on, the body would fall away from the camera.
  cube->Add<RigidBody>().useGravity = false;
}

void GameSceneManager::LoadSceneColliders() {
  PATCHABLE(this);
  // Those of a scene that has been left meanwhile must not stand in the next one.
  auto arrived = mColliders.Newest(this, &GameSceneManager::LoadSceneCollidersComplete);
  // The folder is SceneColliders, from the table row, not SceneRes. The load is asynchronous: if
  // scene A's colliders arrive after scene B has requested its own, the completion for A is
  // dropped.
  LoadSceneAsset(SceneColliders, "colliders", IResExtend::Prefab, arrived, true);
}

void GameSceneManager::LoadSceneCollidersComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  CopyTemplate(o.Get());
  // Gravity has begun without the ground, and a role that was steered since has sunk.
  NavMeshDataManager& ground = *NavMeshDataManager::Instance;
  // Sets the value it already has, for the effect of setting it anew now that the ground is there.
  // Gravity that is off stays off.
  if (ground.ApplyGravity()) ground.SetApplyGravity(true);
  // exchange clears the flag as it reads it, so one setting gives one report. With both flags set,
  // this load reports createRole and leaves the other flag, and the next load of colliders reports
  // enterServer.
  if (std::exchange(GameInstance::mFirstCreateRole, false)) {
    QXUploadInfoCollector::Instance().UploadRoleInfo("createRole");
  } else if (std::exchange(GameInstance::mFirstInGame, false)) {
    QXUploadInfoCollector::Instance().UploadRoleInfo("enterServer");
  }
}

void GameSceneManager::LoadSceneWalkableData() {
  PATCHABLE(this);
  LoadSceneAsset(SceneRes, "SceneDecData", IResExtend::Asset,
                 {this, &GameSceneManager::LoadSceneDecDataComplete});
}

// Fills the walkable grid first, then makes the same request for SceneDecData as
// LoadSceneWalkableData.
void GameSceneManager::LoadSceneWalkableDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  WalkableDataManager::Instance().Init(o);
  LoadSceneAsset(SceneRes, "SceneDecData", IResExtend::Asset,
                 {this, &GameSceneManager::LoadSceneDecDataComplete});
}

void GameSceneManager::LoadSceneDecDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  DecDataManager::Instance().Init(o);
}

bool GameSceneManager::ResLoaded() const {
  PATCHABLE(this);
  return mResLoaded;
}

void GameSceneManager::SetResLoaded(bool value) {
  PATCHABLE(this, value);
  mResLoaded = value;
}

// Gathers what to preload and leaves the loading to InstResList. mResLoaded isn't reset here, so a
// caller that waits on ResLoaded must first call SetResLoaded(false), or it sees the result of the
// previous preload.
void GameSceneManager::PreLoadRes() {
  PATCHABLE(this);
  PreLoading = true;
  // With this setting nothing is preloaded, and the preload counts as done at once, so that nobody
  // waits for it.
  if (PlayerPrefsManager::Instance->UseHighRes()) {
    PreLoading = false;
    mResLoaded = true;
    return;
  }
  std::vector<std::string> paths;
  // Resources listed for the scene's id come before those listed for the name of the next scene.
  // Either list may be null, and a path that stands in both is loaded twice.
  for (const auto* list : {GlobalData::GetInstIdResList(std::to_string(SceneId)),
                           GlobalData::GetInstNameResList(LoadingManager::Instance->NextSceneName())})
    if (list) paths.insert(paths.end(), list->begin(), list->end());
  const RoleObject* role = UnitObjectManager::Role();
  // Without a role, or when it has nothing to offer, the list of jobs is empty and the scene's
  // paths are loaded alone.
  auto jobs = role ? role->GetRolePreloadRes() : std::nullopt;
  Start(InstResList(std::move(paths), jobs.value_or(std::vector<Own<PreloadJobInfo>>())));
}

// The lists are taken by value because the routine goes on over many frames, long after PreLoadRes
// has returned. References to the caller's lists would dangle at the first co_await.
Routine GameSceneManager::InstResList(std::vector<std::string> list,
                                      std::vector<Own<PreloadJobInfo>> skillList) {
  PATCHABLE_ROUTINE(this, list, skillList);
  co_await NextFrame();
  size_t total = list.size() + skillList.size();
  // The bar moves to the share of assets that came before this one: with four in all, the third
  // sets 2 / 4 = 0.5, and the last sets 0.75. The bar never reaches 1 here. A total of 0 is never
  // divided by, as the loop then doesn't run.
  auto load = [total](const std::string& path, const std::string& extend, size_t before) {
    auto moveBar = [progress = float(before) / float(total)](const Own<Object>& asset, const Value&) {
      // An asset that failed to load leaves the bar where it was, and the preload goes on.
      if (asset) LoadingManager::Instance->Progress = progress;
    };
    IResManager::Instance->LoadAsset(path, moveBar, {}, extend, true, false);
  };
  for (size_t i = 0; i < total; ++i) {
    // One asset a frame, so that the loading screen can be drawn between loads.
    co_await NextFrame();
    // One index runs through both lists: with three paths, i = 3 is the first job of skillList. A
    // null job is passed over but still counts in the total.
    if (i < list.size()) {
      load(list[i], IResExtend::Prefab, i);
    } else if (const PreloadJobInfo* job = skillList[i - list.size()].Get()) {
      load(job->Res, job->Type == "Animator" ? IResExtend::Animator : IResExtend::Prefab, i);
    }
  }
  // Also reached when some assets failed, so ResLoaded says that the preload has ended, not that
  // each asset is there.
  mResLoaded = true;
  PreLoading = false;
}

float GameSceneManager::PreLoadProgress() const {
  PATCHABLE(this);
  return mPreLoadProgress;
}

// Kept apart from LoadingManager's Progress, which is the value that InstResList moves.
void GameSceneManager::OnGameScenePreLoadProgress(float progress) {
  PATCHABLE(this, progress);
  mPreLoadProgress = progress;
}

}  // namespace game
