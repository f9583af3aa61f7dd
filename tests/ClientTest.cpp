/*
 * Runs the client inside the test's own process against a play server that is a separate one.
 * Since the process goes on when the app is restarted, StartApp puts class-wide state back by hand
 * before it loads the splash scene. LetTimePass brings network, background work and frames forward
 * together, and the login taps its way through the panels on top of that.
 */
#include "ClientTest.h"

#include "app/settings/GlobalData.h"
#include "app/start/GameInstance.h"
#include "config/loading/DataManager.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Background.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "features/store/ShopDefine.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/login/LoginSceneManager.h"
#include "platform/simulated/SimulatedPhone.h"
#include "session/connection/NetManager.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

// They are class-wide, so they would outlive the app.
static void ClearTables() {
  // Before the first start there may be no instance.
  if (DataManager::Instance) DataManager::Instance->Clear();
}

ClientTest::ClientTest() {
  Scenes::SetSource(BuiltIn::Scene);
  mServer.Do({{"do", "publish"}, {"folder", AppPaths::Packaged()}});
}

ClientTest::~ClientTest() {
  // Take gives null when no such event is waiting, so a fault the server has reported and the test
  // hasn't taken fails the test here.
  EXPECT_EQ(mServer.Take("fault"), nullptr);
  Scenes::SetSource(nullptr);
  ClearTables();
}

void ClientTest::StartApp() {
  ClearTables();
  Loop::Reset();
  RestartStores();
  GlobalData::Reset();
  SystemFacts::Current().deviceId.clear();
  MorvaneMgr::m_CurrentPlatform = CPlatform::None;
  LoginSceneManager::playIntro = false;
  GameInstance::mFirstInGame = true;
  NetManager::loginType = LoginSucceedType::loginNormal;
  ShopDefine::mRmbList.clear();
  mPhone = &SimulatedPhone::Install(mRoots);
  // Comes last, as the scene must find the phone installed and the old state gone.
  Scenes::Load("Splash");
}

void ClientTest::LetTimePass() {
  // The order matters: the servers' answers arrive first, then transfers and background work end,
  // and the four frames, 0.125 seconds in all, let the loop act on the results.
  PlayServer::Settle({&mServer}, mNow);
  HttpTransfer::FinishAll();
  Background::Finish();
  Frames(4);
}

bool ClientTest::EnterGame(int role) {
  StartApp();
  return LogIn(role);
}

bool ClientTest::LogIn(int role) {
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  TapWhenFree(fmt::format("LoginRolePanel/Roles/Role{}", role));
  // The role's data can be there while the scene is still loading, so both are waited for.
  return PlayUntil([] { return UnitObjectManager::RoleData() && !LoadingManager::Instance->IsLoading(); });
}

void ClientTest::WebFault(nlohmann::json fault) {
  fault["do"] = "web fault";
  mServer.Do(fault);
  // Do only writes the command; settling waits for the server's answer, so the fault is in force
  // when this returns.
  PlayServer::Settle({&mServer}, mNow);
}

nlohmann::json ClientTest::WebRequests(const std::string& partOfPath) {
  mServer.Do({{"do", "web log"}});
  nlohmann::json log = mServer.Await("web log"), wanted = nlohmann::json::array();
  // The log covers what came since the last call, so requests that don't match are dropped here
  // and a later call won't bring them.
  for (const nlohmann::json& request : log["requests"])
    if (request["path"].get<std::string>().find(partOfPath) != std::string::npos) wanted.push_back(request);
  return wanted;
}

void ClientTest::WebMend() {
  mServer.Do({{"do", "web mend"}});
  PlayServer::Settle({&mServer}, mNow);
}

}  // namespace game
