#include "engine/core/Object.h"

#include <deque>

#include "engine/core/Error.h"

namespace engine {

namespace {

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

}  // namespace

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
    ++mSlot->generation;
    AllSlots().free.push_back(mSlot);
  }
  mSlot = &gEndedSlot;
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
