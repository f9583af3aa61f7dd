/*
 * Checks that the play server reports what it can't do: a custom message nobody answers, and a
 * feature that fails, named with its cause and place.
 */
#include <gmock/gmock.h>

#include "session/SessionTest.h"
#include "session/commands/GameCommand.h"

namespace game {
namespace {

using PlayServerTest = SessionTest;

TEST_F(PlayServerTest, ItSaysWhatItCantAnswerAndWhereAFeatureFails) {
  ASSERT_TRUE(EnterGame());
  for (int i = 0; i < 2; ++i) GameCommand::SendCustom(911, 1, "fish");
  EXPECT_EQ(mServer.Await("unanswered")["text"], "nobody answers the custom message 911 (1, fish)");
  mServer.Do({{"do", "take quest"}, {"id", 9999}});
  EXPECT_THAT(mServer.Await("fault")["text"].get<std::string>(),
              testing::AllOf(testing::HasSubstr("KeyError(9999)"), testing::HasSubstr("features/quests.py:"),
                             testing::HasSubstr("quest = table(")));
  // Two sends, one report: the awaited one was the last.
  EXPECT_EQ(mServer.Take("unanswered"), nullptr);
}

}  // namespace
}  // namespace game
