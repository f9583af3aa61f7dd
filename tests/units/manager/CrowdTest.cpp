#include "AllocationCount.h"
#include "units/LiveScene.h"

namespace game {

TEST(UnitCrowdTest, DISABLED_AFrameOf300RunningUnitsAllocatesNothing) {
  LiveScene scene;
  scene.AddRunningFoxes(299);
  for (int frame = 0; frame < 60; ++frame) scene.Frame();
  ASSERT_EQ(scene.Units().UnitObjectDic.size(), 300);
  ASSERT_TRUE(scene.Role().mLockTarget() && scene.Role().mLockTarget()->IsMoving());

  // The least of several, as a heartbeat or a new target may come between. Each has all periodic checks.
  size_t least = SIZE_MAX;
  for (int round = 0; round < 4; ++round) {
    AllocationCount allocations;
    for (int frame = 0; frame < 20; ++frame) scene.Frame();
    least = std::min(least, allocations.Since());
  }
  EXPECT_EQ(least, 0);
}

}  // namespace game
