#pragma once

#include <lua.hpp>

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

// Pushes a function that calls the set, which must last as long as the environment.
void PushOperation(lua_State* state, const OperationSet& set);
void PushHeldOperation(lua_State* state);  // of the set in the userdata on top
// Pushes what the property's getter returns. `self` as in Call; its object is at index 1.
void PushProperty(lua_State* state, const engine::FieldInfo& property, void* self);

}  // namespace script
