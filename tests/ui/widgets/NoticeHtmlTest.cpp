#include <gtest/gtest.h>

#include "ui/widgets/help/NoticeHtml.h"

namespace game {

namespace {

TEST(NoticeHtmlTest, BecomesTheMarkupOfTexts) {
  const std::tuple<std::string, std::string, std::string> cases[] = {
      {"<p>Happy new&nbsp;year</p><P>1 < 2<br/>&gt;&amp;</P>", "Happynew year\n1<2>&amp;\n", ""},
      {"<span style='color: rgb(255, 0, 0)'>Red</span><span>and</span>on", "<color=#FF0000>Red</color>andon",
       ""},
      {"<a href=page1 style=\"font-size: 24px\">Go</a><a>Stay</a><a href='x'/>",
       "[-1#<size=24>Go</size>_URL_page1]Stay", ""},
      {"<strong>Bold</strong>plain<!-- <p>no</p> -->", "<b>Bold</b>plain", ""},
      {"<img src='a.png'><img src=\"http://b/c>d.png\" />Text<p", "Text", "http://b/c>d.png"},
      {"<img src=a.png>", "<img src=a.png>", "a.png"},
      {"No tag at all", "No tag at all", ""},
  };
  for (const auto& [html, text, picture] : cases) {
    std::string found = "stale";
    EXPECT_EQ(NoticeHtml::Compile(html, found), text);
    EXPECT_EQ(found, picture) << html;
  }
}

}  // namespace

}  // namespace game
