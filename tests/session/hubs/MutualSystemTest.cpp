/*
 * Lets the first of two speech listeners throw: the error is logged and the second still hears the
 * text.
 */
#include "session/hubs/MutualSystem.h"

#include "session/hubs/HubTest.h"

namespace game {
namespace {

using MutualSystemTest = HubTest;

TEST_F(MutualSystemTest, WhoFailsKeepsNobodyFromHearing) {
  MutualSystem::RegistSpeechCallback([](VarList&) { throw Error("broken"); });
  MutualSystem::RegistSpeechCallback([this](VarList& args) { heard.push_back(args.GetString(1)); });
  EXPECT_EQ(Hear(ServerMessage(120).Object(1, 2).Text0("hello")), "hello");
  EXPECT_TRUE(Logged("broken"));
  // The second listener holds this test's address and mustn't outlive it.
  MutualSystem::Clear();
}

}  // namespace
}  // namespace game
