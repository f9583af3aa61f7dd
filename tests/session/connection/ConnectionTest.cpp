/*
 * Checks that a session plays on after its connection was lost or changed: the mirror matches, the
 * listener still hears, and a long wait stays quiet.
 */
#include "session/connection/ConnectionTest.h"

#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "session/hubs/CustomSystem.h"

namespace game {

ConnectionTest::ConnectionTest() {
  CustomSystem::RegistCustomCallback(kNews, [this](VarList&) { ++mHeard; });
}

void ConnectionTest::ExpectPlaying(PlayServer& server) {
  ExpectMirrorOf(server);
  mHeard = 0;
  server.Do({{"do", "custom"}, {"id", kNews}, {"arguments", nlohmann::json::array()}});
  // Drops earlier events, so only those of the wait count.
  Events();
  Play(2 * GlobalData::ReConnectInterval);
  EXPECT_EQ(Events(), "");
  // Zero would be a lost listener, two a doubled one.
  EXPECT_EQ(mHeard, 1);
  EXPECT_FALSE(TimerManager::Instance->HasTimer("OnReconnectTimer"));
}

}  // namespace game
