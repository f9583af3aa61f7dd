/*
 * Checks the border between configuration tables and Lua scripts. Scripts load documents, pass
 * elements to the C++ readers, replace steps of the loader and receive rows as Lua tables. The
 * fixture starts a LuaManager, and its Run hands one value to a piece of code and returns the text
 * that comes back. The remaining tests look at how long rows live after a script has cleared them,
 * and at which table comes first in a tier.
 */
#include "app/scripting/LuaManager.h"
#include "config/ScriptRows.h"
#include "config/TableTest.h"
#include "config/game/GameData.h"
#include "config/game/LevelData.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

class TablesForScriptsTest : public TableTest {
 protected:
  TablesForScriptsTest() { SceneObject::Create("Scripts").Add<LuaManager>(); }
  // The rows are static, so clearing them through temporary objects empties them for the next
  // test.
  ~TablesForScriptsTest() override {
    GameData().Clear();
    LevelData().Clear();
  }

  // The argument reaches the code as "...", and the code must return something that converts to a
  // string.
  template <class T>
  static std::string Run(const std::string& code, const T& argument) {
    return LuaManager::Instance->Lua()->Compile(code, "test")->operator()<std::string>(argument);
  }
};

// An attribute or a path that isn't there is nil to a script. The scene parsed from the script is
// then found under its ID 7, which shows that the element arrived in C++ intact.
TEST_F(TablesForScriptsTest, ScriptsReadDocumentsAndHandThemToReaders) {
  EXPECT_EQ(Run(R"(local document = TbXml.Load(...)
                   local scene = document.docNode:GetNodes('r/s')[1]
                   GameData.ParseSceneXml(document.docNode, 'r/s')
                   return table.concat({scene:GetIntValue('ID', 0), tostring(scene:GetValue('None')),
                                        tostring(scene:GetNodes('none')), GameData.GetSceneInfo(7).mName}, ' '))",
                PackTable("<r><s ID='7' Name='Wood'/></r>")),
            "7 nil nil Wood");
}

// Who holds an element of the document would be left with freed memory.
TEST_F(TablesForScriptsTest, AReplacedStepCantReadMoreElementsThanTheFileHas) {
  // Seven zero bytes are one complete element in the packed form: three 16-bit numbers and a
  // closing byte. The reader kept by the script stands just before them, so the extra element is
  // well formed and only the count of elements can refuse it.
  std::string_view oneMore("\0\0\0\0\0\0\0", 7);
  EXPECT_THAT(Run(R"(local step, used = Patch.Original(TbXmlDeserializer, 'DeserializeValuePool')
                     Patch.Set(TbXmlDeserializer, 'DeserializeValuePool', function(self, reader, document)
                       step(self, reader, document)
                       used = {reader, 0, document}
                     end)
                     TbXml.Load(...)
                     Patch.Remove(TbXmlDeserializer, 'DeserializeValuePool')
                     local reader = TbXmlDeserializer()
                     return select(2, pcall(reader.DeserializeNode, reader, table.unpack(used))))",
                  PackTable("<r><s/></r>").append(oneMore)),
              testing::HasSubstr("more than the file has"));
}

TEST_F(TablesForScriptsTest, RowsBecomeTablesOfTheScripts) {
  LevelData::LoadLevelBreakDataComplete(
      Loaded("<level_breaks><level_break Level='3'/><level_break Level='9' MaxRatio='4'/></level_breaks>"),
      {});
  // The pieces are the number of rows, the type of the second and its value 4, read by the field
  // name max_ratio and not by the column name.
  EXPECT_EQ(Run("local rows = ... return #rows .. type(rows[2]) .. rows[2].max_ratio",
                ScriptTablesOf(LevelData::mLevelBreak.List())),
            "2table4");
}

TEST_F(TablesForScriptsTest, ATableThatAScriptEmptiesKeepsItsRowsUntilTheFrameEnds) {
  LevelData::LoadLevelBreakDataComplete(
      Loaded("<level_breaks><level_break Level='3' MaxRatio='4'/></level_breaks>"), {});
  // The Ref doesn't keep the row alive, so it shows when the row goes: still readable after Clear,
  // gone once the frame has ended.
  const Ref row = LevelData::mLevelBreak.Find(3);  // as code that calls a replaced operation holds it
  LuaManager::Instance->Lua()->Run("LevelData():Clear()", "test");
  EXPECT_TRUE(LevelData::mLevelBreak.empty());
  ASSERT_TRUE(row);
  EXPECT_EQ(row->max_ratio, 4);
  Frame();
  EXPECT_FALSE(row);
}

// The cast gives null for another type, so each check holds only if that table is the first of its
// tier.
TEST(ConfigTier, ItsTablesComeInTheOrderOfTheirPlaces) {
  EXPECT_TRUE(dynamic_cast<GameData*>(MakeTier(ConfigTier::Base).front().Get()));
  EXPECT_TRUE(dynamic_cast<LevelData*>(MakeTier(ConfigTier::Extend).front().Get()));
}

}  // namespace
}  // namespace game
