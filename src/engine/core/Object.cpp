#include "engine/core/Object.h"

#include <sys/mman.h>

#include <deque>
#include <thread>

#include "engine/core/Error.h"

namespace engine {

namespace {

// A slot of this generation or a later one lies before its object.
constexpr uint64_t kFirstBesideObject = uint64_t(1) << 63;

// For objects that are members or locals.
struct Slots {
  std::deque<ReferenceSlot> all;
  std::vector<ReferenceSlot*> free;
};

// Shared by all objects whose references have ended: what refers to them from then on reads as absent.
ReferenceSlot gEndedSlot;

// Outlives every static object that still refers to something while the program ends.
Slots& AllSlots() {
  static Slots& slots = *new Slots;
  return slots;
}

// The memory of objects comes in whole cache lines. What one has left serves the next of its size, and is
// never given back, as the slot stays in use.
class ObjectMemory {
 public:
#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
  static constexpr bool kIsUsed = false;  // they watch each object by itself
#else
  static constexpr bool kIsUsed = true;
#endif

  // Of the block for an object of this size with its slot; 0 for one that is too large.
  static size_t LinesFor(size_t size) {
    constexpr size_t kMostSmall = 8;
    size_t lines = (sizeof(ReferenceSlot) + size + kLine - 1) / kLine;
    if (lines > kMostSmall) lines |= 1;  // even strides would crowd a part of the cache
    return kIsUsed && lines < kSizes ? lines : 0;
  }

  static ReferenceSlot* Take(size_t lines) {
    ++made;
    IdleBlocks& idle = sIdle[lines];
    if (idle.first) {
      if (idle.unsorted * 4 > idle.count) SortByPlace(idle);
      --idle.count;
      return &std::exchange(idle.first, idle.first->next)->slot;
    }
    const size_t size = lines * kLine;
    if (size_t(sEnd - sNext) < size) {
      sNext = static_cast<std::byte*>(::operator new(kChunk, std::align_val_t(kChunk)));
      sEnd = sNext + kChunk;
      madvise(sNext, kChunk, MADV_HUGEPAGE);  // a crowd has more small pages than the processor remembers
    }
    return new (std::exchange(sNext, sNext + size)) ReferenceSlot{nullptr, kFirstBesideObject};
  }

  static inline constinit size_t made = 0;

  static void GiveBack(void* memory, size_t lines) {
    Idle* block = reinterpret_cast<Idle*>(static_cast<ReferenceSlot*>(memory) - 1);
    IdleBlocks& idle = sIdle[lines];
    block->next = std::exchange(idle.first, block);
    ++idle.count;
    ++idle.unsorted;
  }

 private:
  struct Idle {
    ReferenceSlot slot;
    Idle* next;
  };
  struct IdleBlocks {
    Idle* first;
    size_t count, unsorted;
  };

  // What is made together then lies together, also in memory that others have left.
  static void SortByPlace(IdleBlocks& idle) {
    std::vector<Idle*> blocks;
    blocks.reserve(idle.count);
    for (Idle* block = idle.first; block; block = block->next) blocks.push_back(block);
    std::ranges::sort(blocks, std::less<>());
    Idle** link = &idle.first;
    for (Idle* block : blocks) link = &(*link = block)->next;
    *link = nullptr;
    idle.unsorted = 0;
  }

  static constexpr size_t kLine = 64, kSizes = 64, kChunk = 2 * 1024 * 1024;
  static inline constinit std::array<IdleBlocks, kSizes> sIdle{};
  static inline constinit std::byte *sNext = nullptr, *sEnd = nullptr;
};

}  // namespace

constinit Object::Newest Object::sNewest{&gEndedSlot, 0};
constinit void (*Object::sOnMade)(Object& made, bool plainly) = nullptr;

size_t Object::Made() {
  return ObjectMemory::made;
}

// The memory has no lock.
static void CheckThread() {
  static const std::thread::id main = std::this_thread::get_id();
  if (std::this_thread::get_id() != main) throw Error("only the main thread makes objects");
}

void* Object::operator new(size_t size) {
  CheckThread();
  const size_t lines = ObjectMemory::LinesFor(size);
  if (lines == 0) return ::operator new(size);
  sNewest = {ObjectMemory::Take(lines), size};
  return sNewest.slot + 1;
}

void Object::operator delete(void* memory, size_t size) {
  const size_t lines = ObjectMemory::LinesFor(size);
  lines == 0 ? ::operator delete(memory) : ObjectMemory::GiveBack(memory, lines);
}

void Object::TakeOwnSlot() {
  mSlot = sNewest.slot;
  mSlot->object = this;
  sNewest = {&gEndedSlot, 0};
}

Object::~Object() {
  EndReferences();
}

int32_t Object::InstanceNumber() const {
  static int32_t last = 0;
  if (mInstanceNumber == 0) mInstanceNumber = ++last;
  return mInstanceNumber;
}

void Object::EndReferences() {
  if (mSlot && mSlot != &gEndedSlot) {
    mSlot->object = nullptr;
    mSlot->EndGeneration();
    if (mSlot->generation < kFirstBesideObject) AllSlots().free.push_back(mSlot);
  }
  mSlot = &gEndedSlot;
}

void Object::Lend(uint32_t loan) {
  uint64_t& generation = Slot().generation;
  generation = (generation & ~ReferenceSlot::kLoans) | (loan & ReferenceSlot::kLoans);
}

void Object::TakeBack() {
  ReferenceSlot& slot = Slot();
  const bool wasLent = slot.generation & ReferenceSlot::kLoans;
  wasLent ? Lend(0) : slot.EndGeneration();
}

ReferenceSlot& Object::MakeSlot() const {
  Slots& slots = AllSlots();
  if (slots.free.empty()) {
    mSlot = &slots.all.emplace_back();
  } else {
    mSlot = slots.free.back();
    slots.free.pop_back();
  }
  mSlot->object = const_cast<Object*>(this);
  return *mSlot;
}

void ThrowAbsent(const char* what) {
  throw AbsentReference(what);
}

void ThrowNotShared(const char* what) {
  throw Error("an object without owners can't be shared: {}", what);
}

}  // namespace engine
