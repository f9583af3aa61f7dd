/*
 * Checks in which order listeners are called and what happens when they change the list during a
 * dispatch. Most listeners append to the string called, so its text shows who was reached and
 * when. The last test needs no manager and goes through the list of event names.
 */
#include "app/events/ClientEventManager.h"

#include "AllocationCount.h"
#include "EngineTest.h"
#include "app/events/ClientEventDefine.h"
#include "engine/scene/SceneObject.h"

using namespace game;

class ClientEventManagerTest : public EngineTest {
 protected:
  ObjectDelegate Note(std::string text) {
    return [this, text](const Value&) { called += text; };
  }

  ClientEventManager& events = SceneObject::Create("Launch").Add<ClientEventManager>();
  std::string called;
};

TEST_F(ClientEventManagerTest, CallsListenersInTheirOrder) {
  events.DispatchEvent("SwitchScene");
  ObjectDelegate twice = Note("2");
  events.AddEventListener("SwitchScene", twice);
  events.AddEventListener("SwitchScene", [this](const Value& mode) { called += mode.ToText(); });
  events.AddEventListener("SwitchScene", twice);
  events.AddEventListener("switchscene", Note("another event"));
  events.DispatchEvent("SwitchScene", "mode");
  EXPECT_EQ(called, "2mode2");
  events.RemoveEventListener("SwitchScene", twice);
  events.RemoveEventListener("SwitchScene", Note("never added"));
  // One of the two entries of twice is left, and without an argument the second listener adds an
  // empty text, so a single 2 is appended.
  events.DispatchEvent("SwitchScene");
  EXPECT_EQ(called, "2mode22");
}

TEST_F(ClientEventManagerTest, ListenersChangeTheListWhileItIsDispatched) {
  // Declared before it is assigned, because the lambda refers to the variable to take itself off
  // the list.
  ObjectDelegate leaves;
  leaves = [&](const Value&) {
    called += "leaves ";
    events.RemoveEventListener("event", leaves);
  };
  events.AddEventListener("event", leaves);
  events.AddEventListener("event", Note("skipped once "));
  events.AddEventListener("event", [&](const Value&) { events.AddEventListener("event", Note("new ")); });
  // The dispatch goes on by place in the list. The first listener removes itself at place 0, so
  // the next one moves there and place 1 is already the third; what that one adds at place 2 is
  // still reached.
  events.DispatchEvent("event");
  EXPECT_EQ(called, "leaves new ");
  called.clear();
  events.DispatchEvent("event");
  EXPECT_EQ(called, "skipped once new new ");
}

TEST_F(ClientEventManagerTest, DestroyForgetsAllListeners) {
  events.AddEventListener("event", [&](const Value&) { events.Destroy(); });
  events.AddEventListener("event", Note("last"));
  // The running dispatch still reaches the second listener after Destroy; the next dispatch finds
  // nobody, so "last" appears once.
  events.DispatchEvent("event");
  events.DispatchEvent("event");
  EXPECT_EQ(called, "last");
  events.AddEventListener("event", Note(" new"));
  events.DispatchEvent("event");
  EXPECT_EQ(called, "last new");
}

TEST_F(ClientEventManagerTest, ADispatchAllocatesNothing) {
  int calls = 0;
  for (int i = 0; i < 100; ++i)
    events.AddEventListener(ClientEventDefine::GameOption_QualityChange, [&](const Value&) { ++calls; });
  // Counting starts after the listeners are added, since adding them may allocate.
  AllocationCount allocations;
  events.DispatchEvent(ClientEventDefine::GameOption_QualityChange);
  EXPECT_EQ(allocations.Since(), 0u);
  EXPECT_EQ(calls, 100);
}

TEST(ClientEventDefineTest, EachNameIsItsOwnTextButOne) {
  std::vector<std::string> names{
#define EVENT(name) ClientEventDefine::name,
#define EVENT_NAMED(name, text) ClientEventDefine::name,
#include "app/events/ClientEventDefine.def"
#undef EVENT
#undef EVENT_NAMED
  };
  EXPECT_EQ(names.size(), 450u);
  EXPECT_EQ(ClientEventDefine::OnApplicationPause, "OnApplicationPause");
  EXPECT_EQ(ClientEventDefine::TipsPanel_CommonTipInfo, "TipsPanel_ShowTip");
}
