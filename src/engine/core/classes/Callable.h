#pragma once

#include <span>
#include <string>

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace engine {

// Something that can be called with untyped values: a script function, or a client callback handed to a
// script.
class Callable : public Object {
 public:
  virtual Value Call(std::span<const Value> arguments) = 0;
  // What a Delegate's + and - make of this and another callable; nothing when no call is left.
  Value Plus(const Value& other);
  Value Minus(const Value& other);
  // Tells whom it calls: the same for callables that are equal, even when they were made apart.
  std::string Identity();

  virtual ValueList Links();                 // what it calls in turn; for most itself
  virtual std::string LinkIdentity() const;  // of one that has no other links
};

// What a script has added up. Each link keeps its signature.
class CallableChain : public Callable, public Keeper {
 public:
  explicit CallableChain(ValueList links) : mLinks(std::move(links)) {}

  Value Call(std::span<const Value> arguments) override;
  ValueList Links() override { return mLinks; }
  void ListOwned(std::vector<Object*>& owned) const override;

 private:
  ValueList mLinks;
};

}  // namespace engine
