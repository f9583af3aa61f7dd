/*
 * Checks the ways objects are kept for reuse: spares held by type, used from C++ and from scripts,
 * and a pool that tells its owner of each use. It also checks the small factories that fill in
 * missing arguments. The spares outlive a test, so the script empties their list before it adds
 * entries of its own.
 */
#include "app/helpers/Aollector.h"

#include "app/helpers/Allocator.h"
#include "app/helpers/ObjectPool.h"
#include "net/values/VarList.h"
#include "script/Environment.h"

namespace game {
namespace {

struct Spare : Object {};

TEST(Aollector, HandsOutTheOldestSpare) {
  EXPECT_FALSE(Aollector::GetObjectsByType(TypeName<Spare>()));
  Own<Spare> first = Aollector::GetObject<Spare>(), second = Aollector::GetObject<Spare>();
  EXPECT_NE(first, second);
  Aollector::CollectObject(first);
  Aollector::CollectObject(second);
  EXPECT_EQ(Aollector::GetObjectsByType(TypeName<Spare>())->size(), 2u);
  EXPECT_EQ(Aollector::GetObject<Spare>(), first);
  EXPECT_EQ(Aollector::GetObject<Spare>(), second);
  EXPECT_NE(Aollector::GetObject<Spare>(), first);
}

TEST(Aollector, ScriptsAddToTheQueueAndTakeFromIt) {
  Own<VarList> first = VarList::GetVarList();
  first->Collect();
  script::Environment scripts;
  // The script works on the live list. It takes the oldest entry, drops the rest, then adds
  // Vector3, which is no VarList, and a new VarList. GetVarList must pass over the former, and
  // neither may remain.
  scripts.Run(R"(
    local spares = Aollector.GetObjectsByType(VarList)
    first = table.remove(spares, 1)
    added = VarList()
    while #spares > 0 do table.remove(spares) end
    table.insert(spares, Vector3)
    table.insert(spares, added))",
              "test");
  EXPECT_EQ(scripts.Global<Own<VarList>>("first"), first);
  EXPECT_EQ(VarList::GetVarList(), scripts.Global<Own<VarList>>("added"));
  EXPECT_EQ(Aollector::GetObjectsByType(TypeName<VarList>())->size(), 0u);
}

TEST(ObjectPool, TellsItsOwnerOfEachUse) {
  std::string calls;
  ObjectPool pool;
  pool.OnCreateNewObject = [&] {
    calls += "new ";
    return ToValue(Make<Spare>());
  };
  pool.OnUseObjectStatus = [&](const Value&, bool outThePool) { calls += outThePool ? "out " : "in "; };
  pool.OnDestroyObject = [&](const Value&) { calls += "end "; };

  pool.Release();
  Value first = pool.GetCacheInstance();
  pool.FreeCacheInstance(first);
  pool.FreeCacheInstance(first);  // is in the pool already
  EXPECT_EQ(pool.GetCacheInstance(), first);
  EXPECT_NE(pool.GetCacheInstance(), first);
  pool.FreeCacheInstance(first);
  pool.Release();
  // The first Release finds nothing to end. Freeing twice tells the owner twice but stores the
  // object once, so the second of the two later gets has to make a new one. The final Release ends
  // the pooled object and not the one still in use.
  EXPECT_EQ(calls, "new out in in out new out in end ");
}

TEST(Allocator, FillsUpWhatIsNotGiven) {
  // With three parts given the alpha becomes 1, with none it becomes 0.
  EXPECT_EQ(Allocator::CreateColor(1, 1, 1), (Color{1, 1, 1, 1}));
  EXPECT_EQ(Allocator::CreateColor(), (Color{0, 0, 0, 0}));
  EXPECT_EQ(Allocator::CreateVector3(2), Vector3(2, 0, 0));
  EXPECT_EQ(Allocator::CreateArray2D<int>(2, 3)[1].size(), 3u);
  EXPECT_TRUE(Allocator::CreateList<int>(-1).empty());
}

}  // namespace
}  // namespace game
