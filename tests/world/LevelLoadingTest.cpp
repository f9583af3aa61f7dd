#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

using namespace game;

using LevelLoadingTest = GameTest;

TEST_F(LevelLoadingTest, TheLoginEndsInAReadySceneWithOneReady) {
  Play(5);
  EXPECT_NE(mServer.Take("ready"), nullptr);
  EXPECT_EQ(mServer.Take("ready"), nullptr);
  EXPECT_EQ(mExceptions, std::vector<std::string>());
  EXPECT_EQ(Errors(), std::vector<std::string>());
  EXPECT_TRUE(GameSceneManager::Instance->mainLight);
  ExpectMirrorOf(mServer);
}
