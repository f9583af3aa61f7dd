/*
 * Checks the export of config rows as a Lua script. Rows are handed to the exporter one at a time,
 * LuaGo writes the script, and the test reads the file back, first as text and then by running it.
 * RowTransfer is a singleton whose state would reach into the next test, hence the release in the
 * fixture.
 */
#include "app/export/CShapeToLua.h"

#include "EngineTest.h"
#include "app/export/ExportRows.h"
#include "engine/storage/Files.h"
#include "script/Environment.h"

using namespace game;

class CShapeToLuaTest : public EngineTest {
 protected:
  ~CShapeToLuaTest() override { RowTransfer::Release(); }
  std::string Written() {
    return engine::ReadFile(engine::AppPaths::Persistent() / "AssetData/Lua/Game/Config/RowConf.lua.txt")
        .value_or("");
  }
};

TEST_F(CShapeToLuaTest, RowsHoldOnlyWhatDiffers) {
  RowTransfer& exporter = RowTransfer::Instance();
  exporter.ConfigToLuaTable(ExportedRow{9});  // not asked for
  exporter.m_bNeedGenerate = true;
  // The base table takes the commonest value of a field, or the first when none repeats: Quality 1
  // and Bound false occur in two of the three rows, while the Ids all differ. Row 1 therefore
  // leaves out Id and Quality, which equal the base. Empty lists become nil.
  exporter.ConfigToLuaTable(ExportedRow{
      1, 1, "it's", true, 1e10f, {1, 2}, {Make<ItemCost>(5, 6), Make<ItemCost>(7, 8)}, {{"key", "text"}}});
  exporter.ConfigToLuaTable(ExportedRow{2, 1, "same", false, 0.5f});
  exporter.ConfigToLuaTable(ExportedRow{3, 2, "same", false, 0.5f});
  exporter.LuaGo();
  EXPECT_FALSE(exporter.m_bNeedGenerate);
  EXPECT_TRUE(
      Written().starts_with("local RowConfBase = { \n"
                            "\t\tId = 1,\n"
                            "\t\tQuality = 1,\n"
                            "\t\tName = 'same',\n"
                            "\t\tBound = false,\n"
                            "\t\tWeight = 0.5,\n"
                            "\t\tLevels = nil,\n"
                            "\t\tCosts = nil,\n"
                            "\t\tTexts = nil,\n"
                            "\t\tplace = nil,\n"
                            "}\n"
                            "local RowConf = { \n"
                            "\t[1] = { \n"
                            "\t\tName = 'it\\'s',\n"
                            "\t\tBound = true,\n"
                            "\t\tWeight = 1E+10,\n"
                            "\t\tLevels = {\n"
                            "\t\t\t1,2\n"
                            "\t\t}, \n"
                            "\t\tCosts = {\n"
                            "\t\t\t[1] = {\n"
                            "\t\t\t\tID = 5,\n"
                            "\t\t\t\tCount = 6,\n"
                            "\t\t\t},\n"))
      << Written();
  EXPECT_TRUE(Written().ends_with("end\nreturn RowConf"));

  script::Environment scripts;
  scripts.SetGlobal("rows", (*scripts.Compile(Written(), "RowConf")).operator()<Value>());
  // Once the script runs, rows must show the base's values for fields they leave out and refuse
  // new fields.
  scripts.Run(R"(
    assert(rows[1].Name == "it's" and rows[1].Texts.key == 'text' and rows[1].Costs[2].Count == 8)
    assert(rows[2].Quality == 1 and rows[3].Quality == 2 and rows[3].Levels == nil)
    assert(not pcall(function() rows[3].Other = 1 end)))",
              "check");
}

TEST_F(CShapeToLuaTest, TheKeyMustBeA64BitInteger) {
  RowTransfer::Instance().m_bNeedGenerate = true;
  RowTransfer::Instance().ConfigToLuaTable(ExportedRow{1});
  // Column 1 is Quality, an int. The error must come before anything is written.
  EXPECT_THROW(RowTransfer::Instance().WriteLua("RowConf", 1), engine::Error);
  EXPECT_EQ(Written(), "");
}
