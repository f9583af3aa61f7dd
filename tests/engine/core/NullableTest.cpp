/*
 * Checks the difference between a value that is absent and one that is merely empty, through
 * assignment, comparison, conversion and dropping.
 */
#include "engine/core/Nullable.h"

#include <gtest/gtest.h>

namespace engine {

// The two methods return the same member as an optional, once from a const object and once from a
// mutable one, as both conversions must keep absence.
struct Shelf {
  std::optional<std::string> Label() const { return label; }
  std::optional<std::string> TakeLabel() { return label; }

  Nullable<std::string> label;
  Nullable<std::vector<int>> books;
};

TEST(NullableTest, IsThereOnceItHasBeenAssigned) {
  Shelf shelf;
  EXPECT_FALSE(shelf.label.IsThere() || shelf.Label() || shelf.TakeLabel());
  EXPECT_TRUE(IsAbsent(shelf.label));
  shelf.label = "";
  EXPECT_TRUE(shelf.label.IsThere() && shelf.Label() && shelf.TakeLabel());
  shelf.label = kAbsentText;
  EXPECT_FALSE(shelf.label.IsThere());
  shelf.label = "x";
  // Empty braces make it absent again, whereas "" above counts as there.
  shelf.label = {};
  EXPECT_FALSE(shelf.label.IsThere());
}

TEST(NullableTest, AbsentIsNotTheSameAsEmpty) {
  const Nullable<std::string> absent, empty = "";
  EXPECT_FALSE(absent == empty);
  const ValueList handedOn{absent, empty};
  EXPECT_EQ(handedOn, (ValueList{Value(), ""}));
}

TEST(NullableTest, KeepsItsMemoryWhenItIsDropped) {
  Shelf shelf;
  shelf.books = {1, 2, 3};
  const int* memory = shelf.books.data();
  shelf.books.Drop();
  EXPECT_FALSE(shelf.books.IsThere());
  const Shelf fresh;
  // Assigning an absent list must keep the memory too, just as Drop does, and push_back makes the
  // list present again.
  shelf = fresh;
  shelf.books.push_back(4);
  EXPECT_TRUE(shelf.books.IsThere());
  EXPECT_EQ(shelf.books.data(), memory);
}

}  // namespace engine
