#pragma once

#include "session/SessionTest.h"

// The whole client stands in a ready game scene on the play server: the Training Ground (1001) is loaded and
// set up, the server has shown all that is there, and the loading screen is gone. The role is at 10, 0, 10.
class GameTest : public game::SessionTest {
 protected:
  void SetUp() override;

  // The server takes the role to a scene; false unless that comes to be as ready. `more` is added to the
  // server's command: a "position", or "properties" such as the scene's "SceneType".
  bool GoToScene(int id, const nlohmann::json& more = nlohmann::json::object());
  // Has the server do something, and plays until the client has got the answer.
  void Order(const nlohmann::json& command);
  // The arguments of the custom messages of this id that the client has sent since the last call.
  std::vector<nlohmann::json> Sent(int id);

 private:
  bool AwaitReadyScene();

  std::vector<nlohmann::json> mSent;
  bool mSceneShown = false;
};
