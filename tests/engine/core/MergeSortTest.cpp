/*
 * Sorts twelve numbers a thousand times with a comparison that contradicts itself; the order may
 * be anything, but no item may vanish or double.
 */
#include "engine/core/MergeSort.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <vector>

TEST(MergeSortTest, AnOrderThatAnswersAtRandomLosesNoItem) {
  const std::vector<int> all{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
  // The fixed seed makes a failure repeatable.
  std::mt19937 random(1);
  for (int round = 0; round < 1000; ++round) {
    std::vector<int> items = all;
    engine::MergeSort(items, [&](int, int) { return random() % 2 ? -1 : 1; });
    ASSERT_TRUE(std::ranges::is_permutation(items, all));
  }
}
