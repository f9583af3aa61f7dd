#pragma once

#include <lua.hpp>

#include <functional>
#include <string>
#include <vector>

#include "engine/core/classes/ClassInfo.h"

namespace script {

struct PatchSlot;

// What scripts call under one name: an operation with its overloads, also those of the base classes.
struct OperationSet {
  struct Overload {
    const engine::OperationInfo* operation;
    const engine::ClassInfo* owner;
    const PatchSlot* passedOver = nullptr;  // calls the body in spite of a patch
  };

  std::string name;                 // "Class.Operation", for errors
  std::vector<Overload> overloads;  // the nearest class's first, as it declares them; extensions last
  bool exact = false;               // calls just these versions, whatever a derived class makes of them

  // Those of the class; empty when it has none of this name.
  static OperationSet Of(const engine::ClassInfo& info, std::string_view operation);
  static OperationSet ConstructorsOf(const engine::ClassInfo& info);

  // Those that other classes have for objects of this one, in the order of these classes' names.
  void AddExtensions(const engine::ClassInfo& info, std::string_view operation);

  // "Pick(int, string)", as scripts tell overloads apart.
  static std::string Signature(const engine::OperationInfo& operation);
};

// For a client that is at work on something which scripts' calls mustn't be drawn into: runs them. Else null.
inline constinit void (*runApart)(const std::function<void()>& call) = nullptr;

// Runs what a script calls in the client.
template <class F>
void RunForScript(F call) {
  if (runApart) [[unlikely]]
    return runApart(call);
  call();
}

// Pushes a function that calls the set, which must last as long as the environment.
void PushOperation(lua_State* state, const OperationSet& set);
void PushHeldOperation(lua_State* state);  // of the set in the userdata on top
// Pushes what the property's getter returns. `self` as in Call; its object is at index 1.
void PushProperty(lua_State* state, const engine::FieldInfo& property, void* self);

}  // namespace script
