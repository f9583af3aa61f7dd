#include "engine/core/classes/Callable.h"

namespace engine {

static ValueList LinksOf(const Value& callable) {
  auto* chain = dynamic_cast<CallableChain*>(callable.AsObject().Get());
  return chain ? chain->Links() : ValueList{callable};
}

// A client's callback compares by value.
static bool AreEqual(const Value& a, const Value& b) {
  return !a.As<Callable>().Minus(b);
}

Value Callable::Plus(const Value& other) {
  ValueList links = LinksOf(ShareOwnership<Object>(this));
  for (const Value& link : LinksOf(other)) links.push_back(link);
  return Own<Object>(Make<CallableChain>(std::move(links)));
}

Value Callable::Minus(const Value& other) {
  return other.AsObject().Get() == this ? Value() : Value(ShareOwnership<Object>(this));
}

Value Callable::GiveSignatureTo(const Value&) const {
  return {};
}

Value CallableChain::Call(std::span<const Value> arguments) {
  Value result;
  for (const Value& link : mLinks) result = link.As<Callable>().Call(arguments);
  return result;
}

void CallableChain::ListOwned(std::vector<Object*>& owned) const {
  for (const Value& link : mLinks)
    if (Own<Object> callable = link.AsOwned()) owned.push_back(callable.Get());
}

Value CallableChain::Minus(const Value& other) {
  ValueList links = mLinks;
  const ValueList taken = LinksOf(other);
  auto last = std::find_end(links.begin(), links.end(), taken.begin(), taken.end(), AreEqual);
  if (last == links.end()) {
    // A link may be a chain of the client's, which only its signature sees through.
    for (const ValueList& side : {mLinks, taken})
      for (const Value& link : side)
        if (Value typed = link.As<Callable>().GiveSignatureTo(ShareOwnership<Object>(this)))
          return typed.As<Callable>().Minus(other);
    return ShareOwnership<Object>(this);
  }
  links.erase(last, last + taken.size());
  if (links.empty()) return Value();
  return links.size() == 1 ? links[0] : Value(Own<Object>(Make<CallableChain>(std::move(links))));
}

}  // namespace engine
