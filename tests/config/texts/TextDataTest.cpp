/*
 * Checks TextData, which loads the text tables of the selected language and answers a text in the
 * form that its user needs. The getters differ in how they treat tags in square brackets, numbered
 * placeholders and percent signs. Quest texts also take the player's name, looked up in the role
 * at each call. The UI texts are read first, and without them Init reads nothing else.
 */
#include "config/texts/TextData.h"

#include "app/settings/PlayerPrefsManager.h"
#include "config/TableTest.h"
#include "engine/scene/SceneObject.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {
namespace {

class TextDataTest : public TableTest {
 protected:
  ~TextDataTest() override { TextData().Clear(); }

  void PutTexts(const std::string& table, const std::string& rows) {
    // The root element is the table's name with an s, as in uistrings.
    PutTable(table, fmt::format("<{0}s>{1}</{0}s>", table, rows));
  }

  PlayerPrefsManager& settings = SceneObject::Create("Settings").Add<PlayerPrefsManager>();
};

TEST_F(TextDataTest, LooksTextsUpInEachForm) {
  PutTexts(
      "uistring",
      "<uistring ID='color' Value='Hp[color=#ff0000]low[/color]'/><uistring ID='plain' Value='a[b]\\nc'/>"
      "<uistring ID='fill' Value='50% {0}[{9}]'/><uistring ID='empty' Value=''/>"
      "<uistring ID='plain' Value='again'/>");
  PutTexts("queststring", "<queststring ID='q' Value='Go, {Name}: {0}'/><queststring ID='q' Value='again'/>");
  TextData().Init();

  EXPECT_EQ(TextData::GetText("color"), "Hp<color=#ff0000>low</color>");
  // The tag [b] stays as it is here, while the text with a colour tag had its brackets changed.
  // The written backslash and n become a line break in both tables' manner.
  EXPECT_EQ(TextData::GetText("plain"), "a[b]\nc");
  // An empty text answers with its ID, just like an absent one.
  EXPECT_EQ(TextData::GetText("empty"), "empty");
  EXPECT_EQ(TextData::GetText("absent"), "absent");
  // The same text in four forms. Percent signs are doubled where the result is a format string, so
  // that formatting it gives back a single one; the Lua forms also turn each numbered placeholder
  // into %s.
  EXPECT_EQ(TextData::GetCSharpText("fill"), "50%% {0}<{9}>");
  EXPECT_EQ(TextData::GetTextByLua("fill"), "50%% %s<%s>");
  EXPECT_EQ(TextData::GetTextByLuaNoPercent("fill"), "50% %s<%s>");
  EXPECT_EQ(TextData::GetLuaTextByNoSharp("fill"), "50%% %s[%s]");
  // There is no role yet, so {Name} stays in the text.
  EXPECT_EQ(TextData::GetQuestByLua("q"), "Go, {Name}: %s");

  UnitObjectManager& units = SceneObject::Create("Units").Add<UnitObjectManager>();
  RoleObject& role = SceneObject::Create("Role").Add<RoleObject>();
  Own<GameSceneObj> object = Make<GameSceneObj>();
  object->UpdateProperty("Name", Var(VarType::String, "Fox"));
  role.SetDataObject(object);
  units.mRoleObject = &role;
  EXPECT_EQ(TextData::GetQuestByLua("q"), "Go, Fox: %s");
  object->UpdateProperty("Name", Var(VarType::String, "100%{0}"));
  // The name lands in a format string, so its percent sign is doubled, but its own {0} must not
  // become a placeholder.
  EXPECT_EQ(TextData::GetQuestByLua("q"), "Go, 100%%{0}: %s");
  object->UpdateProperty("PlayerTemp", Var(VarType::Int, 2));
  // With PlayerTemp 2 the role's own name is no longer used.
  EXPECT_EQ(TextData::GetQuestByLua("q"), "Go, ABook_Client_0009: %s");
  role.SetDataObject(nullptr);
  EXPECT_EQ(TextData::GetQuestByLua("q"), "Go, {Name}: %s");

  // A repeated quest ID is logged, whereas a repeated UI text passes silently.
  EXPECT_TRUE(Logged("queststring.xml Repeat ID:q"));
  EXPECT_FALSE(Logged("plain"));
  // Values are chosen by number and not by order, and {2}, which has no value, stays.
  EXPECT_EQ(TextData::FormatText("[b]{1}{0}{2}", {Value("x"), Value(5)}), "<b>5x{2}");
}

TEST_F(TextDataTest, ReadsTheSelectedLanguageAndNothingWithoutUiTexts) {
  settings.SetSelectLanguage("en");
  TextData().Init();
  EXPECT_THAT(mRequests, testing::ElementsAre("Config/lan/en/uistring"));
  mRequests.clear();
  // An empty table is enough for Init to go on to the others.
  PutTable("lan/en/uistring", "<uistrings/>");
  TextData().Init();
  // The talk bubbles are the one table read from outside the language's folder.
  EXPECT_THAT(mRequests, testing::ElementsAre("Config/lan/en/uistring", "Config/lan/en/queststring",
                                              "Config/lan/en/namestring", "Config/lan/en/propstring",
                                              "Config/lan/en/systemstring", "Config/talk_content",
                                              "Config/lan/en/ui_limit_string"));
}

TEST_F(TextDataTest, DrawsATipButNeverTheLast) {
  PutTable("uistring", "<uistrings/>");
  PutTexts("systemstring",
           "<systemstring ID='UI_Tips_1' Value='one {0}'/><systemstring ID='UI_Tips_2' Value='two'/>"
           "<systemstring ID='Err_1' Value='error'/>");
  TextData().Init();
  EXPECT_EQ(TextData::GetSystemText("Err_1"), "error");
  // Two tips are counted and the last is never drawn, which leaves only the first. Repeating the
  // draw makes a wrong range very likely to show.
  for (int i = 0; i < 20; ++i) EXPECT_EQ(TextData::GetTipsRandom(), "one %s");
}

TEST_F(TextDataTest, ReadsTalkBubblesAndLimits) {
  PutTexts("uistring", "<uistring ID='hello' Value='Hello'/>");
  PutTexts("talk_content",
           "<talk_content ID='1' LastTime='2.5'><talk_content_item ID='7' Content='hello'/></talk_content>"
           "<talk_content ID='2'/>");
  PutTexts("ui_limit_string", "<ui_limit_string ID='a' Value='x'/><ui_limit_string ID='b' Value='x'/>");
  TextData().Init();
  // The content of a bubble is the ID of a UI text, so 'hello' answers "Hello".
  EXPECT_EQ(TextData::GetTalkContentData(1)->GetText(), "Hello");
  // A talk without any item isn't kept.
  EXPECT_EQ(TextData::GetTalkContentData(2), nullptr);
  EXPECT_EQ(TextData::ByIDGetUILimitItemData("b")->Value, "x");
  // Both rows hold 'x', and the search by value gives the first in the file.
  EXPECT_EQ(TextData::ByValueGetUILimitItemData("x")->ID, "a");
  EXPECT_EQ(TextData::ByValueGetUILimitItemData("y"), nullptr);
}

}  // namespace
}  // namespace game
