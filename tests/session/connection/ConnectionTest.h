#pragma once

#include "session/SessionTest.h"

namespace game {

// A session whose connection is lost or changed, and that must go on as if nothing had happened.
class ConnectionTest : public SessionTest {
 protected:
  ConnectionTest();

  // The mirror is that of the server, the listeners are there, and no cycle goes on.
  void ExpectPlaying(PlayServer& server);

 private:
  static constexpr int kNews = 77;  // a custom message

  int mHeard = 0;
};

}  // namespace game
