#pragma once

#include <cstddef>

// Counts what this thread allocates from its construction on.
class AllocationCount {
 public:
  AllocationCount() : mBefore(Total()) {}
  size_t Since() const { return Total() - mBefore; }

 private:
  static size_t Total();

  size_t mBefore;
};
