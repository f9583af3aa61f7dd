/*
 * Compiles small pieces of notice HTML into the markup of the game's texts and compares both
 * results, the text and the address of a picture found on the way.
 */
#include <gtest/gtest.h>

#include "ui/widgets/help/NoticeHtml.h"

namespace game {

namespace {

TEST(NoticeHtmlTest, BecomesTheMarkupOfTexts) {
  // Brackets and underscores build the link form [-1#text_URL_address]. In a link's text they
  // therefore become wide brackets and blanks, and a closing bracket in its address becomes %5D.
  // Of two pictures the later one is reported.
  const std::tuple<std::string, std::string, std::string> cases[] = {
      {"<p>Happy new&nbsp;year</p><P>1 < 2<br/>&gt;&amp;</P>", "Happy new year\n1 < 2\n>&\n", ""},
      {"<span style='color: rgb(255, 0, 0)'>Red</span><span>and</span>on", "<color=#FF0000>Red</color>andon",
       ""},
      {"<p> Only <span style='font-size: 20px'>until <strong>Sunday</strong> </span>noon </p>\n<p><br></p>",
       "Only <size=20>until <b>Sunday</b></size> noon\n\n", ""},
      {"<a href=page1 style=\"font-size: 24px\">Go</a><a>Stay</a><a href='x'/>",
       "[-1#<size=24>Go</size>_URL_page1]Stay", ""},
      {"at <a href='http://a/b?c[]=1&amp;d'><span style='color: rgb(1, 2, 3)'>[our_shop]</span></a>",
       "at [-1#<color=#010203>［our  shop］</color>_URL_http://a/b?c[%5D=1&d]", ""},
      {"<strong>Bold</strong>plain<!-- <p>no</p> -->", "<b>Bold</b>plain", ""},
      {"<img src='a.png'><img src=\"http://b/c>d.png\" />Text<p", "Text", "http://b/c>d.png"},
      {"<img src=a.png>", "<img src=a.png>", "a.png"},
      {"No tag at all", "No tag at all", ""},
  };
  for (const auto& [html, text, picture] : cases) {
    // The stale value shows that Compile empties the address when there is no picture.
    std::string found = "stale";
    EXPECT_EQ(NoticeHtml::Compile(html, found), text);
    EXPECT_EQ(found, picture) << html;
  }
}

}  // namespace

}  // namespace game
