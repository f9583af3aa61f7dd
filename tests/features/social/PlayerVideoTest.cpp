/*
 * Opens a player's videos from his info panel and checks the list, the address handed to the
 * browser and the text shown when there are none.
 */
#include <gmock/gmock.h>

#include "app/events/RaiseEvent.h"
#include "engine/device/Phone.h"
#include "engine/scene/SceneObject.h"
#include "world/GameTest.h"

namespace game {
namespace {

using PlayerVideoTest = GameTest;

// Player 7101 has videos and 7102 has none; both go through the same panels, so nothing of the
// first may remain for the second.
TEST_F(PlayerVideoTest, APlayersVideosAreListedAndWatchedInTheBrowser) {
  constexpr int64_t kMika = 7101;
  const std::string second = "PlayVideoPanel/Window/Video2/";
  RaiseEvent("sendLookPlayerInfoByRGUIDToLua", kMika);
  TapWhenFree("PlayerInfoPanel/Window/Videos");
  ASSERT_TRUE(Await(second + "Cover"));
  EXPECT_EQ(TextAt("PlayVideoPanel/Window/Name"), "Mika");
  EXPECT_EQ(TextAt(second + "Note"), "41 likes");
  // The cover counts as loaded once its scale is 1.
  EXPECT_TRUE(PlayUntil([&] { return Widget(second + "Cover")->GetTransform().LocalScale().x == 1; }))
      << "its cover";
  TapWhenFree(second + "Watch");
  EXPECT_THAT(Phone::openedUrl, testing::EndsWith("/videos/1.mp4"));

  TapWhenFree("PlayVideoPanel/Window/Close");
  RaiseEvent("sendLookPlayerInfoByRGUIDToLua", kMika + 1);  // who has none
  TapWhenFree("PlayerInfoPanel/Window/Videos");
  // The notice takes the place of the name.
  EXPECT_TRUE(PlayUntil([] { return TextAt("PlayVideoPanel/Window/Name") == "There are no videos yet."; }));
  EXPECT_FALSE(Widget("PlayVideoPanel/Window/Head"));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
