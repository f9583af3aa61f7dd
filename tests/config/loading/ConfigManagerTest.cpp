/*
 * Checks that ConfigManager runs its registered loaders one per timer update and reports in an
 * update of its own after the last. Loaders and callbacks add a letter or digit to gCalled, and
 * Tick returns what a single update added.
 */
#include "config/loading/ConfigManager.h"

#include "EngineTest.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

std::string gCalled;
void LoadA() {
  gCalled += 'a';
}
void LoadB() {
  gCalled += 'b';
  throw std::runtime_error("damaged");
}
void LoadC() {
  gCalled += 'c';
}

class ConfigManagerTest : public EngineTest {
 protected:
  ConfigManagerTest() { gCalled.clear(); }
  std::string Tick() {
    gCalled.clear();
    // LoadB's error may leave OnUpdate; the next update still has to go on with LoadC.
    try {
      timers.OnUpdate();
    } catch (const std::exception&) {
    }
    return gCalled;
  }

  SceneObject& launch = SceneObject::Create("Launch");
  TimerManager& timers = launch.Add<TimerManager>();
  ConfigManager& manager = launch.Add<ConfigManager>();
};

TEST_F(ConfigManagerTest, LoadsOneTablePerFrameAndThenReports) {
  manager.Register(LoadA, [] { gCalled += '1'; });
  manager.Register(LoadA, [] { gCalled += '2'; });
  manager.Register(LoadB, [] { gCalled += '3'; });
  manager.Register(LoadC, nullptr);
  EXPECT_EQ(gCalled, "");
  // LoadA is registered twice but runs once, and of the three callbacks only '1' is called.
  for (const char* called : {"a", "b", "c", "1", ""}) EXPECT_EQ(Tick(), called);

  // A new loader begins a new run through all of them.
  manager.Register([] { gCalled += 'd'; }, nullptr);
  EXPECT_EQ(Tick(), "a");
  manager.Clear();
  // Clearing in mid-run drops the loaders that haven't had their turn.
  EXPECT_EQ(Tick() + Tick(), "");
  manager.Register(LoadA, [] { gCalled += '4'; });
  manager.Clear();  // before it has begun
  EXPECT_EQ(Tick() + Tick(), "");
}

}  // namespace
}  // namespace game
