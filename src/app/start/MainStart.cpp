// The start-up: from the managers to the level "Start".

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/Main.h"
#include "app/timing/NoneDisplayUpdaterManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "config/loading/ConfigManager.h"
#include "config/loading/DataManager.h"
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
#include "features/quests/TaskNpcManager.h"
#include "features/quests/bounty/HiredKillerManager.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/store/UICapitalData.h"
#include "input/role_control/InputManager.h"
#include "input/role_control/RoleControlManager.h"
#include "net/codec/KRV.h"
#include "platform/login/LoginSceneManager.h"
#include "platform/login/MorvaneLoginManager.h"
#include "platform/phone/NotificationManager.h"
#include "platform/reporting/BuglyManager.h"
#include "platform/reporting/FireBaseManager.h"
#include "resources/PoolManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/CustomMessageTransfer.h"
#include "session/commands/ServerCustomMsgManager.h"
#include "session/connection/DataBackManager.h"
#include "session/connection/NetManager.h"
#include "session/containers/ViewPortManager.h"
#include "session/gm/GMManager.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "skills/effects/EffectManager.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelData.h"
#include "ui/widgets/effects/UIEffectPlayManager.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "units/base/VisualObjectManager.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcManager.h"
#include "update/ConnectResServerManager.h"
#include "world/checks/SceneFuncChecker.h"
#include "world/drops/ItemPickUpManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/paths/FindPathManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

// The fold over the comma operator runs from left to right, so the components are created in the
// order of the template arguments.
template <class... Managers>
void Add(SceneObject& launch) {
  (launch.Add<Managers>(), ...);
}

// The tables that the panels of the login need.
struct BootTable {
  // Only for the log: CheckInit names the table that holds up the start.
  const char* name;
  // Handed to ConfigManager in OnCreated; this code never calls it directly.
  void (*init)();
  // Asked again on each CheckInit, so it has to answer at any time, also before `init` has run.
  bool (*loaded)();
};
// The order decides which table CheckInit names when several are not loaded: the first one in this
// list. FashionData goes through a lambda without captures, which converts to the plain function
// pointer the field wants.
constexpr BootTable kBootTables[] = {
    {"UIPanelData", UIPanelData::Init, UIPanelData::UIDatarLoaded},
    {"UICapitalData", UICapitalData::Init, UICapitalData::UIDatarLoaded},
    {"ItemData", ItemData::Init, ItemData::DataLoaded},
    {"FashionData", [] { FashionData::Init(); }, FashionData::DataLoaded},
    {"FashionJewelrysData", FashionJewelrysData::Init, FashionJewelrysData::DataLoaded},
    {"FashionPartData", FashionPartData::Init, FashionPartData::DataLoaded},
    {"FashionJewelryPartData", FashionJewelryPartData::Init, FashionJewelryPartData::DataLoaded},
    {"CreateRoleData", CreateRoleData::Init, CreateRoleData::DataLoaded},
    {"WeaponFashionData", WeaponFashionData::Init, WeaponFashionData::DataLoaded},
};

}  // namespace

// Needs what Splash has put on the object "Launch", PlayerPrefsManager among it. From here the
// start goes on through callbacks: the tables call CheckInit, which leads to Init, DelayLoadHUD
// and OnLoadComplete.
void Main::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  Loop::SetTargetFrameRate(PlayerPrefsManager::Instance->TargetFrameRate());
  GetSceneObject().SurviveSceneLoads();
  // Has to come before the scripts and the tables: ConfigManager, used further down, is one of the
  // managers made here.
  AddManagers();
  if (GlobalData::useLua) {
    GetSceneObject().Add<LuaManager>();
    LogManager::Log("lua start");
    LuaManager::Instance->LuaStart();
  }
  GameTools::Init();
  LogManager::Log("start init");
  // All tables share one callback, so CheckInit has to cope with being called several times and
  // with tables that are not there yet.
  for (const BootTable& table : kBootTables)
    ConfigManager::Instance->Register(table.init, {this, &Main::CheckInit});
  // BuglyManager is not among those AddManagers creates, so there may be no instance.
  if (BuglyManager::Instance) BuglyManager::Instance->Init();
  KRV::Krv_init(GameTools::IntParse(GlobalData::QXAppId), REGIONTYPE::CN);
}

// A manager may use those before it while it is created.
void Main::AddManagers() {
  // PlayerPrefsManager and LoadingManager are not in this list, as Splash adds them to "Launch".
  // LuaManager follows in OnCreated, and only with useLua.
  PATCHABLE(this);
  // This order is the order of creation. A new manager belongs behind those it uses in its own
  // OnCreated.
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

// Goes on to Init only in a call that finds every table loaded. If just WeaponFashionData, the
// last one, is missing, the loop passes the eight before it, logs that name and returns.
void Main::CheckInit() {
  PATCHABLE(this);
  for (const BootTable& table : kBootTables) {
    if (table.loaded()) continue;
    // Once Init has run, a table that is not loaded no longer concerns the start, so nothing is
    // logged.
    if (!mInited) LogManager::LogError("the start-up ends here: the table ", table.name, " has not loaded");
    return;
  }
  // Lets Init run once. A second run would start DelayLoadHUD again, and with it a second load of
  // the level "Start".
  if (mInited) return;
  LogManager::Log("CheckInit");
  Init();
}

void Main::Init() {
  PATCHABLE(this);
  // Set before the other steps, so that a CheckInit called in the course of them already stops at
  // the flag.
  mInited = true;
  ConfigManager::Instance->Clear();
  SceneObject* root = SceneObject::Find("UIRoot");
  // Without an object "UIRoot" the panels' manager gets a null parent and the start goes on.
  GUIManager::Instance->SetParent(root ? &root->GetTransform() : nullptr);
  Start(DelayLoadHUD());
}

// A second way into DelayLoadHUD besides Init. A template that gives no copy only means there is
// no object to name; the HUD is loaded either way.
void Main::OnAnalyticsLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (SceneObject* analytics = CopyTemplate(o.Get())) analytics->SetName("Analytics");
  LogManager::Log("OnAnalyticsLoaded");
  Start(DelayLoadHUD());
}

// Lets three frames end and then asks for the HUD. OnLoadComplete goes along as the callback, so
// the level "Start" is loaded only after the HUD reports back.
Routine Main::DelayLoadHUD() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  LogManager::Log("DelayLoadHUD");
  HUDManager::Instance->LoadHUDPrefabs({this, &Main::OnLoadComplete});
}

// The last step of the start: sets the flag of the role login back, changes the loading display if
// needed and leaves for "Start".
void Main::OnLoadComplete() {
  PATCHABLE(this);
  LoginSceneManager::openRoleLogin = false;
  // With FirstLoadingStyle set, the ConnectResServerManager stays in place and ShowConnectingText
  // still reaches it. Otherwise the loading panel is opened before that display is unloaded.
  if (!LoadingManager::Instance->FirstLoadingStyle) {
    OpenPanel("LoadingPanel");
    DestroyConnectRes();
  }
  LogManager::Log("OnLoadComplete");
  GlobalData::GetGrayMat();  // made now rather than by the first panel that greys a picture
  LoadingManager::Instance->LoadLevel("Start");
}

// Keeps the pointer for ShowConnectingText and DestroyConnectRes. Null is allowed, as both test
// for it.
void Main::SetConnectResServer(ConnectResServerManager* mgr) {
  PATCHABLE(this, mgr);
  mConnectResServerManager = mgr;
}

void Main::ShowConnectingText(const std::string& txt) {
  PATCHABLE(this, txt);
  // Without a manager, before one is set or after DestroyConnectRes, the text is dropped.
  if (mConnectResServerManager) mConnectResServerManager->ShowConnectingText(txt);
}

void Main::DestroyConnectRes() {
  PATCHABLE(this);
  if (!mConnectResServerManager) return;
  mConnectResServerManager->UnLoad();
  // Forgetting the pointer makes a second call return early and keeps ShowConnectingText from
  // using what has been unloaded.
  mConnectResServerManager = nullptr;
}

}  // namespace game
