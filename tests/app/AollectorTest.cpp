/*
 * Checks that spares put back by type are handed out again oldest first: first and second return
 * in the order they were collected, and a third request gets another object than first.
 */
#include "app/Aollector.h"

namespace game {
namespace {

struct Spare : Object {};

TEST(Aollector, HandsOutTheOldestSpare) {
  EXPECT_TRUE(Aollector::GetObjectsByType(TypeName<Spare>()).IsNothing());
  Own<Spare> first = Aollector::GetObject<Spare>(), second = Aollector::GetObject<Spare>();
  EXPECT_NE(first, second);
  Aollector::CollectObject(first);
  Aollector::CollectObject(second);
  EXPECT_EQ(Aollector::GetObjectsByType(TypeName<Spare>()).AsList().size(), 2u);
  EXPECT_EQ(Aollector::GetObject<Spare>(), first);
  EXPECT_EQ(Aollector::GetObject<Spare>(), second);
  EXPECT_NE(Aollector::GetObject<Spare>(), first);
}

}  // namespace
}  // namespace game
