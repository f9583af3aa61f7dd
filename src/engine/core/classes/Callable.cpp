#include "engine/core/classes/Callable.h"

namespace engine {

Value Callable::Plus(const Value& other) {
  auto* chain = dynamic_cast<CallableChain*>(this);
  ValueList links = chain ? chain->Links() : ValueList{ShareOwnership<Object>(this)};
  links.push_back(other);
  return Own<Object>(Make<CallableChain>(std::move(links)));
}

Value Callable::Minus(const Value& other) {
  return other.AsObject().Get() == this ? Value() : Value(ShareOwnership<Object>(this));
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
  if (auto last = std::find(links.rbegin(), links.rend(), other); last != links.rend())
    links.erase(std::prev(last.base()));
  return links.size() == 1 ? links[0] : Value(Own<Object>(Make<CallableChain>(std::move(links))));
}

}  // namespace engine
