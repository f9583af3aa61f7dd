#pragma once

#include "PlayServer.h"
#include "PlayerTest.h"

namespace game {

class SimulatedPhone;

// The whole client, from the splash scene on, on a simulated phone and against the play server. The test is
// its player. Unless it publishes something else, the server has just what the app's package has.
class ClientTest : public PlayerTest {
 protected:
  ClientTest();
  ~ClientTest() override;

  // Starts the app. One that runs is killed first: only its files stay.
  void StartApp();
  void LetTimePass() override;

  // From the start, by taps: as a guest, on the first server, into the scene.
  bool EnterGame(int role = 1);
  bool LogIn(int role = 1);  // the same from the login panel

  void WebFault(nlohmann::json fault);  // as tools/world/web.py has them
  void WebMend();
  nlohmann::json WebRequests(const std::string& partOfPath);  // since the last call

  PlayServer mServer{"Kaito"};
  std::string mRoots = mServer.web + "/";
  Ref<SimulatedPhone> mPhone;
};

}  // namespace game
