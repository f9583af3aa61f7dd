/*
 * Goes through the pages of the news panel in one session and counts the items in the bag after
 * each kind of reward. OpenPage opens the panel if it isn't there and chooses a page, and Take
 * presses the button of a line. The counts add up from page to page, so the order of the steps
 * matters.
 */
#include <gmock/gmock.h>

#include "session/containers/ViewPortManager.h"
#include "world/GameTest.h"

namespace game {

class NewsTest : public GameTest {
 protected:
  // Starts at 1 because OpenPage appends the number to "Choice".
  enum Page { kNews = 1, kSignIn, kStaying, kSurvey };
  static constexpr int kMedicine = 500001, kTail = 500002, kGift = 500003;

  void Press(const std::string& path) {
    TapWhenFree(path);
    // A button takes no second tap at once.
    Play(0.6);
  }
  void OpenPage(Page page) {
    if (!Widget("ActivityAnnouncementPanel")) Press("MainPanel/content/RT/Menu/Menu_News");
    Press("ActivityAnnouncementPanel/Window/Choice" + std::to_string(page));
  }
  static std::string Line(int line, const std::string& part) {
    return fmt::format("ActivityAnnouncementPanel/Window/List/Viewport/Content/Line{}/{}", line, part);
  }
  void Take(int line) { Press(Line(line, "Button1")); }
  static int Count(int64_t item) { return ViewPortManager::Instance->GetItemCountByItemId("2", item); }
};

TEST_F(NewsTest, ComingStayingAndAnsweringAreRewarded) {
  Play(3);  // until the client knows the server's time
  OpenPage(kSignIn);
  Take(1);
  EXPECT_EQ(Count(kMedicine), 8);
  EXPECT_FALSE(Widget(Line(2, "Button1"))) << "once a day";
  Order({{"do", "skip time"}, {"seconds", 2 * 86400}});
  // The place is kept because the first tap may take the button away, and the second has to land
  // there all the same.
  const Vector2 second = PlaceOf(*Widget(Line(2, "Button1")));
  for (int tap = 0; tap < 2; ++tap) Tap(second);
  Play(0.6);
  EXPECT_EQ(TextAt(Line(3, "Button1/Text")), "Make up: 10 Gold");
  Take(3);
  EXPECT_EQ(Count(kTail), 4);
  EXPECT_EQ(Count(kGift), 1);

  OpenPage(kStaying);
  Take(1);
  EXPECT_EQ(Count(kMedicine), 8 + 3 + 3);
  EXPECT_THAT(TextAt(Line(2, "Note")), testing::StartsWith("00:0")) << "the next is counted from now on";

  OpenPage(kSurvey);
  Take(1);
  EXPECT_FALSE(Widget(Line(3, "Button1"))) << "a question is open";
  Take(2);
  Take(3);
  EXPECT_EQ(Count(kGift), 2);
  EXPECT_TRUE(Widget("ActivityAnnouncementPanel/Window/None"));

  OpenPage(kNews);
  EXPECT_EQ(TextAt(Line(1, "Name")), "Opening festival");
  Take(4);
  EXPECT_TRUE(Await("StorePanel/content/CC/RightBtn/4/Checkmark"));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

}  // namespace game
