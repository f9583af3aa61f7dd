#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "features/store/StoreDataProvider.h"
#include "world/GameTest.h"

namespace game {
namespace {

class DrawTest : public GameTest {
 protected:
  static inline const std::string kPrize = "DrawCardDIYPanel/Prize";

  // Where it is on the screen.
  static Vector2 Card(int number) {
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
  const Vector2 third = Card(3), beside = third + Vector2(0, 150);
  Drag(Card(1), third);
  EXPECT_LT(glm::distance(Card(1), third), 20);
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

}  // namespace
}  // namespace game
