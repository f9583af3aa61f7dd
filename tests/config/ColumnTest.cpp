/*
 * Checks how the fields of a row class are filled from the attributes and child elements of a
 * table row, and how whole tables of such rows are gathered into containers. Row texts are written
 * as XML, packed into the binary form and loaded again, so what is checked passes through the same
 * reader as a table file. The first half looks at single columns: conversions, defaults, limits
 * and reads that a script has replaced. The second half drives ConfigFile with row maps, groups
 * and lists, and looks at faults, repeated keys and absent files.
 */
#include "config/Column.h"

#include "app/scripting/LuaManager.h"
#include "config/RowMap.h"
#include "config/TableTest.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

enum RowForm { kNone, kCircle };

class Part : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(Name);
};

// Each field's initializer is a column, so constructing the object is what reads the row. A
// default given with Or counts only while a table row is being read, one given with Initially
// counts for objects made elsewhere too.
class Sample : public Object {
 public:
  int64_t COLUMN(ID);
  // Spelled out because the field and its attribute have different names; COLUMN uses one name for
  // both.
  std::string Title = Column("TitleID");
  std::string COLUMN(Photo).Or("icon");
  uint8_t COLUMN(Job).Or(123);
  bool COLUMN(Open);
  bool COLUMN(Cached).Or(true);
  // Is turns a number into a truth: the field is true when the column equals 1. For Fight below, a
  // missing attribute first becomes 1 and so ends as true.
  bool COLUMN(Flag).Is(1);
  bool COLUMN(Fight).Or(1).Is(1);
  RowForm COLUMN(Kind).Or(kCircle);
  float Seconds = Column("Milliseconds").As<float>() / 1000;
  Vector3 COLUMN(Position);
  std::vector<int64_t> COLUMN(Quests).Split(";");
  std::vector<std::vector<int>> COLUMN(Groups).Split(";,");
  tsl::ordered_map<int64_t, int> COLUMN(Items).Split(";,");
  Nullable<std::vector<int>> COLUMN(Way).OrNothing();
  Nullable<std::string> COLUMN(Script);
  float COLUMN(Time).Initially("3");
  // Reads Cost1 to Cost3. The list keeps its length when one is missing: with Cost1='5' and
  // Cost3='7' it is 5, 0, 7.
  std::vector<int> Costs = NumberedColumns("Cost", 3);
  // Keyed by ID, so of two parts with the same ID the later one stays. AllParts below is a plain
  // list and keeps both.
  RowMap<int, Part> Parts = ChildRows("part", &Part::ID);
  std::vector<Own<Part>> AllParts = ChildRows("part");
};

// The element must be named "row", since at(0) throws when the path finds nothing.
Own<Sample> Read(const std::string& element) {
  std::string bytes = PackTable(element);
  auto document = TbXml::Load(bytes);
  return ReadRow<Sample>(*document->docNode().ElementsAt("row").at(0));
}

void ExpectEachFieldFromItsAttribute() {
  Own<Sample> row = Read(
      "<row ID='9000000000' TitleID='t' Photo='p' Job='7' Open='true' Cached='false' Flag='1' Fight='0' "
      "Kind='0'"
      " Milliseconds='2500' Position='1.5,0,-3' Quests='101;x;' Groups='1,2;3' Items='501,2;9;502,1;501,3' "
      "Way='4' Cost1='5' Cost3='7'>"
      "<part ID='2' Name='a'/><other/><part ID='1' Name='b'/><part ID='2' Name='c'/></row>");
  EXPECT_EQ(row->ID, 9000000000);
  EXPECT_EQ(row->Title, "t");
  EXPECT_EQ(row->Photo, "p");
  EXPECT_EQ(row->Job, 7);
  EXPECT_TRUE(row->Open);
  EXPECT_FALSE(row->Cached);
  EXPECT_TRUE(row->Flag);
  EXPECT_FALSE(row->Fight);
  EXPECT_EQ(row->Kind, kNone);
  EXPECT_EQ(row->Seconds, 2.5);
  EXPECT_EQ(row->Position, Vector3(1.5, 0, -3));
  // A piece that is no number becomes 0, and the empty piece behind the last separator counts as
  // well, so '101;x;' gives three entries.
  EXPECT_THAT(row->Quests, testing::ElementsAre(101, 0, 0));
  EXPECT_EQ(row->Groups, (std::vector<std::vector<int>>{{1, 2}, {3}}));
  // The lone 9 has no value and is left out. The second 501 changes the value from 2 to 3 but
  // keeps the place of the first, ahead of 502.
  EXPECT_THAT(row->Items, testing::ElementsAre(std::pair(501, 3), std::pair(502, 1)));
  EXPECT_EQ(row->Way, std::vector{4});
  EXPECT_THAT(row->Costs, testing::ElementsAre(5, 0, 7));
  EXPECT_THAT(row->Parts.List(), testing::SizeIs(2));
  EXPECT_EQ(row->Parts.Find(2)->Name, "c");
  EXPECT_EQ(row->AllParts.at(2)->Name, "c");
}

TEST(Column, ReadsEachFieldFromItsAttribute) {
  ExpectEachFieldFromItsAttribute();
}

// A script that has patched one of the typed reads is asked for every column.
TEST_F(EngineTest, AColumnAsksThePatchedReads) {
  SceneObject::Create("Scripts").Add<LuaManager>();
  auto run = [](const char* code) { LuaManager::Instance->Lua()->Run(code, "test"); };
  // This replacement only hands the call on to the original, so every expectation must hold just
  // as it does without a script.
  run(R"(local read = Patch.Original(TbXmlNode, 'GetIntValue')
         Patch.Set(TbXmlNode, 'GetIntValue', function(...) return read(...) end))");
  ExpectEachFieldFromItsAttribute();

  // The byte read ignores the attribute and returns the default plus one, so Job is 123 + 1 = 124
  // in spite of the 7. The parser returns the length of each piece, 3 for '101' and 1 for 'x'. It
  // also makes a LevelBreak in the middle of reading a row that has a Level; that object must not
  // take the 5.
  run(R"(Patch.Set(TbXmlNode, 'GetByteValue', function(_, name, default) return name == 'Job' and default + 1 end)
         Patch.Set(GameTools, 'LongParse', function(text) made = LevelBreak() return #text end))");
  Own<Sample> row = Read("<row Job='7' Quests='101;x' Level='5'/>");
  EXPECT_EQ(row->Job, 124);
  EXPECT_THAT(row->Quests, testing::ElementsAre(3, 1));
  run("assert(made.level == 0, 'a row of the script has read a column')");

  // A parser may change the very text that is being read.
  run(R"(local row = SkillInfoDataItem()
         row.PreSkillLevelStr = string.rep('7', 40) .. ',22,333'
         Patch.Set(GameTools, 'IntParse', function(text) row.PreSkillLevelStr = 'gone'; return #text end)
         local lengths = row.PreSkillLevel
         assert(lengths[1] == 40 and lengths[2] == 2 and lengths[3] == 3))");
}

TEST(Column, HasItsDefaultInATableOnly) {
  Own<Sample> read = Read("<row/>"), made = Make<Sample>();
  for (const Own<Sample>& row : {read, made}) {
    // Compares which object is held, not its fields, to tell the row read from a table from the
    // one made directly.
    const bool inATable = row == read;
    EXPECT_EQ(row->ID, 0);
    EXPECT_EQ(row->Photo, inATable ? "icon" : "");
    EXPECT_EQ(row->Job, inATable ? 123 : 0);
    EXPECT_FALSE(row->Open);
    EXPECT_EQ(row->Cached, inATable);
    EXPECT_FALSE(row->Flag);
    EXPECT_EQ(row->Fight, inATable);
    EXPECT_EQ(row->Kind, inATable ? kCircle : kNone);
    EXPECT_EQ(row->Time, 3);
    EXPECT_EQ(row->Position, Vector3(0));
    EXPECT_TRUE(row->Quests.empty());
    EXPECT_FALSE(row->Way.IsThere());
    // A Nullable without OrNothing is there once a table row is read, even if the attribute is
    // missing. Way, with OrNothing, stays absent in both objects.
    EXPECT_EQ(row->Script.IsThere(), inATable);
    EXPECT_TRUE(row->AllParts.empty());
  }
  // An empty text is one, but no number. A default that is a text stands only for a missing one.
  Own<Sample> row = Read("<row Photo='' Job='' Time=''/>");
  EXPECT_EQ(row->Photo, "");
  // The empty text is no number, so the numeric default 123 steps in. Time has the text "3" as its
  // default, which gives way to the empty text, and that converts to 0.
  EXPECT_EQ(row->Job, 123);
  EXPECT_EQ(row->Time, 0);
}

// A default that doesn't fit its field doesn't compile.
template <class Default, class Field>
constexpr bool kFits = std::is_convertible_v<Column::WithDefault<Default>, Field>;
// Text is accepted for fields that are parsed from text, such as vectors and lists, and a whole
// number for a float.
static_assert(kFits<int, float> && kFits<const char*, Vector3> && kFits<const char*, std::vector<int>>);
static_assert(!kFits<const char*, bool> && !kFits<int, std::string> && !kFits<double, int> &&
              !kFits<int, bool> && !kFits<int, Vector3>);

// The kind of a default is checked by the compiler, its range only when the column is converted:
// 300 is above the 255 of a uint8_t and throws. The largest int64_t must come through without
// being rounded.
TEST(Column, RefusesADefaultThatItsFieldCantHold) {
  EXPECT_THROW(Column("Job").Initially(300).As<uint8_t>(), Error);
  EXPECT_EQ(Column("ID").Initially(INT64_MAX).As<int64_t>(), INT64_MAX);
}

// No table row is being read here, so the Or default is passed over and the enumerator with value
// 0 results, while the Initially default is taken.
TEST(Column, GivesARowOfAScriptItsFirstEnumerator) {
  enum Kind : uint8_t { kPlain, kRare };
  EXPECT_EQ(Column("Kind").Initially(kRare).As<Kind>(), kRare);
  EXPECT_EQ(Column("Kind").Or(kRare).As<Kind>(), kPlain);
}

class Strict : public Object {
 public:
  int COLUMN(ID).Required();
  std::vector<int> COLUMN(Tasks).Required();
};

class RowMapTest : public TableTest {
 protected:
  // Returns the error text together with the number of rows kept. The map is declared outside the
  // try block so that it can still be counted after the throw.
  static std::string ErrorOf(const std::string& xml) {
    RowMap<int, Strict> rows;
    try {
      ConfigFile(Loaded(xml)).Reload(rows, "r/s", &Strict::ID, Repeated::kFails);
    } catch (const Error& error) {
      return fmt::format("{}; {} read", error.what(), rows.size());
    }
    return "none";
  }
};

// Places count from one, so the second element is "r/s 2". The row before the fault stays in the
// map, hence "1 read" each time.
TEST_F(RowMapTest, AFaultEndsTheTableAndTellsThePlace) {
  const std::string first = "<r><s ID='1' Tasks='2,3'/>";
  EXPECT_EQ(ErrorOf(first + "</r>"), "none");
  EXPECT_EQ(ErrorOf(first + "<s Tasks='1'/></r>"), "r/s 2: ID: '' is not a number that fits; 1 read");
  EXPECT_EQ(ErrorOf(first + "<s ID='2'/></r>"), "r/s 2: Tasks: '' is not a number that fits; 1 read");
  // For a required list every piece must be a number; the gap between the two commas is enough to
  // fail.
  EXPECT_EQ(ErrorOf(first + "<s ID='2' Tasks='1,,2'/></r>"),
            "r/s 2: Tasks: '' is not a number that fits; 1 read");
  EXPECT_EQ(ErrorOf(first + "<s ID='1' Tasks='1'/></r>"), "r/s 2: the key 1 stands twice; 1 read");
}

// The row has a group but neither ID nor Tasks, so constructing it throws. Group 1 must not be
// left behind empty.
TEST_F(RowMapTest, AFaultLeavesNoGroupWithoutRows) {
  RowGroups<int, Strict> groups;
  EXPECT_THROW(ConfigFile(Loaded("<r><s Group='1'/></r>")).Reload(groups, "r/s", "Group"), Error);
  EXPECT_TRUE(groups.empty());
}

// A replacing row takes over the place of the first one with its key, so 'c' comes before 'b'. The
// ignoring rules keep 'a'; the logged one also writes its prefix followed by the key.
TEST_F(RowMapTest, RepeatedKeysFollowTheTablesRule) {
  const std::string xml = "<r><part ID='1' Name='a'/><part ID='2' Name='b'/><part ID='1' Name='c'/></r>";
  auto names = [&](const Repeated& repeated) {
    RowMap<int, Part> rows;
    ConfigFile(Loaded(xml)).Reload(rows, "r/part", &Part::ID, repeated);
    std::string joined;
    for (Part* row : rows.List()) joined += row->Name;
    return joined;
  };
  EXPECT_EQ(names(Repeated::kReplaces), "cb");
  EXPECT_EQ(names(Repeated::kIgnored), "ab");
  EXPECT_TRUE(mLog.empty());
  EXPECT_EQ(names(Repeated::Logged("again: ")), "ab");
  EXPECT_TRUE(Logged("again: 1"));
}

TEST_F(RowMapTest, OnlyALoadedFileChangesTheRowsAndTheFlags) {
  RowMap<int, Part> rows;
  bool before = false, after = false;
  auto read = [&](const Own<Object>& file) {
    // The position of each Mark matters: the first flag is set before the rows are read, the
    // second only if Reload returns without throwing.
    return bool(ConfigFile(file).Mark(before).Reload(rows, "r/part", &Part::ID).Mark(after));
  };
  // The call stands first so that both flags are looked at after it has run. Without a file
  // neither is set and the result is false.
  EXPECT_FALSE(read(nullptr) || before || after);
  EXPECT_THROW(read(Make<TextAsset>("damaged")), Error);
  EXPECT_TRUE(before && !after);
  EXPECT_TRUE(read(Loaded("<r><part ID='1'/></r>")) && after);
  // The absent file leaves row 1 in place, and Merge adds row 2 instead of starting afresh, which
  // makes two. The empty file further down does count as loaded, and so clears the map.
  read(nullptr);
  ConfigFile(Loaded("<r><part ID='2'/></r>")).Merge(rows, "r/part", &Part::ID);
  EXPECT_EQ(rows.size(), 2);
  read(Make<TextAsset>(""));
  EXPECT_EQ(rows.size(), 0);
}

// One file is merged into four containers, whose types decide what the remaining arguments mean: a
// grouping column, an outer and an inner key, a key and a value column, or a single column.
TEST_F(RowMapTest, ThePlaceSaysHowRowsAreKept) {
  RowGroups<int, Part> groups;
  RowMaps<std::string, int, Part> maps;
  tsl::ordered_map<int, double> rates;
  std::vector<std::string> names;
  ConfigFile(
      Loaded(
          "<r><p ID='1' Name='a' Kind='7' Rate='.5'/><p ID='2' Name='b' Kind='7'/><p ID='1' Name='b'/></r>"))
      .Merge(groups, "r/p", "Kind")
      .Merge(maps, "r/p", &Part::Name, [](const Part& row) { return row.ID * 10; })
      .Merge(rates, "r/p", "ID", "Rate", Repeated::kIgnored)
      .Merge(names, "r/p", "Name");
  EXPECT_EQ(FirstWhere(*Lookup(groups, 7), &Part::Name, "b")->ID, 2);
  EXPECT_EQ(AllWhere(maps["b"], &Part::ID, 1).size(), 1);
  EXPECT_THROW(FirstWhere(std::vector<Own<Part>>{nullptr}, &Part::ID, 1), Error) << "a script's nil";
  // The inner key is ID * 10, so 20 under "b" is the row with ID 2. Under "a" there is only 10,
  // and the fallback -1 is returned.
  EXPECT_EQ(FieldOrNothing(LookupRow(maps, "b", 20), &Part::ID), 2);
  EXPECT_EQ(FieldOr(LookupRow(maps, "a", 20), &Part::ID, -1), -1);
  // The third row repeats ID 1 without a Rate; as repeated keys are ignored, the .5 of the first
  // stays.
  EXPECT_EQ(*Lookup(rates, 1), 0.5);
  EXPECT_THAT(names, testing::ElementsAre("a", "b", "b"));
}

}  // namespace
}  // namespace game
