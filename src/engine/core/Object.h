#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Markers.h"

namespace engine {

class Object;
template <class T>
class Own;

// Where all references to one object meet: just before the object in its memory, so that to follow a
// reference loads nothing else. Slots are reused under a new generation, never freed, so a reference to an
// object that is gone stays readable.
struct ReferenceSlot {
  // The lowest bits number the loans of an object that is lent out, and are 0 between them.
  static constexpr uint64_t kLoans = (uint64_t(1) << 24) - 1;

  Object* object = nullptr;
  uint64_t generation = 0;

  // Whether a reference that was made in some generation still leads to the object.
  bool Knows(uint64_t made) const { return made == generation || made == (generation & ~kLoans); }
  void EndGeneration() { generation = (generation | kLoans) + 1; }
};

// Base of everything that others may refer to: scene objects, components, managers, table rows, panels.
// References and owners belong to the main thread.
class Object {
 public:
  Object() {
    if (sNewest.Holds(this)) TakeOwnSlot();
  }
  Object(const Object&) : Object() {}
  Object& operator=(const Object&) { return *this; }
  virtual ~Object();

  // Objects have memory of their own, which the client keeps. Made counts how many have been placed there.
  HIDDEN static size_t Made();
  // Called with each object that Make has made, once somebody listens. `plainly` is without arguments.
  HIDDEN static constinit void (*sOnMade)(Object& made, bool plainly);
  HIDDEN static void* operator new(size_t size);
  HIDDEN static void operator delete(void* memory, size_t size);

  // A number above 0 that no other object of this run has.
  READABLE int32_t InstanceNumber() const;
  bool HasOwners() const { return mOwners; }  // false for a local, or a member of another object
  HIDDEN uint32_t OwnerCount() const { return mOwners; }

  // For what is lent out and comes back, as a pool's instances are: a reference that somebody makes during a
  // loan ends with it, while one that was made between loans, as the instance's own parts have them, lasts as
  // long as the object. Each loan has another number from 1 on.
  HIDDEN void Lend(uint32_t loan);
  HIDDEN void TakeBack();  // ends all references to what wasn't lent

 protected:
  // Makes every reference absent now, ahead of the object's memory.
  void EndReferences();

 private:
  template <class T>
  friend class Ref;
  template <class T>
  friend class Own;
  template <class T>
  friend Own<T> ShareOwnership(T* object);

  // The memory that was last given to an object, until its constructor runs.
  struct Newest {
    ReferenceSlot* slot = nullptr;
    size_t size = 0;

    bool Holds(const Object* object) const { return uintptr_t(object) - uintptr_t(slot + 1) < size; }
  };
  static constinit Newest sNewest;

  void TakeOwnSlot();
  ReferenceSlot& Slot() const { return mSlot ? *mSlot : MakeSlot(); }
  ReferenceSlot& MakeSlot() const;

  mutable ReferenceSlot* mSlot = nullptr;
  uint32_t mOwners = 0;
  mutable int32_t mInstanceNumber = 0;  // given when it is first asked for
};

[[noreturn]] void ThrowAbsent(const char* what);

// A reference that owns nothing and reads as absent once the object is gone; using it then raises
// AbsentReference. As cheap to copy as a pointer.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) {
    if (object) {
      mSlot = &static_cast<const Object*>(object)->Slot();
      mGeneration = mSlot->generation;
    }
  }
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other)
      : mSlot(other.mSlot), mGeneration(other.mGeneration) {}

  // The object, or null when it is absent.
  T* Get() const { return mSlot && mSlot->Knows(mGeneration) ? static_cast<T*>(mSlot->object) : nullptr; }
  T* operator->() const {
    T* object = Get();
    if (!object) [[unlikely]]
      ThrowAbsent(__PRETTY_FUNCTION__);
    return object;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return GetObject(); }
  // These also work where T is only declared. The object must be a T.
  Object* GetObject() const { return mSlot && mSlot->Knows(mGeneration) ? mSlot->object : nullptr; }
  static Ref OfObject(Object* object) {
    Ref reference;
    if (object) {
      reference.mSlot = &object->Slot();
      reference.mGeneration = reference.mSlot->generation;
    }
    return reference;
  }

  // All absent references are equal.
  friend bool operator==(const Ref& a, const Ref& b) { return a.GetObject() == b.GetObject(); }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  template <class U>
  friend class Ref;

  ReferenceSlot* mSlot = nullptr;
  uint64_t mGeneration = 0;
};

// Keeps an object alive; the object goes with its last owner. Made by Make. Only what truly owns holds one:
// the scene, a table, a pool, a script that created the object.
template <class T>
class Own {
 public:
  Own() = default;
  Own(std::nullptr_t) {}
  // Joins the owners of an object that Make has made.
  explicit Own(T* object) : mObject(object) {
    if (mObject) ++Owners();
  }
  Own(const Own& other) : Own(other.mObject) {}
  Own(Own&& other) noexcept : mObject(std::exchange(other.mObject, nullptr)) {}
  template <class U>
  requires std::convertible_to<U*, T*> Own(const Own<U>& other) : Own(static_cast<T*>(other.Get())) {}
  template <class U>
  requires std::convertible_to<U*, T*> Own(Own<U>&& other) : mObject(other.Release()) {}
  Own& operator=(Own other) noexcept {
    std::swap(mObject, other.mObject);
    return *this;
  }
  ~Own() {
    if (mObject && --Owners() == 0) delete mObject;
  }

  T* Get() const { return mObject; }
  T* operator->() const {
    if (!mObject) [[unlikely]]
      ThrowAbsent(__PRETTY_FUNCTION__);
    return mObject;
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return mObject; }
  bool IsOnlyOwner() const { return mObject && Owners() == 1; }
  operator Ref<T>() const { return Ref<T>(mObject); }
  friend bool operator==(const Own& a, const Own& b) { return a.mObject == b.mObject; }
  friend bool operator==(const Own& a, std::nullptr_t) { return !a.mObject; }

 private:
  template <class U>
  friend class Own;

  uint32_t& Owners() const { return const_cast<std::remove_const_t<T>*>(mObject)->Object::mOwners; }
  T* Release() { return std::exchange(mObject, nullptr); }

  T* mObject = nullptr;
};

[[noreturn]] void ThrowNotShared(const char* what);

// Joins the owners of an object that may be one that nobody owns, such as a member of another object: then it
// raises an Error.
template <class T>
Own<T> ShareOwnership(T* object) {
  if (object && object->Object::mOwners == 0) ThrowNotShared(__PRETTY_FUNCTION__);
  return Own<T>(object);
}

// Keeps an object while one of its operations runs, in which its owners may let go of it. One that nobody
// owns ends elsewhere.
template <class T>
Own<T> KeepOwned(T* object) {
  return Own<T>(object && object->HasOwners() ? object : nullptr);
}

template <class T, class... Arguments>
Own<T> Make(Arguments&&... arguments) {
  Own<T> made(new T(std::forward<Arguments>(arguments)...));
  if (Object::sOnMade) [[unlikely]]
    Object::sOnMade(*made, sizeof...(Arguments) == 0);
  return made;
}

// Implemented by what keeps objects without fields that a description shows.
class Keeper {
 public:
  virtual ~Keeper() = default;
  // Adds the objects that it owns, each as often as it does.
  HIDDEN virtual void ListOwned(std::vector<Object*>& owned) const = 0;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Own<T>> {
  size_t operator()(const engine::Own<T>& owner) const { return std::hash<const void*>()(owner.Get()); }
};
