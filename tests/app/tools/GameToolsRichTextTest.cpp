/*
 * Checks the rewriting of rich text: emoji codes, protected chat tags, colour and size markup,
 * mails and quest formulas. Most cases are plain text in, text out. Two tests depend on shared
 * state: the chat test fills a static list of protected names and empties it again, and the
 * formula test builds a role in the scene whose properties the formula then reads.
 */
#include "EngineTest.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "features/social/chat/ChatDataprovider.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {
namespace {

TEST(GameToolsRichText, TurnsEmojiCodesIntoTagsAndBack) {
  // Each row is run in both directions, so it must be reversible. #3 becomes emoji_03_01 and comes
  // back without the padding zero; #43 stays text, while #42 is still converted. Codes inside a
  // bracketed tag are left alone, even if its link is never closed.
  struct {
    const char* typed;
    const char* tagged;
  } cases[] = {
      {"a#3b#43", "a[#emoji_03_01]b#43"},
      {"#0#42", "[#emoji_00_01][#emoji_42_01]"},
      {"忍#12者", "忍[#emoji_12_01]者"},
      {"<a attr='clj'>[-1#123]</a>", "<a attr='clj'>[-1#123]</a>"},
      {"<a attr='clj'>[-1#12]</a>#1", "<a attr='clj'>[-1#12]</a>[#emoji_01_01]"},
      {"<a attr='clj'>[-1忍#12]", "<a attr='clj'>[-1忍#12]"},
      {"# 5", "# 5"},
  };
  for (const auto& [typed, tagged] : cases) {
    EXPECT_EQ(GameTools::EmojiFormat(typed), tagged);
    EXPECT_EQ(GameTools::FormatToEmoji(tagged), typed);
  }
  // Near misses of the emoji tag, with a number before the # or without an emoji name, must not be
  // turned back into codes.
  EXPECT_EQ(GameTools::FormatToEmoji("[2#emoji_03_01][#link]"), "[2#emoji_03_01][#link]");
}

TEST(GameToolsRichText, TakesProtectedTagsOutOfAChatLine) {
  // Only bracketed tags that contain a listed name are taken out, which is why [#other] stays in
  // the pattern while "my Sword{1}" is replaced.
  ChatDataprovider::mChatSafeParmList = {"Sword{1}"};
  std::string pattern;
  std::vector<std::string> tags =
      GameTools::FormatContentText("{x} [-1#Sword{1}] [#other] [5#my Sword{1}]", pattern);
  // Braces that the player typed are swapped for other characters, so that the only braces left
  // are the placeholders. Otherwise filling the pattern would take the {1} of the sword's name for
  // the second tag.
  EXPECT_EQ(pattern, "ぷxஐ {0} [#other] {1}");
  EXPECT_EQ(tags, (std::vector<std::string>{"[-1#Swordぷ1ஐ]", "[5#my Swordぷ1ஐ]"}));
  EXPECT_EQ(FillPattern(pattern, ValueList(tags.begin(), tags.end())),
            "ぷxஐ [-1#Swordぷ1ஐ] [#other] [5#my Swordぷ1ஐ]");

  // Equal tags share one placeholder.
  GameTools::FormatContentText("[#Swordぷ1ஐ] [#Swordぷ1ஐ]", pattern);
  EXPECT_EQ(pattern, "{0} {0}");

  // The list is static and would outlast this test. With nothing in it no tag is protected, and
  // the line comes back unchanged.
  ChatDataprovider::mChatSafeParmList.clear();
  EXPECT_TRUE(GameTools::FormatContentText("[#other]", pattern).empty());
  EXPECT_EQ(pattern, "[#other]");
}

TEST(GameToolsRichText, AddsAndRemovesMarkup) {
  EXPECT_EQ(GameTools::ColorFormat("a<color=#fff>b\nc</color>d<color=#000>e</color>"), "ab\ncde");
  EXPECT_EQ(GameTools::ClearMailLinkFormat("a<copy>b</copy>"), "ab");
  EXPECT_EQ(GameTools::GameHelpFormat("【b】x【/b】\\ny"), "<b>x</b>\ny");
  EXPECT_EQ(GameTools::SetMyText("a b"), "a\u00A0b");
  EXPECT_EQ(GameTools::FromRGB(255, 0, 15), "#FF000F");
  EXPECT_EQ(GameTools::FromRGB(256, 0, 0), "#1000000");
  // The colour goes inside the size, and the space after a colon is optional, as the cases below
  // show.
  EXPECT_EQ(GameTools::FromRGB("color:rgb(255, 0, 0);font-size:24px", "hi"),
            "<size=24><color=#FF0000>hi</color></size>");
  EXPECT_EQ(GameTools::FromRGB("font-size:8px", "hi"), "<size=8>hi</size>");
  EXPECT_EQ(GameTools::FromRGB("font-size: 100px", "hi"), "<size=100>hi</size>");
  // Declarations that give no usable colour or whole pixel size leave the text bare. The
  // background colour is here because its name ends in "color" and must not be taken for the
  // text's own.
  for (const char* other : {"color:red", "font-size:big", "font-size: 1.5em", "font-weight: 700",
                            "font-family: 微软雅黑", "background-color: rgb(255, 0, 0)"})
    EXPECT_EQ(GameTools::FromRGB(other, "hi"), "hi");
  // The two numbers bound the part that gives way, the end excluded: "bc" at 1 and 2 is replaced
  // by X. A start beyond the text appends instead.
  EXPECT_EQ(GameTools::GetNewString("abcdef", "", "X", 1, 3), "aXdef");
  EXPECT_EQ(GameTools::GetNewString("abc", "", "X", 9, 2), "abcX");
}

TEST(GameToolsRichText, ReadsMailsAsJsonOrAsTheyAre) {
  // What isn't a JSON object is shown as it stands, even "12", which is valid JSON. An object
  // without content, or with null, gives an empty text.
  EXPECT_EQ(GameTools::MailJson("plain text"), "plain text");
  EXPECT_EQ(GameTools::MailJson("12"), "12");
  EXPECT_EQ(GameTools::MailJson(""), "");
  EXPECT_EQ(GameTools::MailJson(R"({"content": "hello"})"), "hello");
  EXPECT_EQ(GameTools::MailJson(R"({"useCustomSysInfo": 1, "content": "no such text"})"), "no such text");
  EXPECT_EQ(GameTools::MailJson("{}"), "");
  EXPECT_EQ(GameTools::MailJson(R"({"content": null})"), "");
}

class QuestFormula : public EngineTest {};

TEST_F(QuestFormula, IsFilledWithTheRolesProperties) {
  // This has to come before the units are made: with no role to ask, the whole formula is empty.
  EXPECT_EQ(GameTools::FormatFormula("@Level"), "");

  UnitObjectManager& units = SceneObject::Create("Launch").Add<UnitObjectManager>();
  RoleObject& role = SceneObject::Create("Role").Add<RoleObject>();
  Own<GameSceneObj> data = Make<GameSceneObj>();
  // One name is the beginning of the other on purpose. If @Level were replaced wherever it occurs,
  // @LevelMax would turn into "30Max".
  data->UpdateProperty("Level", Var(VarType::Int, 30));
  data->UpdateProperty("LevelMax", Var(VarType::Float, 2.5));
  data->UpdateProperty("Dead", Var(VarType::Bool, true));
  data->UpdateProperty("Name", Var(VarType::String, "x"));
  role.SetDataObject(data);
  units.mRoleObject = &role;

  // A true boolean counts as 1. A text property or one that doesn't exist counts as 0, so the
  // result remains an arithmetic expression.
  EXPECT_EQ(GameTools::FormatFormula("(@Level+@LevelMax)*2-@Dead"), "(30+2.5)*2-1");
  EXPECT_EQ(GameTools::FormatFormula("@Name+@Missing+7"), "0+0+7");
  using Parameters = tsl::ordered_map<std::string, std::string>;
  EXPECT_EQ(GameTools::FormatFormula("@Level*count", Parameters{{"count", "4"}}), "30*4");
  // A parameter's value isn't searched for properties in its turn, so @Level stays as written. An
  // empty value leaves the parameter's name in place.
  EXPECT_EQ(GameTools::FormatFormula("x+1", Parameters{{"x", "@Level"}}), "@Level+1");
  EXPECT_EQ(GameTools::FormatFormula("x", Parameters{{"x", ""}}), "x");
}

}  // namespace
}  // namespace game
