#include "engine/core/classes/Callable.h"

#include <algorithm>
#include <unordered_map>

namespace engine {

Value Callable::Chain(ValueList calls) {
  if (calls.empty()) return Value();
  if (calls.size() == 1) return calls[0];
  std::string identity;
  for (const Value& call : calls) {
    const Object* callable = call.AsObject().Get();
    // The addresses of the calls, in order, make up the key, so the same calls in another order
    // are another chain.
    identity.append(reinterpret_cast<const char*>(&callable), sizeof(callable));
  }
  return StandIn::Of<CallableChain>(identity, std::move(calls));
}

Value Callable::Plus(const Value& other) {
  ValueList calls = Calls();
  for (const Value& call : other.As<Callable>().Calls()) calls.push_back(call);
  return Chain(std::move(calls));
}

Value Callable::Minus(const Value& other) {
  ValueList calls = Calls();
  const ValueList taken = other.As<Callable>().Calls();
  // Takes out the last unbroken run: a, b, a, b minus a, b leaves a, b, while a, b, c minus a, c
  // stays whole.
  auto last = std::find_end(calls.begin(), calls.end(), taken.begin(), taken.end());
  if (last != calls.end()) calls.erase(last, last + taken.size());
  return Chain(std::move(calls));
}

ValueList Callable::Calls() {
  return {ShareOwnership<Object>(this)};
}

static std::unordered_map<std::string, StandIn*>& StandIns() {
  static auto& all = *new std::unordered_map<std::string, StandIn*>;  // callbacks outlive the program's end
  return all;
}

StandIn::~StandIn() {
  auto own = StandIns().find(mIdentity);
  if (own != StandIns().end() && own->second == this) StandIns().erase(own);
}

Own<Object> StandIn::Find(const std::string& identity) {
  auto found = StandIns().find(identity);
  // Its end may run code that asks for it again.
  return found != StandIns().end() && found->second->HasOwners() ? Own<Object>(found->second) : nullptr;
}

void StandIn::Remember(const std::string& identity) {
  mIdentity = identity;
  StandIns()[identity] = this;
}

Value CallableChain::Call(std::span<const Value> arguments) {
  Value result;
  // The last call's result counts, and an error in one call skips those after it.
  for (const Value& call : mCalls) result = call.As<Callable>().Call(arguments);
  return result;
}

void CallableChain::ListOwned(std::vector<Object*>& owned) const {
  for (const Value& call : mCalls)
    if (Own<Object> callable = call.AsOwned()) owned.push_back(callable.Get());
}

}  // namespace engine
