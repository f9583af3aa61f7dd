#include "ClientTest.h"

#include "app/settings/GlobalData.h"
#include "app/start/GameInstance.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Background.h"
#include "engine/http/HttpTransfer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Text.h"
#include "features/store/ShopDefine.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/login/LoginSceneManager.h"
#include "platform/simulated/SimulatedPhone.h"
#include "session/connection/NetManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

ClientTest::ClientTest() {
  Scenes::SetSource(BuiltIn::Scene);
  mServer.Do({{"do", "publish"}, {"folder", AppPaths::Packaged()}});
}

ClientTest::~ClientTest() {
  EXPECT_EQ(mServer.Take("fault"), nullptr);
  Scenes::SetSource(nullptr);
}

void ClientTest::StartApp() {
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
  Scenes::Load("Splash");
}

bool ClientTest::PlayUntil(const std::function<bool()>& condition) {
  constexpr double kFrameSeconds = 0.125;
  for (double end = mNow + 60; mNow < end; Frame(kFrameSeconds)) {
    if (condition()) return true;
    PlayServer::Settle({&mServer});
    HttpTransfer::FinishAll();
    Background::Finish();
  }
  return condition();
}

void ClientTest::Play(double seconds) {
  double end = mNow + seconds;
  while (!PlayUntil([&] { return mNow >= end; })) {
  }
}

SceneObject* ClientTest::Widget(const std::string& path) {
  std::string first = path.substr(0, path.find('/'));
  if (!first.ends_with("Panel"))
    return SceneObject::Find("UIRoot/CanvasExtend/ResConnectInfo/content/" + path);
  IView* panel = GUIManager::Instance ? GUIManager::Instance->GetView(first) : nullptr;
  if (!panel || !panel->InShow()) return nullptr;
  Transform* widget =
      first == path ? &panel->GetTransform() : panel->GetTransform().FindChild(path.substr(first.size() + 1));
  return widget && widget->GetSceneObject().IsActive() ? &widget->GetSceneObject() : nullptr;
}

bool ClientTest::Await(const std::string& path) {
  return PlayUntil([&] { return Widget(path) != nullptr; });
}

void ClientTest::TapWhenFree(const std::string& path) {
  Frame(0.25);  // a button takes no second tap at once
  if (!PlayUntil(
          [&] { return Widget(path) && EventSystem::HitTopmost(PlaceOf(*Widget(path))) == Widget(path); }))
    throw Error("the player can't tap {}", path);
  Tap(*Widget(path));
}

std::string ClientTest::TextAt(const std::string& path) {
  return Widget(path) ? Ref(Widget(path)->Get<Text>())->Content() : "";
}

bool ClientTest::EnterGame(int role) {
  StartApp();
  TapWhenFree("LoginPanel/Window/Guest");
  TapWhenFree("ServerListPanel/Window/Server1");
  TapWhenFree(fmt::format("LoginRolePanel/Roles/Role{}", role));
  return PlayUntil([] { return UnitObjectManager::RoleData() && !LoadingManager::Instance->IsLoading(); });
}

void ClientTest::WebFault(nlohmann::json fault) {
  fault["do"] = "web fault";
  mServer.Do(fault);
  PlayServer::Settle({&mServer});
}

nlohmann::json ClientTest::WebRequests(const std::string& partOfPath) {
  mServer.Do({{"do", "web log"}});
  nlohmann::json log = mServer.Await("web log"), wanted = nlohmann::json::array();
  for (const nlohmann::json& request : log["requests"])
    if (request["path"].get<std::string>().find(partOfPath) != std::string::npos) wanted.push_back(request);
  return wanted;
}

void ClientTest::WebMend() {
  mServer.Do({{"do", "web mend"}});
  PlayServer::Settle({&mServer});
}

}  // namespace game
