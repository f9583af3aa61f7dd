/*
 * Feeds custom messages (124) to the client and checks what they set off: Lua handlers, callbacks
 * registered for an id, events, and replies to the server. Custom writes the head of a message and
 * Hear passes it through the receiver, while listeners note what reaches them in heard. Replies
 * end in the fixture's Recorder, which GameCommand holds as its sender for the length of a test.
 */
#include "session/hubs/CustomSystem.h"

#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "audio/WwiseAudioManager.h"
#include "platform/login/LoginManager.h"
#include "platform/login/LoginSceneManager.h"
#include "render/quality/SettingInfo.h"
#include "session/commands/GameCommand.h"
#include "session/hubs/HubTest.h"
#include "ui/panels/GUIManager.h"
#include "world/loading/LoadingManager.h"

namespace game {
namespace {

// A custom message with its id; arguments follow, each behind its type.
ServerMessage Custom(int id, int arguments) {
  // The id counts as a value too, hence the + 1. A type byte precedes each value: here 3 for 16
  // bits, further on 4 for 32 bits, 5 for 64, 8 for text and 10 for an object.
  return ServerMessage(124).I16(arguments + 1).U8(3).I16(id);
}

class Listener : public Object {
 public:
  explicit Listener(std::vector<std::string>& heard) : mHeard(heard) {}
  // Index 1 holds the id, so the first argument is at 2.
  void First(VarList& values) { mHeard.push_back(fmt::format("first {}", values.GetInt(2))); }
  void Second(VarList& values) { mHeard.push_back(fmt::format("second {}", values.GetInt(2))); }
  void Fail(VarList&) { throw Error("broken"); }

 private:
  std::vector<std::string>& mHeard;
};

class CustomSystemTest : public HubTest {
 protected:
  CustomSystemTest() { GameCommand::SetSender(&mSender); }
  // The sender is static and mSender dies with the fixture, so the pointer has to go first.
  ~CustomSystemTest() override { GameCommand::SetSender(nullptr); }

  CallBack To(void (Listener::*operation)(VarList&)) { return {mListener.Get(), operation}; }

  struct Recorder : GameSender {
    bool Deliver(std::span<const uint8_t> message) override {
      // A span owns nothing, so the bytes are copied to be compared after the call.
      sent.assign(message.begin(), message.end());
      ++count;
      return true;
    }
    std::vector<uint8_t> sent;
    int count = 0;
  } mSender;
  Own<Listener> mListener = Make<Listener>(heard);
};

TEST_F(CustomSystemTest, APushedScriptTakesThePlaceOfItsFormerVersion) {
  // The script is loaded with weight 1, then with 20. Only the second may still listen: Greet adds
  // 20, not 21, and Leave counts once, although its listener was added by a function outside the
  // script. Running is 1 because the first version was released.
  Lua(R"(
    local source = [[
      ClientEventManager.Instance:AddEventListener('Greet', function() greeted = greeted + %d end)
      when_leaving()
      return { messages = { [9100] = function() greeted = greeted + %d end },
               start = function() running = running + 1 end, release = function() running = running - 1 end }
    ]]
    greeted, left, running = 0, 0, 0
    function when_leaving()  -- another module's
      ClientEventManager.Instance:AddEventListener('Leave', function() left = left + 1 end)
    end
    start_manager()
    for _, weight in ipairs { 1, 20 } do
      replaceLuaFile('Lua/social/GreetingFeature', source:format(weight, 100 * weight))
    end
    ClientEventManager.Instance:DispatchEvent('Greet')
    ClientEventManager.Instance:DispatchEvent('Leave')
    assert(greeted == 20 and left == 1 and running == 1))");
  // The second version's handler adds 100 * 20 to the 20 from before; the first one's would add
  // another 100.
  Hear(Custom(9100, 0));
  Lua("assert(greeted == 2020)");
}

TEST_F(CustomSystemTest, CallsTheHandlersOfTheId) {
  ServerMessage message = Custom(9000, 1).U8(4).I32(5);
  // First is registered twice but heard once, and the order is that of registration.
  for (auto operation : {&Listener::First, &Listener::Second, &Listener::First})
    CustomSystem::RegistCustomCallback(9000, To(operation));
  EXPECT_EQ(Hear(message), "first 5\nsecond 5");
  EXPECT_EQ(Hear(ServerMessage(124).I16(2).U8(4).I32(9000).U8(4).I32(5)), "");  // the id as another type

  // Registered anew, First moves behind Second and the failing handler.
  CustomSystem::UnRegistCustomCallback(9000, To(&Listener::First));
  CustomSystem::RegistCustomCallback(9000, To(&Listener::Fail));
  CustomSystem::RegistCustomCallback(9000, To(&Listener::First));
  EXPECT_EQ(Hear(message), "second 5\nfirst 5") << "who fails keeps nobody from hearing";
  EXPECT_TRUE(Logged("broken"));

  // Hooking up once more doesn't make messages arrive twice; true takes the hook away, and then
  // the registered listeners hear nothing.
  CustomSystem::RegistCallback(*mReceiver, false);
  EXPECT_EQ(Hear(message), "second 5\nfirst 5");
  CustomSystem::RegistCallback(*mReceiver, true);
  EXPECT_EQ(Hear(message), "");
}

TEST_F(CustomSystemTest, ReportsTheDeviceWhenItIsAsked) {
  Hear(Custom(503, 1).U8(4).I32(0));
  EXPECT_TRUE(mSender.sent.empty());
  Hear(Custom(503, 1).U8(4).I32(1));
  // Four values are expected: the id 568, a 1, the device's id and the platform's name.
  ServerMessage report = ServerMessage(7).I16(4).U8(3).I16(568).U8(4).I32(1);
  report.U8(8).Text(GlobalData::DeviceUID()).U8(8).Text("Android");
  EXPECT_TRUE(std::ranges::equal(mSender.sent, std::span<const uint8_t>(report)));
}

TEST_F(CustomSystemTest, AnswersOnlyWhenTheServerWantsToShowTooManyPlayers) {
  PlayerPrefsManager& prefs = *PlayerPrefsManager::Instance;
  int most = prefs.GetSettingConf() ? prefs.GetSettingConf()->ScreenPlayer : 0;
  // The order matters as the count adds up: the limit itself gets no answer, and 5 more gets the
  // first. The player's own setting stays the same in both cases.
  for (int proposed : {most, most + 5}) {
    Hear(Custom(724, 1).U8(4).I32(proposed));
    EXPECT_EQ(mSender.count, proposed > most);
    EXPECT_EQ(prefs.ScreenPlayer(), most);
  }
}

TEST_F(CustomSystemTest, RoutesUntilTheSessionEnds) {
  // The event carries the message's arguments as one list, without the id.
  ClientEventManager::Instance->AddEventListener("Role_Muti_Skill", [this](const Value& skill) {
    heard.push_back(fmt::format("{} {} {}", skill.AsList()[0].ToText(), skill.AsList()[1].ToText(),
                                skill.AsList()[2].As<ObjID>().ToString()));
  });
  ServerMessage skill = Custom(704, 3).U8(5).I64(7).U8(5).I64(8).U8(10).Object(1, 2);
  EXPECT_EQ(Hear(skill), "7 8 1-2");
  ServerCustomMsgManager::Instance->Uninit();
  EXPECT_EQ(Hear(skill), "");
}

TEST_F(CustomSystemTest, ReturnsToTheChoiceOfRoles) {
  // HubTest adds none of these five managers.
  launch.Add<GUIManager>();
  launch.Add<LoadingManager>();
  launch.Add<LoginManager>();
  launch.Add<TimerManager>();
  launch.Add<WwiseAudioManager>();
  // This and BClear start as the opposite of what is expected below, so the message must have
  // changed them.
  LoginSceneManager::openRoleLogin = true;
  session.SetBClear(false);
  Hear(Custom(522, 0));
  EXPECT_TRUE(session.BClear());
  EXPECT_TRUE(session.ReconnectFaild());
  EXPECT_TRUE(session.mIsBreakNet);
  EXPECT_FALSE(LoginSceneManager::openRoleLogin);
}

}  // namespace
}  // namespace game
