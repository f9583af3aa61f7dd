#pragma once

#include <nlohmann/json.hpp>

#include "PlayServer.h"
#include "resources/ResourceTest.h"

namespace game {

class NetManager;
class VarList;

// A whole client, with all its managers, that plays on the play server. The test is the player and the
// login panel: it logs in and chooses its role whenever the client comes to that.
class SessionTest : public ResourceTest {
 protected:
  SessionTest();
  ~SessionTest() override;

  void LetTimePass() override;

  void AskTextServer();
  // Whether the server has shown the whole scene, since the last call.
  bool EnteredScene();
  bool EnterGame();  // from the text server to the scene

  // The client events that the session raised since the last call, with their arguments.
  std::string Events();

  // The mirror comes to hold just what the server has.
  void ExpectMirrorOf(PlayServer& server);

  PlayServer mServer{"Kaito"};
  std::vector<PlayServer*> mServers{&mServer};
  NetManager& mSession;

 private:
  NetManager& StartClient();
  void LogIn();
  void OnServerReady(VarList& args);

  std::vector<std::string> mEvents;
  int mScenesEntered = 0;
};

}  // namespace game
