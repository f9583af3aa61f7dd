/*
 * Runs the table compiler on small content folders and checks its complaints and the files it
 * writes. Each test fills a PackedContent with tables, sprites or panels and calls CompileTables,
 * which returns the complaints as text, empty when there are none. Several tests compile, change
 * one file and compile again, so they also cover what must be checked or removed on a later run.
 * Compiled texts are read back with TbXml, the reader that the game code uses.
 */
#include <gmock/gmock.h>

#include "PackedContent.h"
#include "config/binary/TbXml.h"
#include "engine/assets/PackageFile.h"

namespace game {
namespace {

using testing::ElementsAre;

// The ID belongs to the attributes too, so a case may choose one that is already taken.
std::string Quest(const std::string& attributes) {
  return "<quests><quest " + attributes + "/></quests>";
}

// The texts of a compiled table, by their IDs.
std::vector<std::string> CompiledTexts(const PackedContent& content, const std::string& table) {
  // The table name may contain folders, as in "lan/de/uistring", and is followed below "compiled".
  auto document = TbXml::Load(engine::PackageFile::ReadAll(content.folder / "compiled" / (table + ".bytes")));
  std::vector<std::string> texts;
  for (const TbXmlNode* row : document->docNode().ElementsAt("uistrings/uistring"))
    texts.push_back(row->GetStringValue("ID") + " " + row->GetStringValue("Value"));
  return texts;
}

TEST(TableCompilerTest, AFaultNamesItsFileRowAndField) {
  // Each text becomes a second quest table beside one that holds quest 1. That is why repeating ID
  // 1 names the other file, and why of '1;3' only the 3 is missing. In '3,1O' the last character
  // is the letter O, not a zero.
  const std::pair<std::string, std::string> cases[] = {
      {"<quests>", "b/quest.xml: no element found"},
      {"<quest/>", "b/quest.xml: its root is quest, but quests in "},
      {Quest("ID='1'"), "a/quest.xml too"},
      {"<quests><quest ID='2'/><quest ID='2'/></quests>", "b/quest.xml: quest 2 is there 2 times"},
      {Quest("ID='2' AwardID='9'"), "b/quest.xml: quest 2, AwardID: there is no reward 9"},
      {Quest("ID='2' preQuestList='1;3'"), "b/quest.xml: quest 2, preQuestList: there is no quest 3"},
      {Quest("ID='2' Photo='Textures/Fox'"), "b/quest.xml: quest 2, Photo: there is no Textures/Fox"},
      {Quest("ID='2' SubmitNpcPos='8;0;5'"), "b/quest.xml: quest 2, SubmitNpcPos: 8;0;5 is no place"},
      {Quest("ID='2' itemList='3,1O'"), "b/quest.xml: quest 2, itemList: 3,1O has letters among its digits"},
      {Quest("ID='2' LibertySubmit='true'"), "b/quest.xml: quest 2: it has no AwardID"}};
  // Every case starts from a new folder, so no complaint can stem from the case before.
  for (const auto& [table, complaint] : cases) {
    PackedContent content;
    content.Add("Textures/Owl.xml", "<Sprite/>");
    // This quest must pass by itself, and its Photo needs the sprite added above. The first
    // compilation proves that, so the later complaint comes from the second file.
    content.Add("tables/a/quest.xml",
                Quest("ID='1' Type='1' TitleID='' SceneID='0' AwardID='0' CriteriaList='' "
                      "LibertySubmit='true' CompleteInfoID='' CompleteDetailsID='' Photo='Textures/Owl'"));
    ASSERT_EQ(content.CompileTables(), "");
    content.Add("tables/b/quest.xml", table);
    EXPECT_THAT(content.CompileTables(), testing::HasSubstr(complaint));
  }
}

// The text table is written once and stays as it is between the rounds. The second compilation
// must still know its IDs, or it couldn't tell that "Yse" is missing.
TEST(TableCompilerTest, APanelsTextsAreThereWhenOnlyThePanelHasChanged) {
  PackedContent content;
  content.Add("tables/lan/en/uistring.xml", "<uistrings><uistring ID='Yes' Value='Yes'/></uistrings>");
  for (auto [key, complaint] :
       {std::pair("Yes", ""), {"Yse", "object 'A', key: there is no lan/en/uistring Yse"}}) {
    content.Add("panels/a/APanel.xml", fmt::format("<Template><Object name='A' key='{}'/></Template>", key));
    EXPECT_THAT(content.CompileTables(), testing::HasSubstr(complaint));
  }
}

// A comma separates the lines, and the text ID stands before the first colon. Hello is in the
// string table, Bye is not, and the complaint names the option, the field and the ID.
TEST(TableCompilerTest, EachLineOfAnNpcIsThere) {
  PackedContent content;
  content.Add("tables/lan/en/queststring.xml",
              "<queststrings><queststring ID='Hello' Value='Hello'/></queststrings>");
  content.Add(
      "tables/func_npc_option.xml",
      "<func_npc_options><func_npc_option ID='7' BubbleTalk='Hello:12:Wave:3,Bye:13'/></func_npc_options>");
  EXPECT_THAT(content.CompileTables(),
              testing::HasSubstr("func_npc_option 7, BubbleTalk: there is no lan/en/queststring Bye\n"));
}

// The old output has to go along with its source. Otherwise chaptr.bytes would remain beside the
// new file, although no table stands behind it any more.
TEST(TableCompilerTest, ARenamedFileIsCompiledAnew) {
  PackedContent content;
  content.Add("tables/chaptr.xml", "<chapters/>");
  content.Add("tables/lan/en/uistring.xml", "<uistrings/>");
  ASSERT_EQ(content.CompileTables(), "");
  std::filesystem::rename(content.folder / "content/tables/chaptr.xml",
                          content.folder / "content/tables/chapter.xml");
  ASSERT_EQ(content.CompileTables(), "");
  EXPECT_TRUE(std::filesystem::exists(content.folder / "compiled/chapter.bytes"));
  EXPECT_FALSE(std::filesystem::exists(content.folder / "compiled/chaptr.bytes"));
}

// The German table has only Yes, so it keeps 'Ja' and takes No from English, in the order of the
// English rows. The English table must come out unchanged.
TEST(TableCompilerTest, ABegunTranslationIsFilledUpInEnglish) {
  PackedContent content;
  content.Add("tables/a/lan/en/uistring.xml",
              "<uistrings><uistring ID='Yes' Value='Yes'/><uistring ID='No' Value='No'/></uistrings>");
  content.Add("tables/a/lan/en/namestring.xml", "<namestrings/>");
  content.Add("tables/b/lan/de/uistring.xml", "<uistrings><uistring ID='Yes' Value='Ja'/></uistrings>");
  ASSERT_EQ(content.CompileTables(), "");
  EXPECT_THAT(CompiledTexts(content, "lan/de/uistring"), ElementsAre("Yes Ja", "No No"));
  EXPECT_THAT(CompiledTexts(content, "lan/en/uistring"), ElementsAre("Yes Yes", "No No"));
  // There is no German namestring file at all, and the English one has no rows, yet a compiled
  // table is expected for the language.
  EXPECT_TRUE(std::filesystem::exists(content.folder / "compiled/lan/de/namestring.bytes"));
}

}  // namespace
}  // namespace game
