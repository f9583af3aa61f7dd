#include "AllocationCount.h"
#include "units/LiveScene.h"

namespace game {

TEST(UnitCrowdTest, AFrameOf300RunningUnitsAllocatesNothing) {
  LiveScene scene;
  scene.AddRunningFoxes(299);
  // A label makes its meshes when it first comes into sight, and a cell its entry when it is first blocked.
  // So they run the stretch twice.
  std::vector<std::pair<Ref<IUnitObject>, Vector3>> starts;
  scene.Units().ForEachUnit([&](IUnitObject& unit) { starts.emplace_back(&unit, unit.Position()); });
  for (int frame = 0; frame < 160; ++frame) scene.Frame();
  for (const auto& [unit, start] : starts) unit->SetPosition(start);
  scene.KeepRunning();
  for (int frame = 0; frame < 40; ++frame) scene.Frame();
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
