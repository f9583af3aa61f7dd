/*
 * Sends messages that add rows to a record (116), remove one (117), change cells (118) or clear it
 * (119), and checks who is told and in which order. RecordFollower hears RecordSystem directly;
 * ItemList and RoleItems keep an item for each row and call back after updating it. The fixture
 * creates each kind of holder first, so that the messages find their record. Registrations are
 * static, so the destructor undoes them.
 */
#include "session/hubs/RecordSystem.h"

#include "session/hubs/HubTest.h"
#include "session/hubs/IRecord.h"
#include "session/role/Record.h"
#include "session/role/RecordBase.h"

namespace game {
namespace {

class RecordFollower : public Object, public IRecord {
 public:
  RecordFollower(std::string name, std::vector<std::string>& heard) : mName(std::move(name)), mHeard(heard) {}

  void on_record_table(int count) override { Note("table", count); }
  void on_record_add_row(const std::string& record, int row, int rows) override {
    Note("add", record, row, rows);
  }
  void on_record_remove_row(const std::string& record, int row) override { Note("remove", record, row); }
  void on_record_remove_row_before(const std::string& record, int row) override {
    Note("before", record, row);
  }
  void on_record_grid(const std::string& record, int count) override { Note("grid", record, count); }
  void on_record_single_grid(const std::string& record, int row, int column) override {
    Note("cell", record, row, column);
  }
  void on_record_clear(const std::string& record) override { Note("clear", record); }

  std::function<void()> act;  // what it does when it has heard something

 private:
  template <class... Values>
  void Note(const Values&... values) {
    std::string line = mName;
    ((line += fmt::format(" {}", values)), ...);
    mHeard.push_back(line);
    // Runs after the line is noted, so even a follower that throws leaves its trace in heard.
    if (act) act();
  }

  const std::string mName;
  std::vector<std::string>& mHeard;
};

class RecordSystemTest : public HubTest {
 protected:
  RecordSystemTest() {
    ReceiveTables();
    EnterScene();
    // Creates view 2 and, with the next message, the item 7 in it, which the tests name as "2" and
    // "7".
    Receive(ServerMessage(110).I16(2).I16(50).I16(0));
    Receive(ServerMessage(113).I16(2).I16(7).I32(0).I16(0));
  }
  ~RecordSystemTest() override {
    // A test turns this static switch off, and followers in later tests would hear nothing.
    RecordSystem::mRecord = true;
    RecordSystem::UnInit();
  }

  // A message about the record "Items": of an object (0), a view's item (1), the scene (2) or a view (3).
  static ServerMessage Items(int id, int holder = 0, int ident = 1, int serial = 1) {
    // For a view's item, ident is the view and serial the item. The closing 0 is the index of
    // "Items" among the records.
    return ServerMessage(id).U8(holder).Object(ident, serial).I16(0);
  }
  static ServerMessage AddRow(int holder = 0, int ident = 1, int serial = 1) {
    // One row at index 0 with three cells: a byte 1, a 16-bit 2 and the text "x" in column 2.
    return Items(116, holder, ident, serial).I16(0).I16(1).U8(1).I16(2).Text("x");
  }

  Own<RecordFollower> mFirst = Make<RecordFollower>("first", heard),
                      mSecond = Make<RecordFollower>("second", heard);
};

TEST_F(RecordSystemTest, TellsOfEveryHoldersRecords) {
  RecordSystem::RegistRecordCallback("Items", mFirst.Get(), "1-1");
  RecordSystem::RegistSceneRecordCallback("Items", mFirst.Get());
  RecordSystem::RegistViewRecordCallback("2", "Items", mFirst.Get());
  RecordSystem::RegistViewObjRecordCallback("2", "7", "Items", mFirst.Get());
  for (int holder : {0, 1, 2, 3}) {
    // The object is 1-1; the other holders are addressed with 2 and 7.
    int ident = holder ? 2 : 1, serial = holder ? 7 : 1;
    EXPECT_EQ(Hear(AddRow(holder, ident, serial)), "first add Items 0 1");
    // One changed cell at row 0, column 1. Followers get a call for the cell and then one with the
    // number of cells.
    EXPECT_EQ(Hear(Items(118, holder, ident, serial).I16(1).I16(0).U8(1).I16(5)),
              "first cell Items 0 1\nfirst grid Items 1");
    // Only the records of objects announce a removal before it happens.
    EXPECT_EQ(Hear(Items(117, holder, ident, serial).I16(0)),
              holder ? "first remove Items 0" : "first before Items 0\nfirst remove Items 0");
    EXPECT_EQ(Hear(Items(119, holder, ident, serial)), "first clear Items");
  }

  RecordSystem::UnRegistRecordCallback("Items", mFirst.Get(), "1-1");
  RecordSystem::UnRegistSceneRecordCallback("Items", mFirst.Get());
  RecordSystem::UnRegistViewRecordCallback("2", "Items", mFirst.Get());
  RecordSystem::UnRegistViewObjRecordCallback("2", "7", "Items", mFirst.Get());
  for (int holder : {0, 1, 2, 3}) EXPECT_EQ(Hear(AddRow(holder, holder ? 2 : 1, holder ? 7 : 1)), "");
}

TEST_F(RecordSystemTest, AFailureOrAChangeAmongFollowersStopsNobody) {
  // mFirst is registered twice but must be told once.
  for (const Own<RecordFollower>& follower : {mFirst, mSecond, mFirst})
    RecordSystem::RegistRecordCallback("Items", follower.Get(), "1-1");
  mFirst->act = [] { throw Error("broken"); };
  EXPECT_EQ(Hear(AddRow()), "first add Items 0 1\nsecond add Items 0 1");
  EXPECT_TRUE(Logged("broken"));

  Own<RecordFollower> late = Make<RecordFollower>("late", heard);
  // Both change the list of followers while it is being told: late joins too late for this row,
  // and Clear doesn't keep mSecond from hearing it. Afterwards nobody is left, late included.
  mFirst->act = [&] { RecordSystem::RegistRecordCallback("Items", late.Get(), "1-1"); };
  mSecond->act = [&] { RecordSystem::Clear(); };
  EXPECT_EQ(Hear(AddRow()), "first add Items 0 1\nsecond add Items 0 1");
  EXPECT_EQ(Hear(AddRow()), "");

  for (const Own<RecordFollower>& follower : {mFirst, mSecond})
    RecordSystem::RegistViewObjRecordCallback("2", "7", "Items", follower.Get());
  // The inner message is handled before mSecond has its turn, and mSecond must still get the
  // values of the outer one.
  mFirst->act = [&] { Receive(ServerMessage(111).I16(9)); };  // the next event comes in meanwhile
  mSecond->act = nullptr;
  EXPECT_EQ(Hear(AddRow(1, 2, 7)), "first add Items 0 1\nsecond add Items 0 1");

  RecordSystem::RegistRecordCallback("Items", mFirst.Get(), "1-1");
  // The switch silences even followers that are registered.
  RecordSystem::mRecord = false;
  EXPECT_EQ(Hear(AddRow()), "");
}

TEST_F(RecordSystemTest, FollowsTheRoleFromBeforeItExists) {
  // SELF_FLAG stands for a role whose identity isn't known yet. Creating the role isn't enough;
  // ReplaceSelfFlagIdent has to put its identity in place of the flag.
  RecordSystem::RegistRecordCallback("Items", mFirst.Get(), RecordSystem::SELF_FLAG);
  RoleObject& role = AddRole({1, 1});
  EXPECT_EQ(Hear(AddRow()), "");
  RecordSystem::ReplaceSelfFlagIdent(role);
  EXPECT_EQ(Hear(AddRow()), "first add Items 0 1");
  // With a role there, the flag works at once. It also still removes mFirst, which was registered
  // before the identity was known.
  RecordSystem::RegistRecordCallback("Items", mSecond.Get(), RecordSystem::SELF_FLAG);
  RecordSystem::UnRegistRecordCallback("Items", mFirst.Get(), RecordSystem::SELF_FLAG);
  EXPECT_EQ(Hear(AddRow()), "second add Items 0 1");
}

struct Item : Object {
  std::string name;
};

class ItemList : public ARecord::Record<Item> {
 public:
  ItemList() : Record("Items", true) {}
  void ReadItemData(int row, Item& item, const IGameObj& record) override {
    item.name = record.QueryRecordString("Items", row, 2);
  }
};

TEST_F(RecordSystemTest, AWrapperKeepsAnItemForEachRow) {
  // The wrapper reads the record of the player, so the client has to know who that is before the
  // query.
  mClient->SetPlayerIdent({1, 1});
  Receive(AddRow());
  Own<ItemList> items = Make<ItemList>();
  items->RegistCallback([this](RecordMode mode, ARecord::Record<Item>* record, Item* item, int row) {
    // The number in front is the mode: 1 for an added row, 2 for a removed one, 3 for a changed
    // one and 4 for a cleared record.
    heard.push_back(
        fmt::format("{}: {} {}, {} left", int(mode), row, item ? item->name : "-", record->Data().size()));
  });
  RecordSystem::RegistRecordCallback("Items", mFirst.Get(), "1-1");
  // The row came before the wrapper existed; the query fetches it and calls back as if it had just
  // been added.
  EXPECT_EQ(items->QueryData(), 1);
  EXPECT_EQ(Heard(), "1: 0 x, 1 left");

  // The rows a and b go in ahead of x, with one callback for each, so the list has 2 items and
  // then 3.
  EXPECT_EQ(Hear(Items(116).I16(0).I16(2).U8(1).I16(2).Text("a").U8(1).I16(2).Text("b")),
            "first add Items 0 2\n1: 0 a, 2 left\n1: 1 b, 3 left");
  EXPECT_EQ(Hear(Items(118).I16(1).I16(1).U8(2).Text("B")),
            "first cell Items 1 2\n3: 1 B, 3 left\nfirst grid Items 1");
  // The callback still gets the removed item, although the list is already down to B and x.
  EXPECT_EQ(Hear(Items(117).I16(0)), "first before Items 0\nfirst remove Items 0\n2: 0 a, 2 left");
  EXPECT_EQ(items->Data()[1]->name, "x");

  // It hears of the same record of others, but reads the player's.
  EXPECT_EQ(Hear(AddRow(2)), "1: 0 B, 3 left");
  EXPECT_EQ(items->Data()[1]->name, "x") << "the items stay in their rows";
  EXPECT_EQ(Hear(Items(119)), "first clear Items\n4: -1 -, 0 left");
  EXPECT_EQ(Hear(AddRow(3, 2)), "");  // nobody follows that view
  // The scene still has the row added above, while the wrapper's list was emptied with the
  // player's record, so the removal finds nothing and is logged.
  Receive(Items(117, 2).I16(0));
  EXPECT_TRUE(Logged("on_record_remove_row ：： RecordName = ItemsClinet List Length =  0 but Server send "));

  // This detaches the wrapper but leaves mFirst registered.
  RecordSystem::UnInit();
  EXPECT_EQ(Hear(AddRow()), "first add Items 0 1");
}

class RoleItems : public RecordBase {
 public:
  using RecordBase::RecordBase;

 protected:
  Own<Object> GetDataItem() override { return Make<Item>(); }
  void ReadItemData(int row, Object* item, const IGameSceneObj& record) override {
    static_cast<Item*>(item)->name = record.QueryRecordString("Items", row, 2);
  }
};

TEST_F(RecordSystemTest, ARecordOfTheRoleCallsBackOncePerChange) {
  RoleObject& role = AddRole({1, 1});
  Receive(Items(116).I16(0).I16(2).U8(1).I16(2).Text("a").U8(1).I16(2).Text("b"));
  // Notes all names in the list at once, so a line shows the whole state after a change and the
  // number of lines shows the number of calls.
  Own<RoleItems> items = Make<RoleItems>("Items", [this](RecordBase* record) {
    std::string names;
    for (const Own<Object>& item : *record->Data()) names += static_cast<Item*>(item.Get())->name;
    heard.push_back(names);
  });
  // The first query calls back after each row, hence "a" and then "ab".
  EXPECT_EQ(items->QueryData(), 2);
  EXPECT_EQ(Heard(), "a\nab");
  // Two rows inserted at index 1 of "ab" give "acdb" in a single callback, unlike ItemList, which
  // calls back for each row.
  EXPECT_EQ(Hear(Items(116).I16(1).I16(2).U8(1).I16(2).Text("c").U8(1).I16(2).Text("d")), "acdb");
  EXPECT_EQ(Hear(Items(118).I16(1).I16(3).U8(2).Text("B")), "acdB");
  EXPECT_EQ(Hear(Items(117).I16(0)), "cdB");
  EXPECT_EQ(Hear(Items(119)), "");

  // The rows are read through the role, so without one the query finds none.
  SceneObject::DestroyNow(role);
  EXPECT_EQ(items->QueryData(), 0);
  items->Destroy();
}

}  // namespace
}  // namespace game
