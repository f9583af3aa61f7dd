#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

namespace game {
namespace {

class BondTest : public GameTest {
 protected:
  void OpenPageOf(int64_t rguid) {
    RaiseEvent("sendLookPlayerInfoByRGUIDToLua", rguid);
    ASSERT_TRUE(Await("PlayerInfoPanel/Window/Name"));
  }
};

TEST_F(BondTest, AWeddingHasDrinksAndAWayOut) {
  OpenPageOf(7101);
  TapWhenFree("PlayerInfoPanel/Window/Marry");
  ASSERT_TRUE(Await("MarrySceneTimePanel/Bar/Couple"));
  EXPECT_EQ(TextAt("MarrySceneTimePanel/Bar/Couple"), "Kaito and Mika are married!");
  TapWhenFree("MainPanel/content/CC/MarryDrinkBtn");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::WeddingDrinkingCount() == 1; }));
  TapWhenFree("MarrySceneTimePanel/Bar/Leave");
  EXPECT_TRUE(PlayUntil([] { return !Widget("MarrySceneTimePanel"); }));
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1001);
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BondTest, SkillsArePassedOnToWhoeverStandsNear) {
  Order({{"do", "player"}, {"id", {20, 1}}, {"position", {12, 0, 10}}});
  AnimatorComponent& body = *UnitObjectManager::Role()->AnimatorComponent;
  OpenPageOf(20);
  TapWhenFree("PlayerInfoPanel/Window/Teach");
  EXPECT_TRUE(PlayUntil([&] { return body.isACT(); }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BondTest, NobodyMarriesHimself) {
  OpenPageOf(RolePropQueryMgr::RGuid());
  EXPECT_FALSE(Widget("PlayerInfoPanel/Window/Marry"));
}

}  // namespace
}  // namespace game
