/*
 * Checks that subscriptions of four kinds stop with Clear or with the end of their owner, without
 * touching those of another owner. One helper, listen, hooks up one of each kind; the other, tell,
 * sets off the four sources and returns what was heard. The last test checks that a failing step
 * at the end doesn't hold up the others.
 */
#include "EngineTest.h"
#include "app/events/ClientEventManager.h"
#include "app/events/Subscriptions.h"
#include "engine/scene/SceneObject.h"
#include "net/values/VarList.h"
#include "session/hubs/CustomSystem.h"
#include "session/role/BindPropManager.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

namespace {

class SubscriptionsTest : public EngineTest {};

TEST_F(SubscriptionsTest, EndWithClearAndWithTheirOwnerAndLeaveThoseOfOthers) {
  SceneObject& button = SceneObject::Create("Button");
  // The manager is reached through Instance, so it can sit on the button as well.
  button.Add<ClientEventManager>();
  const ObjID npc(3, 1);
  constexpr int kMessage = 109;
  std::string heard;
  auto listen = [&](Subscriptions& subscriptions) {
    subscriptions.Event("Rain", [&](const Value&) { heard += "event "; });
    subscriptions.Message(kMessage, [&](VarList&) { heard += "message "; });
    subscriptions.Property(npc, "HP", [&](GameSceneObj*) { heard += "property "; });
    subscriptions.Click(button, [&](SceneObject*) { heard += "click "; });
  };
  auto tell = [&] {
    ClientEventManager::Instance->DispatchEvent("Rain");
    VarList message;
    message.AddInt(1);
    message.AddWord(kMessage);
    CustomSystem::on_custom(message);
    BindPropManager::CallBackProp(npc, "HP", nullptr);
    UGUIEventListener::Get(button).onClick(&button);
    return std::exchange(heard, "");
  };

  {
    Subscriptions first, second;
    listen(first);
    listen(second);
    // The button calls one click listener, so that of second has replaced that of first; clearing
    // first must then leave it in place.
    EXPECT_EQ(tell(), "event event message message property property click ");
    first.Clear();
    EXPECT_EQ(tell(), "event message property click ");
  }
  EXPECT_EQ(tell(), "");
}

TEST_F(SubscriptionsTest, WhatFailsAsTheyEndKeepsNoOther) {
  bool undone = false;
  {
    Subscriptions subscriptions;
    // An exception that left the destructor would end the program, so it has to be stopped inside.
    subscriptions.OnClear([] { throw Error("a script's patch failed"); });
    subscriptions.OnClear([&] { undone = true; });
  }
  EXPECT_TRUE(undone);
}

}  // namespace

}  // namespace game
