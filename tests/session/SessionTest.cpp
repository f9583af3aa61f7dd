/*
 * Builds a whole client against the play server and lets tests drive it. The constructor starts
 * the managers and registers listeners that log in, choose the role, note client events and count
 * entered scenes. Tests then let time pass and read what has gathered: EnteredScene and Events
 * both empty what they read. ExpectMirrorOf brings the client's mirror and the server's report
 * into one JSON form and compares them.
 */
#include "session/SessionTest.h"

#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/Main.h"
#include "camera/story/movies/MoviePlayerManager.h"
#include "config/loading/DataManager.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Background.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "net/messages/CallbackDefine.h"
#include "net/values/VarType.h"
#include "platform/channel/ChannelMgr.h"
#include "render/quality/QualityManager.h"
#include "session/connection/NetManager.h"
#include "session/hubs/CustomSystem.h"
#include "session/mirror/GameRecord.h"
#include "session/role/BindPropManager.h"
#include "ui/widgets/images/AtlasManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

using Json = nlohmann::json;

namespace {

// Only these events appear in Events(). A test that expects the exact text breaks when a name is
// added here and the session raises it on that way.
constexpr const char* kEvents[] = {"TextServer_Connect_Failed",
                                   "LoginCreateRolePanel",
                                   "CreatePanelUpdata",
                                   "EntryScene",
                                   "Reconnect",
                                   "ReconnectCount",
                                   "Server_Reconnect_Failed",
                                   "Server_Kick_Out",
                                   "SwitchFightServer",
                                   "TipsPanel_ShowTip",
                                   "ERR_ROLE_LOCKED",
                                   "CommonErrorCode"};

// The form must match what the server reports, since both sides are compared as JSON. Two numbers
// in braces make an array, so an identity becomes [ident, serial]. Types without a case of their
// own are read as 64-bit integers.
Json ToJson(const Var& value) {
  switch (value.nType) {
    case VarType::Byte:
      return value.GetByte();
    case VarType::Word:
      return value.GetWord();
    case VarType::Float:
      return value.GetFloat();
    case VarType::Double:
      return value.GetDouble();
    case VarType::String:
      return value.GetString();
    case VarType::Object:
      return {value.GetObject().m_nIdent, value.GetObject().m_nSerial};
    default:
      return value.GetInt64();
  }
}

Json Properties(const GameObj& object) {
  Json properties = Json::object();
  for (const auto& [name, property] : object.mPropSet) properties[name] = ToJson(object.QueryProp(name));
  return properties;
}

// Each record becomes an array of rows, each row an array of cells. A record without rows still
// has its entry, as an empty array, so a missing record differs from an empty one.
Json Records(const GameObj& object) {
  Json records = Json::object();
  for (const auto& [name, record] : object.mRecordSet) {
    Json& rows = records[name] = Json::array();
    for (const Own<VarList>& row : record->GetRowSet()) {
      Json& cells = rows.emplace_back(Json::array());
      for (const Var& cell : row->m_Values) cells.push_back(ToJson(cell));
    }
  }
  return records;
}

// The client's mirror of the world.
Json Mirrored() {
  const GameClient& client = *NetManager::Instance->GameClient();
  const GameScene* scene = client.GetCurrentScene();
  // Null equals no report of a server, so ExpectMirrorOf keeps asking until a scene is there.
  if (!scene) return nullptr;
  Json facts{{"scene", Properties(*scene)}, {"objects", Json::object()}, {"views", Json::object()}};
  VarList objects, views;
  scene->GetSceneObjList(nullptr, objects);
  for (const Var& id : objects.m_Values) {
    const GameSceneObj& object = *client.GetSceneObj(id.GetObject());
    facts["objects"][id.GetObject().ToString()] = {{"properties", Properties(object)},
                                                   {"records", Records(object)}};
  }
  client.GetViewList(nullptr, views);
  for (const Var& number : views.m_Values) {
    const GameView& view = *client.GetView(number.GetString());
    Json& items = facts["views"][number.GetString()] = Json::object();
    VarList places;
    view.GetViewObjList(nullptr, places);
    for (const Var& place : places.m_Values)
      items[place.GetString()] = Properties(*view.GetViewObjByIdent(place.GetString()));
  }
  return facts;
}

// What a server tells of its world, in the same form.
Json Facts(const Json& told) {
  // The server gives an identity as a pair, the mirror uses text as the key: [3, 7] becomes "3-7"
  // here to match ObjID::ToString. An object told without records gets an empty set, as Records
  // gives for one that has none.
  Json facts{{"scene", told["scene"]}, {"objects", Json::object()}};
  for (const Json& object : told["objects"])
    facts["objects"][fmt::format("{}-{}", object["id"][0].get<int>(), object["id"][1].get<int>())] = {
        {"properties", object["properties"]}, {"records", object.value("records", Json::object())}};
  for (const auto& [number, view] : told["views"].items()) facts["views"][number] = view["items"];
  return facts;
}

}  // namespace

// Members are initialised in the order of the header: mServer is already there for its ports and
// web address, while mEvents and mScenesEntered begin only after StartClient has returned. So
// nothing may raise a noted event during the start.
SessionTest::SessionTest() : mSession(StartClient()) {}

// Rows and handlers are static: the next test would add its own to them.
SessionTest::~SessionTest() {
  if (DataManager::Instance) DataManager::Instance->Clear();
  BindPropManager::Clear();
}

NetManager& SessionTest::StartClient() {
  SceneObject& launch = *SceneObject::Find("Launch");
  launch.Add<LogManager>();
  launch.Add<PlayerPrefsManager>().SetSelectLanguage("en");
  launch.Add<ClientEventManager>();
  launch.Add<LoadingManager>();
  launch.Add<MoviePlayerManager>();
  launch.Add<ChannelMgr>();
  launch.Add<QualityManager>();
  launch.Add<AtlasManager>();
  SceneObject::Copy(*BuiltIn::Scene("Updater")->BuildTemplate()).SetName("UIRoot");  // its first object
  SceneObject::Find("UIRoot/CanvasExtend/ResConnectInfo")->DestroyNow();
  EXPECT_TRUE(Prepare());
  launch.Add<Main>();
  // These are static and outlive a test, so each start sets them again.
  GameSceneManager::mIsReconnect = false;
  NetManager::loginType = LoginSucceedType::loginNormal;
  GlobalData::UserAccount = "Ninja";
  GlobalData::ActivityPath = mServer.web + "/activity";
  // The tests measure their waits by these values: a lost heartbeat shows after 5, and 2 *
  // ReConnectInterval is 20. A test that waits 3 stays below both.
  GlobalData::HeartBeat = GlobalData::TimeoutBeat = 5;
  GlobalData::ReConnectInterval = 10;
  GlobalData::ReConnectCount = 3;

  ClientEventManager& events = *ClientEventManager::Instance;
  // An event with an argument is noted as "SwitchFightServer(True)", one without as its bare name.
  for (const char* name : kEvents)
    events.AddEventListener(name, [this, name](const Value& value) {
      std::string argument = value.ToText();
      mEvents.push_back(argument.empty() ? name : fmt::format("{}({})", name, argument));
    });
  // Not among kEvents, so a successful connection is answered here but leaves no trace in
  // Events().
  events.AddEventListener("Connect_Succeed_Msg", [this](const Value&) { LogIn(); });
  // The second listener for this event: the one above notes it, this one answers it by choosing
  // the role.
  events.AddEventListener("LoginCreateRolePanel",
                          [](const Value&) { NetManager::Instance->GameSender()->ChooseRole("Kaito"); });

  // The choice of the player, which is also the way back from a lost fight server.
  PlayerPrefsManager::Instance->SetServer({"Play", "127.0.0.1", 1, 7, 0});
  PlayerPrefsManager::Instance->SetSelectServerIp("127.0.0.1");
  PlayerPrefsManager::Instance->SetSelectServerPort(mServer.textPort);
  NetManager::Instance->InitNetWork();
  CustomSystem::RegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_PLAYER_ONREADY,
                                     [this](VarList& args) { OnServerReady(args); });
  return *NetManager::Instance;
}

// Only the first time: afterwards the session does it by itself.
void SessionTest::LogIn() {
  if (!GlobalData::LoginStr.empty()) return;
  mSession.GameSender()->Login(GlobalData::UserAccount, "", "device", 1, "ticket");
}

void SessionTest::OnServerReady(VarList&) {
  ++mScenesEntered;
}

void SessionTest::LetTimePass() {
  // The servers settle first, so that what they sent is there for the frames that follow. A server
  // missing from mServers is not settled, so a test with a second one must add it.
  PlayServer::Settle(mServers, mNow);
  Background::Finish();
  Frames(4);
}

void SessionTest::AskTextServer() {
  // As a player, who sees the login only once its level and the base tables are there.
  PlayUntil([] { return !LoadingManager::Instance->CurrentSceneName().empty(); });
  mSession.ConnectTo("127.0.0.1", mServer.textPort, false);
}

bool SessionTest::EnteredScene() {
  // Reading resets the count: several entries give one true, and the next call is false until
  // another scene is entered.
  return std::exchange(mScenesEntered, 0) > 0;
}

bool SessionTest::EnterGame() {
  AskTextServer();
  return PlayUntil([&] { return EnteredScene(); });
}

std::string SessionTest::Events() {
  return fmt::format("{}", fmt::join(std::exchange(mEvents, {}), " "));
}

void SessionTest::ExpectMirrorOf(PlayServer& server) {
  // Looked at first, as a fault on the server would explain a mirror that differs.
  EXPECT_EQ(server.Take("fault"), nullptr);
  Json facts;
  auto isMirrored = [&] {  // asked each time, as the world may go on
    server.Do({{"do", "facts"}});
    facts = Facts(server.Await("facts"));
    return Mirrored() == facts;
  };
  // The result isn't needed: the comparison below fails just the same after a vain wait, and then
  // prints both sides.
  PlayUntil(isMirrored);
  EXPECT_EQ(Mirrored(), facts);
}

}  // namespace game
