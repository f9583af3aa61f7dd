#include "world/GameTest.h"

#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "ui/panels/GUIManager.h"

using namespace game;
using Json = nlohmann::json;

void GameTest::SetUp() {
  GlobalData::HeartBeat = GlobalData::TimeoutBeat = 1000;  // frames by hand outrun the server's answers
  ClientEventManager::Instance->AddEventListener("SceneLoaded", [this](const Value&) { mSceneShown = true; });
  AskTextServer();
  ASSERT_TRUE(AwaitReadyScene());
  // The same frames would make the connection look weak, and a tip of it would cover what a test waits for.
  Lua("GameTools.SetPing(32) Patch.Set(GameTools, 'SetPing', function() end)");
}

bool GameTest::AwaitReadyScene() {
  if (!PlayUntil([&] { return EnteredScene(); })) return false;
  mSceneShown = false;
  return PlayUntil([&] { return mSceneShown && !GUIManager::Instance->HasView("LoadingPanel"); });
}

bool GameTest::GoToScene(int id, const Json& more) {
  Json command{{"do", "scene"}, {"id", id}};
  command.update(more);
  EnteredScene();  // forgets earlier entries
  mServer.Do(command);
  return AwaitReadyScene();
}

void GameTest::Order(const Json& command) {
  PlayServer::Settle(mServers, mNow);  // what the player did before it comes first
  mServer.Do(command);
  Play(0.25);
}

std::vector<Json> GameTest::Sent(int id) {
  Play(0.125);
  for (Json seen; !(seen = mServer.Take("custom")).is_null();) mSent.push_back(seen);
  std::vector<Json> arguments;
  for (const Json& message : mSent)
    if (message["id"] == id) arguments.push_back(message["arguments"]);
  std::erase_if(mSent, [&](const Json& message) { return message["id"] == id; });
  return arguments;
}
