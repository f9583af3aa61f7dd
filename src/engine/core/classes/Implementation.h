#pragma once

#include <span>

#include "engine/core/Value.h"

namespace engine {

// Answers the operations of an interface that a script implements.
class Implementation : public Object {
 public:
  virtual Value Answer(const char* operation, std::span<const Value> arguments) = 0;
  virtual Object& Implementer() = 0;  // the script's own table
};

// Base of the objects through which scripts implement interfaces. Whoever holds one keeps the script's table.
struct Implemented : Keeper {
  void ListOwned(std::vector<Object*>& owned) const override { owned.push_back(script.Get()); }
  Own<Implementation> script;
};

}  // namespace engine
