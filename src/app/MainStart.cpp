// The start-up: from the managers to the level "Start".

#include "app/GameTools.h"
#include "app/GlobalData.h"
#include "app/LogManager.h"
#include "app/LuaManager.h"
#include "app/Main.h"
#include "app/NoneDisplayUpdaterManager.h"
#include "app/PlayerPrefsManager.h"
#include "app/TimerManager.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "camera/StoryPlayManager.h"
#include "config/ConfigManager.h"
#include "config/DataManager.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "features/character/CreateRoleData.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelryPartData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/FashionPartData.h"
#include "features/character/WeaponFashionData.h"
#include "features/items/ItemData.h"
#include "features/quests/HiredKillerManager.h"
#include "features/quests/QuestFlowNpcManager.h"
#include "features/quests/QuestManager.h"
#include "features/quests/TaskNpcManager.h"
#include "features/store/UICapitalData.h"
#include "input/InputManager.h"
#include "input/RoleControlManager.h"
#include "net/KRV.h"
#include "platform/BuglyManager.h"
#include "platform/FireBaseManager.h"
#include "platform/LoginSceneManager.h"
#include "platform/MorvaneLoginManager.h"
#include "platform/NotificationManager.h"
#include "resources/PoolManager.h"
#include "session/CustomMessageTransfer.h"
#include "session/DataBackManager.h"
#include "session/GMManager.h"
#include "session/NetManager.h"
#include "session/RoleSafeCallbackManager.h"
#include "session/ServerCustomMsgManager.h"
#include "session/TimeSyncManager.h"
#include "session/ViewPortManager.h"
#include "skills/EffectManager.h"
#include "ui/GUIManager.h"
#include "ui/HUDManager.h"
#include "ui/TweenManager.h"
#include "ui/UIEffectPlayManager.h"
#include "ui/UIPanelData.h"
#include "units/ClientCreateNpcManager.h"
#include "units/UnitObjectManager.h"
#include "units/VisualObjectManager.h"
#include "update/ConnectResServerManager.h"
#include "world/FindPathManager.h"
#include "world/GameSceneManager.h"
#include "world/ItemPickUpManager.h"
#include "world/LoadingManager.h"
#include "world/NavMeshDataManager.h"
#include "world/SceneFuncChecker.h"
#include "world/WeatherManager.h"

namespace game {

namespace {

// The fold over the comma operator adds the components strictly from left to right, in the order
// the call names them.
template <class... Managers>
void Add(SceneObject& launch) {
  (launch.Add<Managers>(), ...);
}

// The tables that the panels of the login need.
struct BootTable {
  // Tells in the error log of CheckInit() which table is lacking.
  const char* name;
  // Given to ConfigManager for it to run; it isn't called directly here.
  void (*init)();
  // Asked by CheckInit(); a single false keeps the start-up from going on.
  bool (*loaded)();
};
// One row serves two loops: OnCreated() registers init and CheckInit() asks loaded. A table added
// here is thereby both registered and required.
constexpr BootTable kBootTables[] = {
    {"UIPanelData", UIPanelData::Init, UIPanelData::UIDatarLoaded},
    {"UICapitalData", UICapitalData::Init, UICapitalData::UIDatarLoaded},
    {"ItemData", ItemData::Init, ItemData::DataLoaded},
    {"FashionData", FashionData::Init, FashionData::DataLoaded},
    {"FashionJewelrysData", FashionJewelrysData::Init, FashionJewelrysData::DataLoaded},
    {"FashionPartData", FashionPartData::Init, FashionPartData::DataLoaded},
    {"FashionJewelryPartData", FashionJewelryPartData::Init, FashionJewelryPartData::DataLoaded},
    {"CreateRoleData", CreateRoleData::Init, CreateRoleData::DataLoaded},
    {"WeaponFashionData", WeaponFashionData::Init, WeaponFashionData::DataLoaded},
};

}  // namespace

// PlayerPrefsManager must exist already, since its Instance is read here and it isn't among the
// managers added below. The managers come before the tables because registering needs
// ConfigManager::Instance. From here the start-up goes through CheckInit(), Init(), DelayLoadHUD()
// and OnLoadComplete().
void Main::OnCreated() {
  Instance = this;
  Loop::SetTargetFrameRate(PlayerPrefsManager::Instance->TargetFrameRate());
  // The managers are components of this same object, so they too outlive the change to the level
  // "Start".
  GetSceneObject().SurviveSceneLoads();
  AddManagers();
  if (GlobalData::useLua) {
    // Adding the component comes first, because its OnCreated() sets the Instance used two lines
    // down.
    GetSceneObject().Add<LuaManager>();
    LogManager::Log("lua start");
    LuaManager::Instance->LuaStart();
  }
  GameTools::Init();
  LogManager::Log("start init");
  // The tables share one callback, so CheckInit() has to bear being called more than once.
  for (const BootTable& table : kBootTables)
    ConfigManager::Instance->Register(table.init, {this, &Main::CheckInit});
  // BuglyManager isn't in the list of AddManagers(), hence the test for null.
  if (BuglyManager::Instance) BuglyManager::Instance->Init();
  KRV::Krv_init(GameTools::IntParse(GlobalData::QXAppId), REGIONTYPE::CN);
}

// A manager may use those before it while it is created.
void Main::AddManagers() {
  // Add a new manager after those it needs in its OnCreated(). LuaManager is added separately,
  // after all of these.
  Add<TimerManager, LoginSceneManager, ConfigManager, NetManager, GUIManager, UnitObjectManager,
      VisualObjectManager, GameSceneManager, CameraManager, RoleControlManager, EffectManager,
      GameSoundManager, PoolManager, VoiceManager, ServerCustomMsgManager, NoneDisplayUpdaterManager,
      TweenManager, InputManager, ViewPortManager, TaskNpcManager, GMManager, MorvaneLoginManager,
      TimeSyncManager, ItemPickUpManager, HUDManager, SceneFuncChecker, StoryPlayManager,
      RoleSafeCallbackManager, DataManager, WeatherManager, NavMeshDataManager, QuestFlowNpcManager,
      QuestManager, ClientCreateNpcManager, UIEffectPlayManager, NotificationManager, DataBackManager,
      WwiseAudioManager, HiredKillerManager, FindPathManager, CustomMessageTransfer, FireBaseManager>(
      GetSceneObject());
}

// Goes on to Init() only when each table in kBootTables reports itself loaded. The first one that
// doesn't is logged and ends the attempt, with mInited still false, so a later call can try again.
void Main::CheckInit() {
  PATCHABLE(this);
  // Once Init() has run, further callbacks end here, so the HUD and the level aren't loaded twice.
  if (mInited) return;
  for (const BootTable& table : kBootTables) {
    if (table.loaded()) continue;
    LogManager::LogError("the start-up ends here: the table ", table.name, " has not loaded");
    return;
  }
  LogManager::Log("CheckInit");
  Init();
}

void Main::Init() {
  PATCHABLE(this);
  // Set before the other steps, so that a callback arriving during them is already turned away by
  // CheckInit().
  mInited = true;
  ConfigManager::Instance->Clear();
  SceneObject* root = SceneObject::Find("UIRoot");
  // A scene without "UIRoot" is allowed for: the parent is then null.
  GUIManager::Instance->SetParent(root ? &root->GetTransform() : nullptr);
  Start(DelayLoadHUD());
}

// Lets three frames end before the HUD prefabs are requested. The routine finishes after the
// request; OnLoadComplete() carries on when the prefabs are there.
Routine Main::DelayLoadHUD() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  LogManager::Log("DelayLoadHUD");
  HUDManager::Instance->LoadHUDPrefabs({this, &Main::OnLoadComplete});
}

void Main::OnLoadComplete() {
  PATCHABLE(this);
  LoginSceneManager::openRoleLogin = false;
  // With FirstLoadingStyle set, neither step happens, and the connecting screen stays until
  // DestroyConnectRes() is called from elsewhere. Otherwise the loading panel is created before
  // that screen is unloaded.
  if (!LoadingManager::Instance->FirstLoadingStyle) {
    GUIManager::Instance->CreateView("LoadingPanel", true);
    DestroyConnectRes();
  }
  LogManager::Log("OnLoadComplete");
  GlobalData::GetGrayMat();  // made now rather than by the first panel that greys a picture
  LoadingManager::Instance->LoadLevel("Start");
}

// Keeps a plain pointer, so the manager must stay alive until DestroyConnectRes() or another call
// here replaces it.
void Main::SetConnectResServer(ConnectResServerManager* mgr) {
  PATCHABLE(this, mgr);
  mConnectResServerManager = mgr;
}

// Does nothing before a manager is set and after DestroyConnectRes().
void Main::ShowConnectingText(const std::string& txt) {
  PATCHABLE(this, txt);
  if (mConnectResServerManager) mConnectResServerManager->ShowConnectingText(txt);
}

// The pointer is cleared after UnLoad(), so a second call returns at once and later texts are
// dropped.
void Main::DestroyConnectRes() {
  PATCHABLE(this);
  if (!mConnectResServerManager) return;
  mConnectResServerManager->UnLoad();
  mConnectResServerManager = nullptr;
}

}  // namespace game
