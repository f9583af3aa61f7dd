/*
 * Turns a renderer type into the function that a SmartGridInstance calls for each cell it copies,
 * so that a panel only has to name the type.
 */
#pragma once

#include "ui/lists/smart/SmartGridInstance.h"

namespace game {

// Makes the SmartGridInstances of panels.
class SmartGridUtil {
 public:
  // A renderer is constructed from its cell's object and the grid's.
  template <class TRenderer>
  HIDDEN static Own<SmartGridInstance> create(SmartGridEx& grid, int nCount, const Value& oPrefabName,
                                              const VoidDelegate& funccallback = {},
                                              const VoidDelegate& funcfirstSetDataCall = {}) {
    // TRenderer has to derive from SmartCustomGridItem and be constructible from the two pointers.
    auto make = [](SceneObject* cell, SceneObject* owner) -> Own<SmartCustomGridItem> {
      return Make<TRenderer>(cell, owner);
    };
    // This picks the overload below, since TRenderer can't be deduced from the arguments.
    return create(make, grid, nCount, oPrefabName, funccallback, funcfirstSetDataCall);
  }
  static Own<SmartGridInstance> create(const SmartGridInstance::MakeRenderer& makeRenderer, SmartGridEx& grid,
                                       int nCount, const Value& oPrefabName, const VoidDelegate& funccallback,
                                       const VoidDelegate& funcfirstSetDataCall);
};

}  // namespace game
