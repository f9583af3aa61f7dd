/*
 * Covers the channel through which a developer's tool pushes scripts into the running game.
 * BaseAsyncSocket cuts the byte stream into texts by their length prefix; HotfixManager wants the
 * token as the first text and then takes script pushes, which end up in the Lua state. The fixture
 * plays the tool on a loopback port, while the manager connects to it as the client.
 */
#include "app/scripting/HotfixManager.h"

#include <asio/io_context.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/write.hpp>

#include "EngineTest.h"
#include "app/scripting/BaseAsyncSocket.h"
#include "app/scripting/LuaManager.h"
#include "engine/scene/SceneObject.h"
#include "ui/panels/GUIManager.h"

using namespace game;

namespace {

// Puts the length in front as four bytes, lowest first: 70000 is 0x11170 and becomes 70 11 01 00.
std::string Framed(const std::string& text) {
  std::string frame;
  for (int i = 0; i < 4; ++i) frame += char(text.size() >> 8 * i);
  return frame + text;
}

std::span<const uint8_t> Bytes(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

TEST(BaseAsyncSocket, PutsTextsTogetherHoweverTheyArrive) {
  std::string stream = Framed("one") + Framed("") + Framed(std::string(70000, 'x')) + Framed("last");
  // Steps of 1 and 3 split even the length prefix, 5000 splits the long text, and 100000 delivers
  // everything at once.
  for (size_t step : {1u, 3u, 5000u, 100000u}) {
    BaseAsyncSocket socket;
    for (size_t at = 0; at < stream.size(); at += step)
      socket.ReceiveCallback(Bytes(std::string_view(stream).substr(at, step)));
    EXPECT_EQ(socket.PopResponse(), "one");
    // An empty text is still an answer; nullopt means that nothing is waiting.
    EXPECT_EQ(socket.PopResponse(), "");
    EXPECT_EQ(socket.PopResponse()->size(), 70000u);
    EXPECT_EQ(socket.PopResponse(), "last");
    EXPECT_EQ(socket.PopResponse(), std::nullopt);
  }
}

TEST(BaseAsyncSocket, RefusesImpossibleLengths) {
  // The second length is 0x00040001, one byte more than 256 KiB. Its size is passed explicitly
  // because the literal contains zero bytes, at which the string would otherwise end.
  for (std::string length : {std::string("\xff\xff\xff\xff"), std::string("\x01\x00\x04\x00", 4)})
    EXPECT_THROW(BaseAsyncSocket().ReceiveCallback(Bytes(length)), engine::Error);
}

// A developer's tool on this machine, and the client's side of the channel.
class HotfixManagerTest : public EngineTest {
 protected:
  HotfixManagerTest() {
    SceneObject& launch = SceneObject::Create("Launch");
    launch.Add<GUIManager>();
    launch.Add<LuaManager>();
    LuaManager::Instance->ExcuteLua("function replaceLuaFile(name, text) got = name .. '=' .. text end");
    manager->HotfixToken = "Secret";
  }

  void Push(const std::string& stream) {
    manager->StartConnectSocketServer("127.0.0.1", acceptor.local_endpoint().port());
    asio::ip::tcp::socket tool = acceptor.accept();
    asio::write(tool, asio::buffer(stream));
    tool.shutdown(tool.shutdown_send);
    // The client closes its side once it has read everything.
    char byte;
    std::error_code ended;
    // Blocks until the client has closed, so that all texts have arrived before Update handles
    // them. The end of the stream lands in the error code instead of being thrown.
    tool.read_some(asio::buffer(&byte, 1), ended);
    manager->Update();
  }
  std::string Got() { return LuaManager::Instance->GetGlobalLuaValue<std::string>("got"); }

  asio::io_context context;
  asio::ip::tcp::acceptor acceptor{context, {asio::ip::address_v4::loopback(), 0}};
  Own<HotfixManager> manager = Make<HotfixManager>();
};

TEST_F(HotfixManagerTest, TakesScriptsFromAToolThatKnowsTheToken) {
  Push(Framed("Secret") + Framed("hello") +
       Framed("#LuaPush#luaName=Lua/Game/Shop#luaSrc=x = '#luaSrc='\ny = 1"));
  // The push is cut at the last #luaSrc=, so the earlier one stays in the name; the = between the
  // quotes comes from replaceLuaFile.
  EXPECT_EQ(Got(), "Lua/Game/Shop#luaSrc=x = '='\ny = 1");
  LuaManager::Instance->AddLuaFunction("ShopCtrl", LuaManager::Instance->Lua()->Compile("return 1", "old"));
  // ShopCtrl is already kept as a compiled function, so the push replaces that function under the
  // last part of its path.
  HotfixManager::OnReceiveSocketData("#LuaPush#luaName=Lua/ShopCtrl#luaSrc=return 2");
  EXPECT_EQ(LuaManager::Instance->GetLuaFunction("ShopCtrl")->operator()<int>(), 2);
}

TEST_F(HotfixManagerTest, IgnoresEverybodyElse) {
  // The first text decides, and case counts: the right token afterwards no longer helps, and the
  // push is dropped.
  Push(Framed("secret") + Framed("Secret") + Framed("#LuaPush#luaName=a#luaSrc=b"));
  manager->Update();
  EXPECT_EQ(Got(), "");
  EXPECT_FALSE(manager->GetSocketClient()->PopResponse());
  HotfixManager::OnReceiveSocketData("#LuaPush#luaName=a");
  HotfixManager::OnReceiveSocketData("#LuaPush#luaName=#luaSrc=");
  EXPECT_EQ(Got(), "");
}

}  // namespace
