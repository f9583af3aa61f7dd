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

  std::string name;  // "Class.Operation", for errors
  std::vector<Overload> overloads;
  bool exact = false;  // calls just these versions, whatever a derived class makes of them

  // Those of the class; empty when it has none of this name.
  static OperationSet Of(const engine::ClassInfo& info, std::string_view operation);
  static OperationSet ConstructorsOf(const engine::ClassInfo& info);

  // "Pick(int, string)", as scripts tell overloads apart.
  static std::string Signature(const engine::OperationInfo& operation);
};

// Pushes a function that calls the set, which must last as long as the environment.
void PushOperation(lua_State* state, const OperationSet& set);
void PushHeldOperation(lua_State* state);  // of the set in the userdata on top

}  // namespace script
