/*
 * Checks that a script's handler gets a message's values in place of the event's listener, that an
 * error it throws is logged, and that a custom handler can take the custom messages.
 */
#include "session/hubs/HubTest.h"

namespace game {
namespace {

using MessageHandlersTest = HubTest;

TEST_F(MessageHandlersTest, OfScriptsTakeTheEventsPlace) {
  mReceiver->RegisterCallBack(SocketEvent::E_ON_QUEUE, [this](VarList&) { heard.push_back("event"); });
  Lua(R"(
    handler = {
      OnQueue = function(self, queue, position, before) self.called = queue .. position .. before end,
      OnCustom = function() error("no customs") end}
    custom = {Process = function(self, args) self.got = args:GetCount() return true end}
    NetManager.Instance.GameRecv:SetGameMsgHander(handler))");
  EXPECT_EQ(Hear(ServerMessage(139).I32(1).I32(2).I32(3)), "");
  Lua("assert(handler.called == '123')");
  Hear(ServerMessage(124).I16(0));
  EXPECT_TRUE(Logged("no customs"));

  Lua("NetManager.Instance.GameRecv:SetCustomHandler(custom)");
  // One byte value is sent; the script counts 2 because the list starts with the number of values.
  Hear(ServerMessage(124).I16(1).U8(2).U8(1));
  Lua("assert(custom.got == 2)");
}

}  // namespace
}  // namespace game
