#include "engine/core/classes/Callable.h"

#include <algorithm>

namespace engine {

static std::vector<std::string> IdentitiesOf(const ValueList& links) {
  std::vector<std::string> identities;
  for (const Value& link : links) identities.push_back(link.As<Callable>().LinkIdentity());
  return identities;
}

// One by one: a link may be a chain itself, where a client's has got into one of another signature.
static ValueList LinksOf(Callable& callable) {
  ValueList links = callable.Links();
  if (links.size() == 1) return links;
  ValueList all;
  for (const Value& link : links)
    for (Value& single : LinksOf(link.As<Callable>())) all.push_back(std::move(single));
  return all;
}

static Value Chain(ValueList links) {
  if (links.empty()) return Value();
  return links.size() == 1 ? links[0] : Value(Own<Object>(Make<CallableChain>(std::move(links))));
}

Value Callable::Plus(const Value& other) {
  ValueList links = LinksOf(*this);
  for (const Value& link : LinksOf(other.As<Callable>())) links.push_back(link);
  return Chain(std::move(links));
}

Value Callable::Minus(const Value& other) {
  ValueList links = LinksOf(*this);
  const std::vector<std::string> all = IdentitiesOf(links);
  const std::vector<std::string> taken = IdentitiesOf(LinksOf(other.As<Callable>()));
  auto last = std::find_end(all.begin(), all.end(), taken.begin(), taken.end());
  if (last == all.end()) return ShareOwnership<Object>(this);
  auto first = links.begin() + (last - all.begin());
  links.erase(first, first + taken.size());
  return Chain(std::move(links));
}

std::string Callable::Identity() {
  std::string identity;
  for (const std::string& link : IdentitiesOf(LinksOf(*this))) identity += char(link.size()) + link;
  return identity;
}

ValueList Callable::Links() {
  return {ShareOwnership<Object>(this)};
}

std::string Callable::LinkIdentity() const {
  return std::to_string(InstanceNumber());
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

}  // namespace engine
