#pragma once

#include "engine/core/ValueConversion.h"
#include "engine/core/classes/Implementation.h"

namespace engine {

// A reference to an interface that objects of any class implement; absent once the object is gone. A script's
// table that implements it stays for as long as the reference.
template <class I>
class InterfaceRef {
 public:
  InterfaceRef() = default;
  InterfaceRef(I* implementation)
      : mImplementation(implementation), mObject(dynamic_cast<Object*>(implementation)) {
    if (dynamic_cast<const Implemented*>(implementation)) mKept = Own<Object>(mObject.Get());
  }

  I* Get() const { return mObject ? mImplementation : nullptr; }
  I* operator->() const {
    if (!mObject) ThrowAbsent(__PRETTY_FUNCTION__);
    return mImplementation;
  }
  explicit operator bool() const { return bool(mObject); }
  const Ref<Object>& Implementation() const { return mObject; }
  const Own<Object>& Kept() const { return mKept; }
  friend bool operator==(const InterfaceRef& a, const InterfaceRef& b) { return a.mObject == b.mObject; }

 private:
  I* mImplementation = nullptr;
  Ref<Object> mObject;
  Own<Object> mKept;
};

template <class I>
struct ValueConversion<InterfaceRef<I>> {
  static Value To(const InterfaceRef<I>& value) { return value.Implementation(); }
  static void ListOwned(const InterfaceRef<I>& value, std::vector<Object*>& owned) {
    if (value.Kept()) owned.push_back(value.Kept().Get());
  }
  static InterfaceRef<I> From(const Value& value) { return ObjectAs<I>(value.AsObject().Get()); }
};

}  // namespace engine
