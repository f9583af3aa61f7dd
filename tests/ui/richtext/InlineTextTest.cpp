/*
 * Writes marked-up text into labels and checks what comes out: the layout's markup, the places
 * that answer a tap, the pictures drawn for it and the measured sizes. A label turns its tags into
 * output text when it is rebuilt, so Write() lets a frame pass before reading. Pictures are not in
 * the label's own mesh but in one mesh per atlas under Chat/Pictures, which has to follow the
 * label when it moves, changes or is hidden.
 */
#include "app/scripting/LuaManager.h"
#include "engine/ui/RectTransform.h"
#include "ui/PanelTest.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineText.h"
#include "ui/richtext/InlineTextEx.h"
#include "ui/richtext/SpriteGraphic.h"
#include "ui/richtext/TextSpacing.h"
#include "ui/widgets/help/NoticeHtml.h"

namespace game {

namespace {

class InlineTextTest : public PanelTest {
 protected:
  InlineTextTest() {
    AddFromClient("Textures/DynamicAtlas");
    Show(R"(<Object name='Chat' look='Group'>
              <InlineManager _Herfs='Textures/Emoji/Links'/>
              <Object name='Line' look='RichLabel' size='300 200'/>
              <Object name='Anchors' look='Box' at='0 -250' size='300 50'><InlineTextEx FontSize='24'/></Object>
              <Object name='Pictures' look='InlinePictures'/>
            </Object>
            <Object name='Alone' look='RichLabel' at='0 250'/>)");
    for (InlineTextBase* text : At("Chat").GetAll<InlineTextBase>()) {
      text->AddHrefClickEvent(
          [&](auto& type, auto& content, auto& param) { Note(type + "|" + content + "|" + param); });
      text->AddBlankClickEvent([&](const Vector3&) { Note("blank"); });
    }
  }
  InlineText& Line() { return At<InlineText>("Chat/Line"); }
  const std::string& Write(const std::string& text) {
    Line().SetContent(text);
    Frame();
    return Line().OutputText();
  }
  const std::vector<UiVertex>& Drawn(const std::string& atlas) {
    return At<SpriteGraphic>("Chat/Pictures/" + atlas).Mesh().vertices;
  }
  std::string TapText(const std::string& path, const Vector2& fromUpperLeft) {
    RectTransform& rect = At<RectTransform>(path);
    // Turns a distance right and down from the upper left corner into the rectangle's own
    // coordinates, which start in its centre with y upwards. In a label of 300 by 200, {240, 14}
    // becomes (-150 + 240, 100 - 14) = (90, 86).
    Tap(rect.LocalToScreen(rect.Size() * Vector2(-0.5f, 0.5f) + fromUpperLeft * Vector2(1, -1)));
    return Notes();
  }
};

TEST_F(InlineTextTest, TagsBecomeTheLayoutsMarkupOrStayAsTheyAre) {
  const std::string face = "<quad size=40 width=1 height=1/>";
  // A tag that cannot be resolved stays as written: an unknown picture or list, a number too large
  // for an int, an empty name, a missing bracket. In a link an underscore parts the fields, so two
  // spaces stand for one inside the name: 'Big  Kunai' is shown as Big_Kunai.
  const std::pair<std::string, std::string> cases[] = {
      {"a[0#emoji_01_02]b[#emoji_02]", "a" + face + "b" + face},
      {"[1#emoji_01_02][7#emoji_01][0#emoji_01]", "[1#emoji_01_02][7#emoji_01]" + face},
      {"[-1#Big  Kunai_item_5]", "<color=#58b858>[Big_Kunai]</color>"},
      {"[-1#{0}_other_5][-2#x_item]", "{0}x"},
      {"[0#a[0#emoji_01]]", "[0#a[0#emoji_01]]"},
      {"[x[[0#emoji_01]", "[x[" + face},
      {"[-#a][99999999999#a][0#] [-1#open", "[-#a][99999999999#a][0#] [-1#open"}};
  for (const auto& [text, output] : cases) EXPECT_EQ(Write(text), output);
  Line().TextIndent = 2;
  EXPECT_EQ(Write("a"), "<quad size=24 width=2 />a");
  EXPECT_EQ(At<InlineManager>("Chat").GetSimpleOutputText(2, 20, "[2#channel26][-1#a  b_URL]"),
            "<quad size=20 width=2 /><quad size=24 width=1 /><color=#68b8f8>a  b</color>");

  // This label has no InlineManager above it, so the picture tag stays as written and the link
  // loses its markup without getting a colour.
  At<InlineText>("Alone").SetContent("[0#emoji_01][-1#Kunai_item_5]");
  At<InlineText>("Alone").RebuildNow();
  EXPECT_EQ(At<InlineText>("Alone").OutputText(), "[0#emoji_01]Kunai");
}

TEST_F(InlineTextTest, BothHalvesOfAWrappedLinkAnswerWhereverTheTextGoes) {
  // The first three characters take 3, 3 and 4 bytes in UTF-8, so a link placed by bytes instead
  // of characters would answer in the wrong spot. The link runs over three rows and has one box
  // for each.
  Write("苦无😀 I have found [-1#a blade that is longer than a line_item_42] here");
  ASSERT_EQ(Line().HreInfos().at(0)->boxes.size(), 3);
  At<RectTransform>("Chat/Line").SetAnchoredPosition({-300, 40});
  const std::string link = "item|a blade that is longer than a line|42";
  EXPECT_EQ(TapText("Chat/Line", {240, 14}), link);
  EXPECT_EQ(TapText("Chat/Line", {20, 42}), link);
  EXPECT_EQ(TapText("Chat/Line", {20, 14}), "blank");
  EXPECT_EQ(TapText("Chat/Line", {20, 150}), "blank");

  std::string picture;
  // The name and the address both contain underscores, the sign that parts a link's fields, and
  // must still arrive whole.
  Write(NoticeHtml::Compile("<a href='http://a/b_c_d'>go_on</a>", picture));
  EXPECT_EQ(TapText("Chat/Line", {20, 14}), "URL|go_on|http://a/b_c_d");

  At<InlineTextEx>("Chat/Anchors")
      .SetContent("<a href=one>Help</a> and <a href=two>More</a><a href=x>[0#emoji_01]");
  Frame();
  EXPECT_EQ(At<InlineTextEx>("Chat/Anchors").OutputText(), "Help and More<a href=x>[0#emoji_01]");
  EXPECT_EQ(TapText("Chat/Anchors", {130, 14}), "URL|More|two");
  EXPECT_EQ(TapText("Chat/Anchors", {80, 14}), "blank");
}

TEST_F(InlineTextTest, PicturesLieInTheirTextAndPlayAndGoWithIt) {
  Write("[0#emoji_02]中[2#channel1][0#emoji_03]");
  // A picture has four corners, so 8 vertices are the two emoji and 4 the channel's picture. The
  // second emoji starts after the first (40), the letter (24) and the channel's picture (24), at
  // -150 + 88 = -62.
  ASSERT_EQ(Drawn("Emoji").size(), 8);
  ASSERT_EQ(Drawn("System").size(), 4);
  EXPECT_NEAR(Drawn("Emoji")[0].position.x, -150, 0.01);
  EXPECT_NEAR(Drawn("Emoji")[0].position.y, 100, 0.01);
  EXPECT_NEAR(Drawn("Emoji")[4].position.x, -150 + 40 + 24 + 24, 0.01);
  // The first emoji changes between two places in the atlas, the other has a single frame and must
  // not move.
  std::set<float> frames, still;
  for (int i = 0; i < 20; ++i, Frame()) {
    frames.insert(Drawn("Emoji")[0].uv.x);
    still.insert(Drawn("Emoji")[4].uv.x);
  }
  EXPECT_EQ(frames, (std::set{0.5f, 0.75f}));
  EXPECT_EQ(still.size(), 1);

  for (float x : {30, 60}) {
    At<RectTransform>("Chat/Line").SetAnchoredPosition({x, 0});
    Frame();
    EXPECT_NEAR(Drawn("Emoji")[0].position.x, x - 150, 0.01);
  }
  Write("[0#emoji_03]");
  EXPECT_TRUE(Drawn("System").empty());
  At("Chat/Line").SetActive(false);
  Frame();
  EXPECT_TRUE(Drawn("Emoji").empty());
}

TEST_F(InlineTextTest, MeasuresAreThoseOfWhatIsShownAndNoMarkupGrowsBeyondTheLimit) {
  Write("[0#emoji_01][0#emoji_01][0#emoji_01][0#emoji_01][0#emoji_01]");
  EXPECT_EQ(Line().preferredWidth(), 200);
  EXPECT_NEAR(Line().preferredHeight(), 80, 0.01);
  EXPECT_NEAR(Line().TextPreferreHeight(0, Line().Content()), 40, 0.01);
  // Five faces of 40 make 200, and an indent of 2 at font size 24 adds 48. The result, 248, lies
  // within the bounds of 100 and 400.
  EXPECT_EQ(Line().TextPreferreWidthSuit(2, 100, 400, Line().Content()), 248);
  Line().largestSize = 40;
  for (const char* loud : {"<size=400>A</size>", "<quad size=400 height=90/>"})
    EXPECT_LT(Line().TextPreferreHeight(0, loud), 50);
}

TEST_F(InlineTextTest, AScriptTurnsTypedNamesIntoLinksAndLinksIntoPlainText) {
  // The script registers three links and then has typed names in brackets replaced by them. A
  // registered link is used up by its first match, so the second [BigKunai] stays plain text.
  LuaManager::Instance->Lua()->SetGlobal("text", &Line());
  (*LuaManager::Instance->Lua()->Compile(R"(
    local link = InlineText.HrefInfo()
    link.type, link.content, link.param = 'item', 'Big Kunai', '1'
    text:AddHrefInfoItem(link)
    text:AddHrefInfo(0, 0, 'item', 'BigKunai', '2')
    text:AddHrefInfo(0, 0, 'item', 'Big_Blade', '3')
    local sent = text:GetLinkForamlText('a [Big Kunai] [BigKunai][BigKunai][Big_Blade]')
    note(sent)
    note(InlineText.ClearMailLinkFormat(sent))
    for _, found in ipairs(text:GetTextLinkData('苦[-1#a][#b][-1#c_d_e_f]')) do
      note(table.concat({ found.startIndex, found.endIndex, found.content, found.type, found.param }, '/'))
    end
    note(text:GetSimpleFormalText('[-1#a_b][#emoji_01][0#none]') .. text:GetSimpleHideHrefText('[-1#a_b][#emoji_01]'))
    local manager = text.InlineManager
    note(#manager:GetSpritListByTag(0) .. tostring(manager:GetSpritListByTag(9)) .. manager:GetSpritListMaxIndex(2, 'channel2'))
  )",
                                         "test"))();
  // Big_Blade is sent with two spaces, because an underscore would end the name. The positions
  // count characters, with the end exclusive: 苦 is 0, [-1#a] runs from 1 to 7, and the last link,
  // 12 long, from 11 to 23. [#b] has no number and is no link, and a fourth field such as f is
  // dropped.
  EXPECT_EQ(
      Notes(),
      "<a attr='clj'>a[-1#Big Kunai_item_1] [-1#BigKunai_item_2] [BigKunai][-1#Big  Blade_item_3] </a>, "
      "a-1#Big Kunai_item_1 -1#BigKunai_item_2 BigKunai-1#Big  Blade_item_3 , 1/7/a//, 11/23/c/d/e, "
      "[a][LT_009][0#none][a][#emoji_01], 6nil5");
}

TEST_F(InlineTextTest, LettersAreSpacedWithinEachLine) {
  Write("a中b\ncd");
  std::vector<UiVertex> before = Line().Mesh().vertices;
  At("Chat/Line").Add<TextSpacing>()._textSpacing = 2;
  Frame();
  // The shift grows by 2 with each letter and starts again after the line break. The break has
  // four vertices of its own, which is the 6, so i / 4 finds the letter.
  const float moved[] = {0, 2, 4, 6, 0, 2};
  for (size_t i = 0; i < before.size(); ++i)
    EXPECT_NEAR(Line().Mesh().vertices[i].position.x - before[i].position.x, moved[i / 4], 0.001) << i;
}

}  // namespace

}  // namespace game
