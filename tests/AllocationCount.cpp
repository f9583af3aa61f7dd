#include "AllocationCount.h"

#include <cstdlib>
#include <new>

#include "engine/core/Object.h"

static thread_local size_t allocations = 0;

size_t AllocationCount::Total() {
  return allocations + engine::Object::Made();
}

// The library's other forms of new and delete all come down to these. The sanitizers have their own, so
// nothing is counted there.
#if !__has_feature(thread_sanitizer) && !__has_feature(address_sanitizer)
void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size ? size : 1)) return memory;
  throw std::bad_alloc();
}

// The address sanitizer would answer this one itself, with memory that the delete below can't take.
void* operator new(size_t size, const std::nothrow_t&) noexcept {
  ++allocations;
  return std::malloc(size ? size : 1);
}

void operator delete(void* memory) noexcept {
  std::free(memory);
}

void operator delete(void* memory, size_t) noexcept {
  std::free(memory);
}
#endif
