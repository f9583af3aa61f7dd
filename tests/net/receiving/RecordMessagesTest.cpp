/*
 * Sends the messages that add, change, remove and clear rows of a record, and compares both the
 * events and the cells that the mirror then holds. The fixture makes one holder of each kind: an
 * object, a scene, a view and an item in it. Most tests work on the object's "Items", whose rows
 * are a byte, a word and a text. The later ones cut messages short or name records, columns and
 * holders that don't exist.
 */
#include "net/receiving/ReceiverTest.h"

namespace game {
namespace {

class RecordMessagesTest : public ReceiverTest {
 protected:
  RecordMessagesTest() {
    ReceiveTables();
    EnterScene();
    // View 2 and its item 7, which the tests of the other holders need.
    Receive(ServerMessage(110).I16(2).I16(50).I16(0));
    Receive(ServerMessage(113).I16(2).I16(7).I32(0).I16(0));
  }

  // Every cell of the holder's "Items", row by row.
  std::string Items(const GameObj* holder) {
    std::string rows;
    for (const Own<VarList>& row : holder->QueryRows("Items")) rows += "[" + Shown(*row) + "]";
    return rows;
  }
  std::string Items() { return Items(mClient->GetSceneObj({1, 1})); }

  // The start that messages 116 to 119 share: the holder's kind, its identity, and record 0,
  // "Items". The kind is 0 for a scene object, 1 for a view's item, 2 for the scene and 3 for a
  // view.
  static ServerMessage Items(int id, int holder, int64_t ident, int64_t serial) {
    return ServerMessage(id).U8(holder).Object(ident, serial).I16(0);
  }
  void AddTwoRows() {
    Receive(Items(116, 0, 1, 1).I16(0).I16(2).U8(200).I16(-5).Text("a").U8(2).I16(300).Text("b"));
  }
};

TEST_F(RecordMessagesTest, RowsComeAndGo) {
  EXPECT_EQ(Receive(Items(116, 0, 1, 1).I16(0).I16(2).U8(200).I16(-5).Text("a").U8(2).I16(300).Text("b")),
            "34: 1-1 \"Items\" 0 2");
  EXPECT_EQ(Items(), "[200b -5w \"a\"][2b 300w \"b\"]");
  // Inserted at row 1, it pushes the "b" row down to 2.
  EXPECT_EQ(Receive(Items(116, 0, 1, 1).I16(1).I16(1).U8(3).I16(3).Text("c")), "34: 1-1 \"Items\" 1 1");
  EXPECT_EQ(Items(), "[200b -5w \"a\"][3b 3w \"c\"][2b 300w \"b\"]");

  int rowsBefore = 0;
  // This takes the place of the fixture's listener, so the event is missing from what Receive
  // returns. Three rows at that moment show that it comes before the row is taken out.
  mReceiver->RegisterCallBack(SocketEvent::E_ON_RECORD_REMOVE_BEFORE_ROW, [&](VarList& values) {
    EXPECT_EQ(Shown(values), "\"1-1\" \"Items\" 0");
    rowsBefore = mClient->GetSceneObj({1, 1})->GetRecordRows("Items");
  });
  EXPECT_EQ(Receive(Items(117, 0, 1, 1).I16(0)), "35: \"1-1\" \"Items\" 0");
  EXPECT_EQ(rowsBefore, 3);
  EXPECT_EQ(Items(), "[3b 3w \"c\"][2b 300w \"b\"]");
  // Clearing raises one event for the whole record and none for its rows.
  EXPECT_EQ(Receive(ServerMessage(119).U8(0).Object(1, 1).I16(0)), "33: 1-1 \"Items\"");
  EXPECT_EQ(Items(), "");
}

TEST_F(RecordMessagesTest, CellsAreAnnouncedOneByOne) {
  AddTwoRows();
  // Each cell is a row, a column and a value of the column's type. The last event gives the number
  // of cells; 0x1234 is read back as 4660.
  EXPECT_EQ(Receive(Items(118, 0, 1, 1).I16(2).I16(1).U8(1).I16(0x1234).I16(0).U8(2).Text("z")),
            "39: \"1-1\" \"Items\" 1 1\n39: \"1-1\" \"Items\" 0 2\n36: \"1-1\" \"Items\" 2");
  EXPECT_EQ(Items(), "[200b -5w \"z\"][2b 4660w \"b\"]");
  // Column 5 is past the three that "Items" has. That cell is logged and left out, but the closing
  // event still says 2.
  EXPECT_EQ(Receive(Items(118, 0, 1, 1).I16(2).I16(0).U8(0).U8(1).I16(0).U8(5).U8(1)),
            "39: \"1-1\" \"Items\" 0 0\n36: \"1-1\" \"Items\" 2");
  EXPECT_TRUE(Logged("col error"));

  // Without a listener the cell is still written, and the lack of one is logged.
  mReceiver->RemoveCallBack(SocketEvent::E_ON_RECORD_SINGLE_GRID);
  EXPECT_EQ(Receive(Items(118, 0, 1, 1).I16(1).I16(0).U8(0).U8(9)), "36: \"1-1\" \"Items\" 1");
  EXPECT_TRUE(Logged("does not RegistCallBack on_record_single_grid"));
  EXPECT_EQ(mClient->GetSceneObj({1, 1})->QueryRecordByte("Items", 0, 0), 9);
}

TEST_F(RecordMessagesTest, AnErrorBetweenCellsKeepsTheFirstAndTheAnnouncement) {
  AddTwoRows();
  // The table vanishes after the first cell, so the second can't be looked up. The 7 stays, the 8
  // isn't written, and the closing event comes with both cells counted.
  mReceiver->RegisterCallBack(SocketEvent::E_ON_RECORD_SINGLE_GRID,
                              [&](VarList&) { mReceiver->ClearRecordTable(); });
  EXPECT_EQ(Receive(Items(118, 0, 1, 1).I16(2).I16(0).U8(0).U8(7).I16(1).U8(0).U8(8)),
            "36: \"1-1\" \"Items\" 2");
  EXPECT_EQ(Items(), "[7b -5w \"a\"][2b 300w \"b\"]");
  EXPECT_TRUE(Logged("absent reference"));
}

TEST_F(RecordMessagesTest, EveryHolderHasItsEvents) {
  const char* row = "1b 2w \"x\"";
  // The events are listed in the order of the calls below: rows added, a cell changed, a row
  // removed, the record cleared. The objects are looked up once, so the messages must change them
  // in place.
  struct {
    int holder;
    const GameObj* object;
    const char* events[5];
  } cases[] = {
      {1,
       mClient->GetViewObj("2", "7"),
       {"54: \"2\" \"7\" \"Items\" 0 1", "57: \"2\" \"7\" \"Items\" 0 0\n56: \"2\" \"7\" \"Items\" 1",
        "55: \"2\" \"7\" \"Items\" 0", "53: \"2\" \"7\" \"Items\""}},
      {2,
       mClient->GetCurrentScene(),
       {"21: \"Items\" 0 1", "24: \"Items\" 0 0\n23: \"Items\" 1", "22: \"Items\" 0", "20: \"Items\""}},
      {3,
       mClient->GetView("2"),
       {"47: \"2\" \"Items\" 0 1", "51: \"2\" \"Items\" 0 0\n49: \"2\" \"Items\" 1", "48: \"2\" \"Items\" 0",
        "46: \"2\" \"Items\""}},
  };
  for (const auto& [holder, object, events] : cases) {
    EXPECT_EQ(Receive(Items(116, holder, 2, 7).I16(0).I16(1).U8(1).I16(2).Text("x")), events[0]);
    EXPECT_EQ(Items(object), fmt::format("[{}]", row));
    // The cell already holds 1, and is announced all the same.
    EXPECT_EQ(Receive(Items(118, holder, 2, 7).I16(1).I16(0).U8(0).U8(1)), events[1]);
    EXPECT_EQ(Receive(Items(117, holder, 2, 7).I16(0)), events[2]);
    EXPECT_EQ(Receive(Items(119, holder, 2, 7)), events[3]);
    EXPECT_EQ(Items(object), "");
  }
}

TEST_F(RecordMessagesTest, RowsCutShort) {
  AddTwoRows();
  // It claims 30000 rows and brings one. The whole row is kept, one empty row marks where the data
  // ended, and no event comes.
  EXPECT_EQ(Receive(Items(116, 0, 1, 1).I16(2).I16(30000).U8(4).I16(4).Text("d")), "");
  EXPECT_EQ(Items(), "[200b -5w \"a\"][2b 300w \"b\"][4b 4w \"d\"][]");
  // A view's rows are announced with the claimed count even when they are cut short.
  EXPECT_EQ(Receive(Items(116, 3, 2, 0).I16(0).I16(2).U8(4)), "47: \"2\" \"Items\" 0 2");
}

TEST_F(RecordMessagesTest, WhatTheTableDoesNotKnow) {
  // Added rows are announced with an empty name when the index is unknown; removing and clearing
  // stay silent, as does a holder of kind 4.
  EXPECT_EQ(Receive(ServerMessage(116).U8(0).Object(1, 1).I16(5).I16(0).I16(1)), "34: 1-1 \"\" 0 1");
  EXPECT_EQ(Receive(ServerMessage(117).U8(0).Object(1, 1).I16(5).I16(0)), "");
  EXPECT_EQ(Receive(ServerMessage(119).U8(0).Object(1, 1).I16(-1)), "");
  EXPECT_EQ(Receive(ServerMessage(119).U8(4).Object(1, 1).I16(0)), "");
  // "Odd", whose only column has a type without a wire form
  EXPECT_EQ(Receive(ServerMessage(116).U8(0).Object(1, 1).I16(1).I16(0).I16(1).U8(0)), "");
  EXPECT_TRUE(Logged("type error=Odd_8"));

  // An entry whose columns run short isn't taken.
  EXPECT_EQ(Receive(ServerMessage(103).I16(2).Text0("A").I16(1).U8(3).Text0("B").I16(2).U8(3)), "");
  EXPECT_EQ(mReceiver->GetRecordName(0), "A");
  EXPECT_EQ(mReceiver->GetRecDataByIndex(1), nullptr);
}

}  // namespace
}  // namespace game
