#pragma once

#include <functional>

#include "EngineTest.h"
#include "PlayServer.h"

namespace game {

class SimulatedPhone;

// The whole client, from the splash scene on, on a simulated phone and against the play server. The test is
// its player. Unless it publishes something else, the server has just what the app's package has.
class ClientTest : public EngineTest {
 protected:
  ClientTest();
  ~ClientTest() override;

  // Starts the app. One that runs is killed first: only its files stay.
  void StartApp();
  // Frames until the condition holds; false when it doesn't for a minute of the game's time. That passes as
  // fast as it can, and the servers answer within a frame of it.
  bool PlayUntil(const std::function<bool()>& condition);
  void Play(double seconds);

  // A panel's widget as "LoginPanel/Window/Login", or one of the update screen as "CC/NetError/OK". Null
  // unless it is shown.
  static SceneObject* Widget(const std::string& path);
  bool Await(const std::string& path);        // until it is shown
  void TapWhenFree(const std::string& path);  // once nothing covers it
  static std::string TextAt(const std::string& path);

  // From the start, by taps: as a guest, on the first server, into the scene.
  bool EnterGame(int role = 1);

  void WebFault(nlohmann::json fault);  // as tools/world/web.py has them
  void WebMend();
  nlohmann::json WebRequests(const std::string& partOfPath);  // since the last call

  PlayServer mServer{"Kaito"};
  std::string mRoots = mServer.web + "/";
  Ref<SimulatedPhone> mPhone;
};

}  // namespace game
