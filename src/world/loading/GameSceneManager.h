#pragma once

#include <string>
#include <vector>

#include "app/defines/GameDefine.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "resources/LoadRequest.h"
#include "world/loading/SceneMode.h"

namespace game {

class GameReceiver;
class GameScene;
class PreloadJobInfo;
class VarList;

// The game scene that the server has placed the role in: its entry, its set-up once it is loaded, and its
// end.
class GameSceneManager : public Component {
 public:
  static inline Ref<GameSceneManager> Instance;
  static inline bool mIsReconnect = false;  // the entry repeats the current scene; the unit manager clears it

  Ref<SceneObject> mainLight;
  bool mSceneReady = false;
  bool ShowBeHurtEffect = false;
  int EffectMax = 0;
  bool OtherPlayerEffectLow = false;
  bool PreLoading = false;
  bool IsFightScene = false;
  int SceneId = 0;  // 0 after a login, so that the next entry is into a new scene
  float SceneAutoFightDistance = 0;
  float SceneFindEnemyDistance = 0;
  std::string SceneName;
  std::string SceneRes;        // the scene's level name
  std::string SceneColliders;  // the folder of its colliders
  std::string MiniMap;

  READABLE bool SceneReady() const;  // the scene is set up, and the server knows
  SceneMode SceneModel() const;
  int GetSceneType() const;
  READABLE bool FirstEnterScene() const;  // the reports of the run's first entry are still due
  void SetFirstEnterScene(bool value);
  HIDDEN GameDefine::SceneInfo* Row() const;  // the scene's, or null

  // The server's scene changes.
  void RegisterCallback(GameReceiver* iRecv);
  void UnregisterCallback(GameReceiver* iRecv);
  void on_entry_scene(const VarList& args);
  void on_exit_scene(const VarList& args);
  void Clear();  // forgets the scene
  void CheckOnlineResReady();
  void PlaySceneBgMusic();
  void DelayDestroyMaskPanel();

  // Set-up and tear-down, for the level loader (GameSceneManagerSetUp.cpp).
  void Init();
  void UnLoad();

  // The scene's own assets, and the preload (GameSceneManagerAssets.cpp).
  void LoadGameRoot();
  void LoadGameRootComplete(const Own<Object>& o, const Value& obj);
  void LoadGameSceneCamera();
  void LoadGameSceneCameraComplete(const Own<Object>& o, const Value& obj);
  void GetSceneMainlight();
  void AddCameraCollision(Transform* cameraTransform);
  void LoadModelComplete(const Own<Object>& o, const Value& obj);
  void LoadSceneColliders();
  void LoadSceneCollidersComplete(const Own<Object>& o, const Value& obj);
  void LoadSceneWalkableData();  // the surface data; the walkable grid is the scripts' to load
  void LoadSceneWalkableDataComplete(const Own<Object>& o, const Value& obj);
  void LoadSceneDecDataComplete(const Own<Object>& o, const Value& obj);
  READABLE bool ResLoaded() const;  // the preload is done
  void SetResLoaded(bool value);
  void PreLoadRes();
  Routine InstResList(std::vector<std::string> list, std::vector<Own<PreloadJobInfo>> skillList);
  READABLE float PreLoadProgress() const;
  void OnGameScenePreLoadProgress(float progress);

  // What the publisher and the server learn of the role (GameSceneManagerReports.cpp).
  bool GatherRoleEnterData();  // whether the report is still due
  void GatherRoleLogoutData();
  void SendThinkingAnalytics();
  void LoginRoleDot();  // the retention events, once a server day

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static void SendReady();
  HIDDEN void Reconnect();
  HIDDEN void EnterFreshScene(const GameScene& scene);
  HIDDEN void OpenGameScreen();
  HIDDEN void StartFreshScene();
  HIDDEN void StartMode();
  HIDDEN void ReportFirstEntry();
  HIDDEN void RequestProductDescriptions();

  bool mResLoaded = false;
  float mPreLoadProgress = 0;
  SceneMode mSceneModel = SceneMode::None;
  bool bFirstEnterScene = true;
  HIDDEN LoadRequest mColliders;
};

}  // namespace game
