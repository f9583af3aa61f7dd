/*
 * Follows the scene's messages into the mirror: entering a scene, objects that come, change, move
 * and go, and the views with their items. Each test compares the events with what the objects hold
 * afterwards. Coordinates and speeds are sent as hundredths, so 100 is read as 1, while
 * orientations are sent as floats here. Lists of objects raise events for their entries, and as a
 * rule one more with the count at the end.
 */
#include "AllocationCount.h"
#include "net/receiving/ReceiverTest.h"
#include "net/receiving/RecvPacket.h"

namespace game {
namespace {

class SceneMessagesTest : public ReceiverTest {
 protected:
  SceneMessagesTest() {
    ReceiveTables();
    EnterScene();
  }
  // The tests give their scene objects serial 1, so the first half of the identity is enough.
  GameSceneObj* Object(uint32_t ident) { return mClient->GetSceneObj({ident, 1}); }
};

TEST_F(SceneMessagesTest, PropertiesAreHeldByTheirTypes) {
  // Each property is its index in the table and then a value whose width follows from the type
  // there. Index 7, "Wide", is left out because no message can carry its type. Every property has
  // its own event, and the last one gives the count.
  EXPECT_EQ(Receive(ServerMessage(109)
                        .U8(0)
                        .Object(1, 1)
                        .I16(8)
                        .I16(0)
                        .U8(255)
                        .I16(1)
                        .I16(-2)
                        .I16(2)
                        .I32(-3)
                        .I16(3)
                        .I64(-4)
                        .I16(4)
                        .F32(0.5f)
                        .I16(5)
                        .F64(0.25)
                        .I16(6)
                        .Text("Ann")
                        .I16(8)
                        .Object(7, 3)),
            "31: 1-1 \"Byte\"\n31: 1-1 \"Word\"\n31: 1-1 \"Level\"\n31: 1-1 \"Exp\"\n31: 1-1 \"Speed\"\n"
            "31: 1-1 \"Score\"\n31: 1-1 \"Name\"\n31: 1-1 \"Master\"\n30: 1-1 8");
  std::string held;
  // Level comes first because it was set when the scene was entered, and keeps its place. The
  // others follow in the order in which they came.
  for (const auto& [name, property] : Object(1)->mPropSet)
    held += name + " " + Shown(property.propValue) + " ";
  EXPECT_EQ(held, "Level -3 Byte 255 Word -2 Exp -4l Speed 0.5f Score 0.25d Name \"Ann\" Master 7-3 ");
}

TEST_F(SceneMessagesTest, AnUpdateAllocatesNothingOnceWarm) {
  // Long enough that common string implementations can't hold it inside the object, so a copy of
  // the name or the value would show up as an allocation.
  std::string longText(100, 'x');
  Receive(ServerMessage(102).I16(2).Text0(longText).U8(3).Text0("Name").U8(7));
  ServerMessage update = ServerMessage(109).U8(0).Object(1, 1).I16(2).I16(0).I32(1).I16(1).Text(longText);
  size_t heard = 0;
  // The fixture's listeners format and store text, which allocates, so they have to be replaced
  // before counting.
  for (SocketEvent event : {SocketEvent::E_ON_OBJECT_PROPERTY, SocketEvent::E_ON_OBJECT_PROPERTY_CHANGE})
    mReceiver->RegisterCallBack(event, [&](VarList& values) { heard += values.GetCount(); });
  // Lets the buffers and the property's text grow to their size before the count starts.
  for (int i = 0; i < 100; ++i) mReceiver->ProcessMsg(update);
  AllocationCount allocations;
  for (int i = 0; i < 1000; ++i) mReceiver->ProcessMsg(update);
  EXPECT_EQ(allocations.Since(), 0u);
  // A message has two property events and one closing event of two values each: 3 x 2 = 6, over
  // 100 + 1000 messages.
  EXPECT_EQ(heard, 1100u * 6);
}

TEST_F(SceneMessagesTest, AnUnreadablePropertyEndsTheList) {
  // One past the table, and a type that no message carries.
  for (int index : {9, 7, -1}) {
    EXPECT_EQ(
        Receive(
            ServerMessage(109).U8(0).Object(1, 1).I16(3).I16(0).U8(index).I16(index).I32(1).I16(2).I32(99)),
        "31: 1-1 \"Byte\"\n30: 1-1 3");
    // The 99 comes after the unreadable entry, whose length isn't known, so it isn't read and
    // Level stays as it was on entry.
    EXPECT_EQ(Object(1)->QueryPropInt("Level"), 10);
    EXPECT_TRUE(Logged("property error"));
  }
}

TEST_F(SceneMessagesTest, ObjectsComeWithTheirPlaceAndGo) {
  EXPECT_EQ(Receive(ServerMessage(106)
                        .Object(5, 1)
                        .I32(0)
                        .Position(100, -50, 10000, 1.5f)
                        .Destination(200, 0, 0, 2.5f, 300, 10000, 1, 6400)
                        .I16(1)
                        .I16(2)
                        .I32(3)),
            "25: 5-1 1");
  // -50 hundredths. The mode further down is a plain number and isn't scaled.
  EXPECT_EQ(Object(5)->GetPosiY(), -0.5f);
  EXPECT_EQ(Object(5)->GetPosiZ(), 100);
  EXPECT_EQ(Object(5)->GetDestX(), 2);
  EXPECT_EQ(Object(5)->GetMoveSpeed(), 3);
  EXPECT_EQ(Object(5)->GetMode(), 6400);

  // One that is there already stays as it is, and is announced all the same.
  EXPECT_EQ(Receive(ServerMessage(106)
                        .Object(5, 1)
                        .I32(0)
                        .Position(0, 0, 0, 0)
                        .Destination(0, 0, 0, 0, 0, 0, 0, 0)
                        .I16(1)
                        .I16(2)
                        .I32(4)),
            "25: 5-1 1");
  EXPECT_EQ(Object(5)->QueryPropInt("Level"), 3);

  // Notes whether the object can still be found while the listener runs. For message 107 it is
  // already gone, for the list in 132 it is still there.
  auto isThere = [&](VarList& values) {
    mEvents.push_back(Object(values.GetObject(0).m_nIdent) ? "there" : "gone");
  };
  mReceiver->RegisterCallBack(SocketEvent::E_ON_BEFORE_REMOVE_OBJECT, isThere);
  EXPECT_EQ(Receive(ServerMessage(107).Object(5, 1)), "gone\n26: 5-1");
  // Removing an object that isn't there is announced like the first time.
  EXPECT_EQ(Receive(ServerMessage(107).Object(5, 1)), "gone\n26: 5-1");
  // In a list, the absent 5-1 has no events of its own but still counts towards the 2.
  EXPECT_EQ(Receive(ServerMessage(132).I16(2).Object(5, 1).Object(1, 1)), "there\n26: 1-1\n38: 2");
  // Leaving is announced, but the mirror keeps the scene until another one is entered.
  EXPECT_EQ(Receive(ServerMessage(105)), "17: ");
  EXPECT_TRUE(mClient->GetCurrentScene());
}

// Appends an object at the origin with one integer property whose value is its ident. It returns
// the same message, so calls can be nested, the innermost being written first.
ServerMessage& AddObject(ServerMessage& message, int ident, int property) {
  return message.Object(ident, 1)
      .I32(0)
      .Position(0, 0, 0, 0)
      .Destination(0, 0, 0, 0, 0, 0, 0, 0)
      .I16(1)
      .I16(property)
      .I32(ident);
}

TEST_F(SceneMessagesTest, ManyObjectsAtOnce) {
  ServerMessage added = ServerMessage(131).I16(2);
  EXPECT_EQ(Receive(AddObject(AddObject(added, 5, 2), 6, 2)), "25: 5-1 1\n25: 6-1 1\n37: 2");
  // 7-1 isn't in the scene: it has no event, and the closing event 28 that ends the last message
  // of this test doesn't come either.
  EXPECT_EQ(
      Receive(
          ServerMessage(130).I16(3).Object(5, 1).I16(1).I16(2).I32(50).Object(6, 1).I16(0).Object(7, 1).I16(
              0)),
      "31: 5-1 \"Level\"\n30: 5-1 1\n30: 6-1 0");
  EXPECT_EQ(Object(5)->QueryPropInt("Level"), 50);

  // A property that can't be read doesn't end the message.
  ServerMessage broken = ServerMessage(131).I16(2);
  // Index 40 is past the table, so 9-1 goes without its property, but it is added and counted.
  EXPECT_EQ(Receive(AddObject(AddObject(broken, 8, 2), 9, 40)), "25: 8-1 1\n25: 9-1 1\n37: 2");
  EXPECT_EQ(Receive(ServerMessage(130).I16(1).Object(5, 1).I16(1).I16(40)), "30: 5-1 1\n28: 1");
}

TEST_F(SceneMessagesTest, EnteringASceneReplacesTheOneBefore) {
  EXPECT_EQ(Receive(ServerMessage(104).Object(2, 1).I32(0).I16(1).I16(6).Text("Harbour")), "16: 2-1 1");
  EXPECT_EQ(mClient->GetCurrentScene()->QueryPropString("Name"), "Harbour");
  // The object of the scene before is gone with it.
  EXPECT_EQ(mClient->GetCurrentScene()->GetSceneObjCount(), 0);
  // The scene's own properties are announced with the null identity.
  EXPECT_EQ(Receive(ServerMessage(108).I16(1).I16(2).I32(5)), "31: 0-0 \"Level\"\n19: 1");

  // The second property has index 9, one past the table. No event comes, but the player's identity
  // and the Level read before it are already in place.
  EXPECT_EQ(Receive(ServerMessage(104).Object(3, 1).I32(0).I16(2).I16(2).I32(7).I16(9)), "");
  EXPECT_EQ(mClient->GetPlayerIdent(), ObjID(3, 1));
  EXPECT_EQ(mClient->GetCurrentScene()->QueryPropInt("Level"), 7);
}

TEST_F(SceneMessagesTest, MovementGoesToTheObject) {
  GameSceneObj& object = *Object(1);
  // Only a destination is set here; the object stays at its position.
  EXPECT_EQ(Receive(ServerMessage(126).Object(1, 1).Destination(10000, 0, -100, 1, 300, 0, 0, 7)), "58: 1-1");
  EXPECT_EQ(object.GetDestX(), 100);
  EXPECT_EQ(object.GetDestZ(), -1);
  EXPECT_EQ(object.GetPosiX(), 0);
  // A new position also moves the destination there and stops the object, but leaves its mode as
  // it was.
  EXPECT_EQ(Receive(ServerMessage(125).Object(1, 1).Position(500, 0, 0, 2)), "62: 1-1");
  EXPECT_EQ(object.GetPosiX(), 5);
  EXPECT_EQ(object.GetDestX(), 5);
  EXPECT_EQ(object.GetMoveSpeed(), 0);
  EXPECT_EQ(object.GetMode(), 7);
  // 9-1 isn't in the scene. Its fields must still be read past, or those of 1-1 would be taken
  // from the wrong place. The count includes it.
  EXPECT_EQ(Receive(ServerMessage(127)
                        .I16(2)
                        .Object(9, 1)
                        .Destination(0, 0, 0, 0, 0, 0, 0, 0)
                        .Object(1, 1)
                        .Destination(100, 0, 0, 0, 0, 0, 0, 0)),
            "58: 1-1\n60: 2");

  EXPECT_EQ(Receive(ServerMessage(141).Object(1, 1).Object(4, 2).Position(100, 200, 0, 0.5f)),
            "65: 1-1 4-2 1f 2f 0f 0.5f");
  EXPECT_EQ(Receive(ServerMessage(142).Object(1, 1)), "66: 1-1");
  // Unlinking clears the identity but not the linked position.
  EXPECT_TRUE(object.GetLinkIdent().IsNull());
  EXPECT_EQ(object.GetLinkY(), 2);

  // Over grid cells: the cell above the orientation's 10 bits.
  const ServerMessage overCells = ServerMessage(0).Object(1, 1).I32(-924).U8(255).I32(1);
  // Called directly with the message's full length: the id, the identity, the cell, the speed and
  // a last integer.
  RecvPacket::recvServerMovingGrid(GlobalServerMsg(0), overCells, 1 + 8 + 4 + 1 + 4);
  EXPECT_EQ(object.m_nDestIndex, -1);
  EXPECT_EQ(object.GetDestOrient(), 1);
  EXPECT_EQ(object.GetMoveSpeed(), 25.5f);
}

TEST_F(SceneMessagesTest, ViewsHoldItems) {
  EXPECT_EQ(Receive(ServerMessage(110).I16(2).I16(50).I16(1).I16(2).I32(1)), "40: \"2\" 50 1");
  EXPECT_EQ(Receive(ServerMessage(113).I16(2).I16(7).I32(0).I16(1).I16(6).Text("Sword")),
            "42: \"2\" \"7\" 1");
  EXPECT_EQ(Receive(ServerMessage(113).I16(2).I16(9).I32(0).I16(0)), "42: \"2\" \"9\" 0");
  // A view's item is addressed by an identity made of the view's number and the item's: 2-7 is
  // item 7 of view 2.
  EXPECT_EQ(Receive(ServerMessage(109).U8(1).Object(2, 7).I16(1).I16(2).I32(4)),
            "52: \"2\" \"7\" \"Level\"\n44: \"2\" \"7\" 1");
  EXPECT_EQ(mClient->GetViewObj("2", "7")->QueryPropInt("Level"), 4);
  EXPECT_EQ(Receive(ServerMessage(112).I16(2).I16(1).I16(2).I32(6)), "31: 0-0 \"Level\"\n45: \"2\" 1");
  EXPECT_EQ(Receive(ServerMessage(115).I16(2).I16(7).I16(9)), "50: \"2\" \"7\" \"9\"");
  // Item 9 had no properties before the move, so a Level of 4 shows that item 7 has taken its
  // place.
  EXPECT_EQ(mClient->GetViewObj("2", "9")->QueryPropInt("Level"), 4);
  EXPECT_EQ(Receive(ServerMessage(114).I16(2).I16(7)), "43: \"2\" \"7\"");
  EXPECT_EQ(Receive(ServerMessage(111).I16(2)), "41: \"2\"");
  // Deleting a view that is gone is announced again, and logged too.
  EXPECT_EQ(Receive(ServerMessage(111).I16(2)), "41: \"2\"");
  EXPECT_TRUE(Logged("delete failed view id = 2"));
  // View numbers are unsigned: read as signed, 40000 would become -25536.
  EXPECT_EQ(Receive(ServerMessage(110).I16(40000).I16(1).I16(0)), "40: \"40000\" 1 0");
}

}  // namespace
}  // namespace game
