/*
 * Bridges typed C++ and the untyped calls of scripts. Objects travel as pointers to their Object
 * base, plain values as pointers to themselves, and the helpers on Call turn an argument's slot
 * back into the type wanted. Results are constructed in place in the call's result. Other
 * templates choose at compile time, by what a type allows, between a table entry and null or
 * kNoType.
 */
#pragma once

// What the code that tools/describe.py writes is made of. Nothing else includes this.

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/Implementation.h"
#include "engine/core/classes/ValueType.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

#pragma clang diagnostic ignored "-Winvalid-offsetof"

namespace engine::description {

// The pointer has to come from an Object*, since a void* carries no type to correct it by. A
// static cast does where T derives from Object; an interface has to be searched for at run time
// and gives null if the object lacks it.
template <class T>
T* FromObject(void* object) {
  if constexpr (requires(Object * o) { static_cast<T*>(o); }) {
    return static_cast<T*>(static_cast<Object*>(object));
  } else {
    return dynamic_cast<T*>(static_cast<Object*>(object));  // an interface
  }
}
template <class T>
Object* ToObject(const T* object) {
  if constexpr (std::derived_from<T, Object>) {
    return const_cast<T*>(object);
  } else {
    return dynamic_cast<Object*>(const_cast<T*>(object));
  }
}

// Here the slot points at the value itself, which is not copied. For Pointer, the slot is the
// object.
template <class T>
T& In(const Call& call, int index) {
  return *static_cast<T*>(call.arguments[index]);
}
template <class T>
T* Pointer(const Call& call, int index) {
  return FromObject<T>(call.arguments[index]);
}
// For arguments that must be there: null can't be dereferenced.
template <class T>
T& Target(const Call& call, int index) {
  return *Pointer<T>(call, index);
}
template <class T>
Own<T> Shared(const Call& call, int index) {
  return ShareOwnership(Pointer<T>(call, index));
}
template <class T>
constexpr void* PlaceOf(const T& value) {
  return const_cast<void*>(static_cast<const void*>(&value));
}

// An interface's operation, as a script answers it.
template <class R, class... Arguments>
R Answer(Implementation& script, const char* operation, const Arguments&... arguments) {
  // The extra Value keeps the array from being empty when there are no arguments; the count leaves
  // it out.
  const Value values[] = {ToValue(arguments)..., Value()};
  Value answer = script.Answer(operation, {values, sizeof...(Arguments)});
  // A script that answers nothing gives a default R.
  if constexpr (!std::is_void_v<R>) return answer ? answer.As<R>() : R();
}
template <class Answered>
Own<Object> ImplementAs(Own<Implementation> script) {
  Own<Answered> object = Make<Answered>();
  object->script = std::move(script);
  return object;
}

template <class T>
constexpr const ValueType* CopiedAs() {
  if constexpr (std::is_copy_constructible_v<T>) {
    return &kValueType<T>;
  } else {
    return nullptr;
  }
}
// How a new T is handed to a script: an object with its owner, a plain value as itself.
template <class T>
constexpr const ValueType* Made() {
  if constexpr (std::derived_from<T, Object>) return &kOwnerType<T>;
  if constexpr (!std::derived_from<T, Object> && std::is_copy_constructible_v<T>) return &kValueType<T>;
  return &kNoType;
}
template <class T, class... Arguments>
void MakeNew(Call& call, Arguments&&... arguments) {
  // Placement new: the result must be raw memory with room for an Own<Object>, whatever the
  // subclass, or for a T.
  if constexpr (std::derived_from<T, Object>) {
    ::new (call.result) Own<Object>(Make<T>(std::forward<Arguments>(arguments)...));
  } else if constexpr (std::is_copy_constructible_v<T>) {
    ::new (call.result) T(std::forward<Arguments>(arguments)...);
  } else {
    throw Error("{} can't be made by scripts", TypeName<T>());
  }
}
template <class T>
constexpr void (*MakesDefault())(Call&) {
  // Components are left out, as they come into being on a scene object, through AddTo.
  if constexpr (std::is_default_constructible_v<T> && !std::derived_from<T, Component>) {
    return [](Call& call) { MakeNew<T>(call); };
  } else {
    return nullptr;
  }
}
template <class T>
constexpr void (*kMakeDefault)(Call&) = MakesDefault<T>();

template <class T>
constexpr Component& (*AddTo())(SceneObject&) {
  if constexpr (std::is_default_constructible_v<T>) {
    return [](SceneObject& object) -> Component& { return object.Add<T>(); };
  } else {
    return nullptr;
  }
}
template <class T>
void* Cast(Object* object) {
  return FromObject<T>(object);
}
// The pointer must be exactly a T*, as Cast returns it.
template <class T>
Object* CastBack(void* object) {
  return ToObject(static_cast<T*>(object));
}

}  // namespace engine::description
