#pragma once

#include <span>

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace engine {

// Something that can be called with untyped values: a script function, or a client callback handed to a
// script.
class Callable : public Object {
 public:
  virtual Value Call(std::span<const Value> arguments) = 0;
  // What a Delegate's + and - make of this and another callable; nothing when no call is left.
  virtual Value Plus(const Value& other);
  virtual Value Minus(const Value& other);
  // The other callable with this one's signature; nothing where this has none.
  virtual Value GiveSignatureTo(const Value& other) const;
};

// Callables that were added up before anybody knew their signature.
class CallableChain : public Callable, public Keeper {
 public:
  explicit CallableChain(ValueList links) : mLinks(std::move(links)) {}

  Value Call(std::span<const Value> arguments) override;
  Value Minus(const Value& other) override;
  const ValueList& Links() const { return mLinks; }
  void ListOwned(std::vector<Object*>& owned) const override;

 private:
  ValueList mLinks;
};

}  // namespace engine
