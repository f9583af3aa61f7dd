#pragma once

#include <span>
#include <string>

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace engine {

// Something that can be called with untyped values: a script function, or a client callback handed to a
// script. There is one for all equal callbacks while anybody holds it, so comparing callables compares whom
// they call.
class Callable : public Object {
 public:
  virtual Value Call(std::span<const Value> arguments) = 0;
  // What a Delegate's + and - make of this and another callable; nothing when no call is left.
  Value Plus(const Value& other);
  Value Minus(const Value& other);
  // The callable that makes these calls in turn.
  static Value Chain(ValueList calls);

  virtual ValueList Calls();  // one by one; itself unless it is a chain
};

// One that stands for something else and is made whenever that is read.
class StandIn : public Callable {
 public:
  // The one with this identity, which is made of the arguments when nobody holds one.
  template <class T, class... Arguments>
  static Value Of(const std::string& identity, Arguments&&... arguments) {
    Own<Object> callable = Find(identity);
    if (!callable) {
      Own<StandIn> made = Make<T>(std::forward<Arguments>(arguments)...);
      made->Remember(identity);
      callable = made;
    }
    return callable;
  }
  ~StandIn() override;

 private:
  static Own<Object> Find(const std::string& identity);
  void Remember(const std::string& identity);

  std::string mIdentity;
};

// Each of the calls gets the arguments as they are given.
class CallableChain : public StandIn, public Keeper {
 public:
  explicit CallableChain(ValueList calls) : mCalls(std::move(calls)) {}

  Value Call(std::span<const Value> arguments) override;
  ValueList Calls() override { return mCalls; }
  void ListOwned(std::vector<Object*>& owned) const override;

 private:
  ValueList mCalls;
};

}  // namespace engine
