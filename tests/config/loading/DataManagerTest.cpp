/*
 * Checks how DataManager loads tables: the base tier one per frame, the extend tier three per
 * frame, and single tables by name on demand. The tests queue tables, start a tier and count
 * frames, so the number of frames is part of what is checked. The manager also moves the Progress
 * of LoadingManager, and a table that fails is logged without stopping the others.
 */
#include "config/loading/DataManager.h"

#include "EngineTest.h"
#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "world/loading/LoadingManager.h"

namespace game {
namespace {

// Counts its loads, to catch a table that is loaded twice. It never sets mLoaded itself; the tier
// does so after an Init that didn't throw.
class Table : public IConfigData {
 public:
  void Init() override {
    ++loads;
    if (fails) throw Error("damaged");
  }
  bool fails = false;
  int loads = 0;
};

class DataManagerTest : public EngineTest {
 protected:
  std::vector<Own<Table>> Tables(int count) {
    std::vector<Own<Table>> tables(count);
    for (Own<Table>& table : tables) table = Make<Table>();
    return tables;
  }

  SceneObject& launch = SceneObject::Create("Launch");
  LoadingManager& loading = launch.Add<LoadingManager>();
  DataManager& manager = launch.Add<DataManager>();
};

TEST_F(DataManagerTest, LoadsTheBaseTierOneTablePerFrame) {
  std::vector<Own<Table>> tables = Tables(20);
  for (const Own<Table>& table : tables) manager.AddBaseConfig(table);
  // A repeated table and a null one are ignored: the tier is still complete after exactly 20
  // frames.
  manager.AddBaseConfig(tables[3]);
  manager.AddBaseConfig(nullptr);
  Frame();
  EXPECT_EQ(tables[0]->loads, 0);

  manager.LoadBaseConfig();
  Frames(19);
  EXPECT_FALSE(manager.CheckBaseLoadComplete());
  EXPECT_FALSE(tables[19]->mLoaded);
  Frame();
  EXPECT_TRUE(manager.CheckBaseLoadComplete());
  // The extra 0.1 in the divisor keeps the base tier just under its share of 0.7: 14 / 20.1 is
  // about 0.697.
  EXPECT_FLOAT_EQ(loading.Progress, 20 * 0.7 / 20.1);
  Frames(3);
  for (const Own<Table>& table : tables) EXPECT_TRUE(table->loads == 1 && table->mLoaded);
}

TEST_F(DataManagerTest, LoadsTheExtendTierThreePerFrameAndPassesOverFailures) {
  std::vector<Own<Table>> tables = Tables(65);
  tables[0]->fails = true;
  for (const Own<Table>& table : tables) manager.AddExtendConfig(table);
  manager.LoadExtendConfig();
  Frame();
  EXPECT_FALSE(tables[0]->mLoaded);
  EXPECT_TRUE(tables[2]->mLoaded);
  EXPECT_TRUE(Logged("damaged"));
  // 65 tables at three per frame take 22 frames: 21 full ones load 63, and the last loads two.
  Frames(21);
  EXPECT_TRUE(manager.CheckExtendLoadComplete());
  EXPECT_TRUE(tables[64]->mLoaded);
  // This equals 0.9 * 66 / 65, where 66 is 22 frames of three.
  EXPECT_NEAR(loading.Progress, 0.913846, 1e-5);

  manager.Clear();
  EXPECT_FALSE(manager.CheckExtendLoadComplete());
  EXPECT_FALSE(tables[64]->mLoaded);
  manager.LoadExtendConfig();
  Frame();
  // A tier with nothing in it doesn't become complete.
  EXPECT_FALSE(manager.CheckExtendLoadComplete());
}

TEST_F(DataManagerTest, ATierClearedWhileItLoadsGoesOnWithItsNextTables) {
  for (const Own<Table>& table : Tables(3)) manager.AddBaseConfig(table);
  manager.LoadBaseConfig();
  Frame();
  manager.Clear();
  Frame();
  EXPECT_FALSE(manager.CheckBaseLoadComplete());

  std::vector<Own<Table>> next = Tables(2);
  for (const Own<Table>& table : next) manager.AddBaseConfig(table);
  // LoadBaseConfig isn't called again: the tier is still under way after Clear and picks up the
  // new tables.
  Frames(2);
  EXPECT_TRUE(manager.CheckBaseLoadComplete());
  EXPECT_TRUE(next[0]->mLoaded && next[1]->mLoaded);
}

class OnDemandTable : public IConfigData {
 public:
  // Reports itself loaded only from its second Init on, so the first request leaves it unloaded.
  void Init() override { mLoaded = ++sLoads > 1; }
  static inline int sLoads = 0;
};

TEST_F(DataManagerTest, LoadsATableOnDemandUntilItSaysThatItIsLoaded) {
  // The second request therefore loads again, and the third finds it loaded and leaves the count
  // at 2.
  for (int loads : {1, 2, 2}) {
    manager.CheckLoadCustomConfig<OnDemandTable>("links");
    EXPECT_EQ(OnDemandTable::sLoads, loads);
  }
  EXPECT_TRUE(manager.CheckCustomConfigLoaded("links"));

  Own<Table> damaged = Make<Table>();
  damaged->fails = true;
  manager.LoadCustomConfigAndInit("damaged", damaged);  // whoever asks for it goes on
  EXPECT_TRUE(Logged("damaged"));
}

}  // namespace
}  // namespace game
