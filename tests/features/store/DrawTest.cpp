/*
 * Plays the two kinds of draw in the running game: cards on a table in the scene, and bowls in a
 * window's list. Taps and drags go to screen points or widget paths, and the results are read from
 * the prize's widgets, the price labels, the gold and the item counts. The role's gold pays for
 * one draw of 20 and leaves 10, which both tests use to see a further draw refused.
 */
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "features/store/StoreDataProvider.h"
#include "session/containers/ViewPortManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

class DrawTest : public GameTest {
 protected:
  static inline const std::string kPrize = "DrawCardDIYPanel/Prize";

  // Where it is on the screen.
  static Vector2 Card(int number) {
    // Projects through the table's own camera, so the result is a point to tap. The table and the
    // card must exist, as neither lookup is checked.
    return SceneObject::Find("CardTable/Camera")
        ->Get<Camera>()
        ->WorldToScreen(
            SceneObject::Find(fmt::format("CardTable/DragCard_{}", number))->GetTransform().Position());
  }
  static int64_t Gold() { return StoreDataProvider::GetCoinByType(3); }
};

TEST_F(DrawTest, CardsSlideAndTheOneThatIsTappedIsSwipedOffItsPrize) {
  TapWhenFree("MainPanel/content/RT/Menu/Menu_Draw");
  Play(1);
  // Taken before the drag, since the first card is then laid on this very spot.
  const Vector2 third = Card(3), beside = third + Vector2(0, 150);
  Drag(Card(1), third);
  EXPECT_LT(glm::distance(Card(1), third), 20);
  // Pressed, moved and held for ten seconds before the release, so that a long hold is shown to be
  // a drag and not a choice.
  EngineTest::Press(third);
  Slide(beside);
  Play(10);
  Release();
  EXPECT_LT(glm::distance(Card(1), beside), 20) << "a card that is held doesn't rise to the eye";

  Tap(Card(5));
  ASSERT_TRUE(Await(kPrize + "/Cover"));
  EXPECT_EQ(Gold(), 10);
  const Vector2 cover = PlaceOf(*Widget(kPrize + "/Cover"));
  EXPECT_LT(glm::distance(cover, Card(5)), 20);
  // The prize lies under a cover that appears where the card was. It is swiped off before the
  // button for another draw is used.
  Drag(cover, cover + Vector2(0, 60));
  Play(0.5);
  TapWhenFree(kPrize + "/Again");
  Play(0.5);
  Tap(Card(5));
  Play(1);
  EXPECT_FALSE(Widget(kPrize)) << "too dear";
  EXPECT_TRUE(SceneObject::Find("CardTable"));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(DrawTest, BowlsAreFreeOnceADayAndElseTakeGoodsOrGold) {
  const std::string first = "SmokePreviewPanel/Window/List/Viewport/Content/Line1/Button1";
  Play(3);  // until the client knows the server's time
  TapWhenFree("MainPanel/content/RT/Menu/Menu_Draw");
  TapWhenFree("DrawCardDIYPanel/Side/Bowls");
  // Each label is read before its tap. The third draw takes the gold from 30 to 10, so the fourth
  // still shows 20 Gold but can't be paid.
  for (const char* price : {"Free", "Fox Tail x1", "20 Gold", "20 Gold"}) {
    Play(0.5);
    EXPECT_EQ(TextAt(first + "/Text"), fmt::format("Draw: {}", price));
    TapWhenFree(first);
  }
  Play(0.5);
  EXPECT_EQ(Gold(), 10) << "the last was too dear";
  EXPECT_EQ(ViewPortManager::Instance->GetItemCountByItemId("2", 500003), 1) << "of three bowls";
  Order({{"do", "skip time"}, {"seconds", 86400}});
  Play(1);
  // Leaves the choice and comes back to it before the label is read again.
  TapWhenFree("SmokePreviewPanel/Window/Choice2");
  TapWhenFree("SmokePreviewPanel/Window/Choice1");
  EXPECT_EQ(TextAt(first + "/Text"), "Draw: Free");
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
