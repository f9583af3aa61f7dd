/*
 * Checks small text helpers, among them joining values, comparing prefixes, hashing and filling
 * numbered placeholders.
 */
#include "app/tools/GameTools.h"

namespace game {
namespace {

TEST(GameToolsText, JoinsTheTextsOfValues) {
  EXPECT_EQ(GameTools::StringBuilder({}), "");
  // An empty value adds nothing, and a boolean is written with a capital letter.
  EXPECT_EQ(GameTools::StringBuilder({"a", {}, 7, " ", 2.5, true}), "a7 2.5True");
  EXPECT_EQ(GameTools::Vector3StringF2({1.5f, 0, -2.25f}), "1.50,0.00,-2.25");
  EXPECT_TRUE(GameTools::StartsWidth("ABc", "ab", true));
  // Ignoring case has to work beyond ASCII too.
  EXPECT_TRUE(GameTools::StartsWidth("ÄB", "ä", true));
  EXPECT_FALSE(GameTools::StartsWidth("ABc", "ab", false));
  EXPECT_FALSE(GameTools::StartsWidth("a", "ab", true));
  EXPECT_EQ(GameTools::GetMd5({'a', 'b', 'c'}), "900150983CD24FB0D6963F7D28E17F72");
  EXPECT_EQ(GameTools::FormatLua("{1}-{0}", "a,b"), "b-a");
}

}  // namespace
}  // namespace game
