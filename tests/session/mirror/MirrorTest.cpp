/*
 * Checks the client's mirror of the server's state: properties, scenes, views and records. The
 * tests fill these objects by hand with Var values, read them back through the query methods and
 * compare the log as well, because a query that fails gives a default value and a logged line.
 * MirrorTest brings the client and the log check; RecordTest adds an object that carries a small
 * filled record.
 */
#include "EngineTest.h"
#include "net/values/VarList.h"
#include "net/values/VarType.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameRecord.h"

namespace game {
namespace {

// T is deduced from the setter alone, as type_identity_t keeps the value out of deduction; the
// value then converts to the setter's parameter type.
template <class T>
Var ValueOf(void (Var::*set)(T), std::type_identity_t<T> value) {
  Var var;
  (var.*set)(value);
  return var;
}

Var Int(int32_t value) {
  return ValueOf(&Var::SetInt, value);
}
Var Int64(int64_t value) {
  return ValueOf(&Var::SetInt64, value);
}
Var TextVar(const std::string& value) {
  return ValueOf<const std::string&>(&Var::SetString, value);
}

std::vector<std::string> TextsOf(const VarList& list) {
  std::vector<std::string> texts;
  for (int32_t i = 0; i < list.GetCount(); ++i)
    texts.push_back(list.GetType(i) == VarType::Object ? list.GetObject(i).ToString() : list.TextAt(i));
  return texts;
}

class MirrorTest : public EngineTest {
 protected:
  // Whether exactly this was logged since the last call.
  bool OnlyLogged(const std::vector<std::string>& parts) {
    // The exchange empties the log, so the next call starts afresh. Lines must match in number and
    // order, and the bracket before the part makes it the whole text behind the line's prefix.
    std::vector<std::string> log = std::exchange(mLog, {});
    return std::ranges::equal(log, parts, [](const std::string& line, const std::string& part) {
      return line.ends_with("]" + part);
    });
  }

  GameClient mClient;
};

TEST_F(MirrorTest, PropertiesReadByTypeAndComplainOfAnother) {
  GameObj object;
  object.UpdateProperty("Level", Int(300));
  object.UpdateProperty("Exp", Int64((int64_t(1) << 32) + 1));
  object.UpdateProperty("Name", TextVar("Ann"));
  // 300 is 256 + 44, and the byte query keeps the low eight bits. A missing property gives 0 and
  // logs nothing.
  EXPECT_EQ(object.QueryPropByte("Level"), 44);
  EXPECT_EQ(object.QueryPropWord("Level"), 300);
  EXPECT_EQ(object.QueryPropInt64("Exp"), (int64_t(1) << 32) + 1);
  EXPECT_EQ(object.QueryPropString("Name"), "Ann");
  EXPECT_EQ(object.QueryPropInt("Missing"), 0);
  EXPECT_TRUE(OnlyLogged({}));

  // Between integers a query of the wrong type still answers, but logs the mismatch: as an int,
  // 2^32 + 1 keeps its low 32 bits, which make 1. A number read as a string is empty.
  EXPECT_EQ(object.QueryPropInt64("Level"), 300);
  EXPECT_EQ(object.QueryPropInt("Exp"), 1);
  EXPECT_EQ(object.QueryPropString("Level"), "");
  EXPECT_FALSE(object.FindProp("level"));
  EXPECT_TRUE(OnlyLogged({"QueryPropInt64 property Level , type not int64",
                          "QueryPropInt property Exp , type not int",
                          "QueryPropString property Level , type not string",
                          "Error:GameObject.FindProp does not exist record:level"}));

  // An empty name isn't stored. An update may change a property's type without moving it: Level
  // stays first in the list.
  object.UpdateProperty("", Int(1));
  object.UpdateProperty("Level", TextVar("two"));
  EXPECT_EQ(object.GetPropType("Level"), VarType::String);
  VarList names;
  object.GetPropList(nullptr, names);
  EXPECT_EQ(TextsOf(names), (std::vector<std::string>{"Level", "Exp", "Name"}));
}

TEST_F(MirrorTest, SceneKeepsTheFirstObjectOfAnIdentity) {
  EXPECT_FALSE(mClient.IsPlayer(ObjID::zero));
  mClient.SetPlayerIdent({12, 3});
  GameScene& scene = mClient.CreateScene();
  EXPECT_EQ(mClient.GetCurrentPlayer(), nullptr);
  Own<GameSceneObj> first = scene.AddSceneObj({12, 3});
  // The second object of an identity is handed out with its ident set, yet the scene goes on
  // answering with the first. One with the zero identity is returned too, but not counted.
  Own<GameSceneObj> second = scene.AddSceneObj({12, 3});
  EXPECT_EQ(mClient.GetCurrentPlayer(), first.Get());
  EXPECT_TRUE(mClient.IsPlayer(first->GetObjId()));
  EXPECT_EQ(second->GetIdent(), "12-3");
  EXPECT_EQ(second->GetHash(), 7651u);
  EXPECT_TRUE(scene.AddSceneObj(ObjID::zero));
  EXPECT_EQ(scene.GetSceneObjCount(), 1);

  // The order of arrival holds when others leave.
  for (uint32_t i = 1; i < 5; ++i) scene.AddSceneObj({i, 0});
  scene.RemoveSceneObj({2, 0});
  VarList identities;
  scene.GetSceneObjList(nullptr, identities);
  EXPECT_EQ(TextsOf(identities), (std::vector<std::string>{"12-3", "1-0", "3-0", "4-0"}));

  mClient.CreateScene();
  EXPECT_EQ(mClient.GetCurrentPlayer(), nullptr);
  EXPECT_EQ(first->QueryPropInt("Level"), 0);  // still there for who holds it
}

TEST_F(MirrorTest, ViewsHoldItemsBySlot) {
  mClient.CreateView("2", 50);
  // A view of the same ident takes the place of the old one, while one with an empty ident is
  // returned but not kept.
  Own<GameView> bag = mClient.CreateView("2", 60);
  EXPECT_EQ(mClient.GetViewCount(), 1);
  EXPECT_EQ(mClient.GetView("2")->GetCapacity(), 60);
  EXPECT_TRUE(mClient.CreateView("", 1));
  EXPECT_EQ(mClient.GetViewCount(), 1);

  Own<GameViewObj> sword = bag->AddViewObj("7"), shield = bag->AddViewObj("9");
  // Both slots need an item: 8 is empty, so nothing moves, whereas 7 and 9 change places and the
  // items' idents follow.
  EXPECT_FALSE(bag->ChangeViewObj("7", "8"));
  EXPECT_TRUE(bag->ChangeViewObj("7", "9"));
  EXPECT_EQ(sword->GetIdent(), "9");
  EXPECT_EQ(shield->GetIdent(), "7");
  EXPECT_EQ(mClient.GetViewObj("2", "9"), sword.Get());
  EXPECT_EQ(bag->GetViewObj("7"), ObjID::zero);

  // Removing an item also empties its records, which can be seen here because the test still holds
  // one.
  Own<GameRecord> gems = Make<GameRecord>(1);
  gems->InsertRow(0);
  sword->AddRecord2Set("Gems", gems);
  EXPECT_TRUE(bag->RemoveViewObj("9"));
  EXPECT_FALSE(bag->RemoveViewObj("9"));
  EXPECT_EQ(gems->GetRowCount(), 0);

  mClient.CreateScene().AddSceneObj({1, 1});
  mClient.ClearAll();
  EXPECT_EQ(mClient.GetViewCount(), 0);
  EXPECT_EQ(mClient.GetCurrentScene()->GetSceneObjCount(), 1);
}

class RecordTest : public MirrorTest {
 protected:
  // Types come before rows, as SetValue turns away a value that doesn't fit its column. Row 1 has
  // no giver on purpose, for the queries of a zero identity.
  RecordTest() {
    mRecord->SetName("Quests");
    mRecord->SetColType(0, VarType::Int);
    mRecord->SetColType(1, VarType::String);
    mRecord->SetColType(2, VarType::Object);
    mObject.AddRecord2Set("Quests", mRecord);
    AddRow(1, "Wolves", {1, 1});
    AddRow(2, "Bears", ObjID::zero);
  }
  void AddRow(int32_t id, const std::string& name, ObjID giver) {
    int32_t row = mRecord->GetRowCount();
    // The new row is empty and must be filled from column 0 upward, or SetValue refuses.
    mRecord->InsertRow(row);
    mRecord->SetValue(row, 0, Int(id));
    mRecord->SetValue(row, 1, TextVar(name));
    mRecord->SetValue(row, 2, ValueOf<const ObjID&>(&Var::SetObject, giver));
  }

  GameObj mObject;
  Own<GameRecord> mRecord = Make<GameRecord>(3);
};

TEST_F(RecordTest, RowsAreFilledInColumnOrder) {
  // Reports success but adds no row, as the record isn't empty; after ClearRow below, the same
  // call does add one.
  EXPECT_TRUE(mRecord->InsertRow(5));  // past the end
  EXPECT_EQ(mRecord->GetRowCount(), 2);
  EXPECT_TRUE(mRecord->InsertRow(1));
  // The row is empty, so column 1 is out of turn, and a bool doesn't fit column 0. Even with 7 in
  // column 0 that cell can't be read while columns 1 and 2 have no value.
  EXPECT_FALSE(mRecord->SetValue(1, 1, Int(1)));
  EXPECT_FALSE(mRecord->SetValue(1, 0, ValueOf(&Var::SetBool, true)));
  EXPECT_TRUE(mRecord->SetValue(1, 0, Int(7)));
  Var value;
  EXPECT_FALSE(mRecord->GetValue(1, 0, value));
  EXPECT_TRUE(OnlyLogged({"col error col=1", "typer error type=1", "Error,GameRecord.GetValue Col Error:"}));
  // The row put in at 1 moved Bears to row 2; deleting it moves them back.
  EXPECT_EQ(mObject.QueryRecordInt("Quests", 2, 0), 2);
  EXPECT_FALSE(mRecord->InsertRow(-1));
  EXPECT_FALSE(mRecord->DeleteRow(3));
  EXPECT_TRUE(mRecord->DeleteRow(1));
  EXPECT_EQ(mObject.QueryRecordString("Quests", 1, 1), "Bears");
  mRecord->ClearRow();
  EXPECT_TRUE(mRecord->InsertRow(5));
  EXPECT_EQ(mRecord->GetRowCount(), 1);
}

TEST_F(RecordTest, TypedQueriesConvertAndComplain) {
  EXPECT_EQ(mObject.QueryRecordInt64("Quests", 0, 0), 1);
  // GetValue treats the stored zero identity as a failed read, so both it and the query complain.
  EXPECT_EQ(mObject.QueryRecordObject("Quests", 1, 2), ObjID::zero);
  EXPECT_EQ(mObject.QueryRecordString("Quests", 0, 2), "");
  EXPECT_EQ(mObject.QueryRecordByte("Quest", 0, 0), 0);
  EXPECT_TRUE(OnlyLogged({"异常日志:QueryRecordInt64 Error,Quests col type is not int64, col:0",
                          "Error,GameRecord.GetValue objid is null:",
                          "QueryRecordObject Error,GetValue isQuests,row is 1,col is2",
                          "Quests col type is not object, col:2",
                          "QueryRecordString Error,Quests col type is not string, col:2 real type:10",
                          "QueryRecordByte Error,ContainsKeyQuest,row is 0,col is0"}));
}

TEST_F(RecordTest, FindsRowsByTheColumnsType) {
  EXPECT_EQ(mObject.FindRecordRow("Quests", 0, Int64(2), 0), 1);
  EXPECT_EQ(mObject.FindRecordRow("Quests", 1, TextVar("bears"), 0), -1);
  EXPECT_EQ(mObject.FindRecordRowCI("Quests", 1, TextVar("bears"), 0), 1);
  // The search begins at row 1, so the match in row 0 isn't found.
  EXPECT_EQ(mObject.FindRecordRow("Quests", 0, Int(1), 1), -1);
  EXPECT_EQ(mObject.FindRecordRow("Quests", -1, Int(0), 0), -1);
  mRecord->InsertRow(0);  // a row without values ends the search
  EXPECT_EQ(mObject.FindRecordRow("Quests", 0, Int(1), 0), -1);

  GameRecord speeds(1);
  speeds.SetColType(0, VarType::Float);
  speeds.InsertRow(0);
  speeds.SetValue(0, 0, ValueOf(&Var::SetFloat, 0.5f));
  // Just above 0.5, floats lie 2^-24 apart. The next float counts as equal; the one after it
  // doesn't.
  EXPECT_EQ(speeds.FindRow(0, ValueOf(&Var::SetFloat, 0.5f + 0x1p-24f), 0, false), 0);
  EXPECT_EQ(speeds.FindRow(0, ValueOf(&Var::SetFloat, 0.5f + 0x1p-23f), 0, false), -1);
}

}  // namespace
}  // namespace game
