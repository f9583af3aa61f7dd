#include "engine/core/classes/ValueType.h"

#include "engine/core/classes/CallFrame.h"

namespace engine::value_type {

Value ContentsOf(const ValueType& type, const void* container) {
  size_t size = type.container->size(container);
  if (type.container->IsNumbered()) {
    ValueList list;
    list.reserve(size);
    for (size_t i = 0; i < size; ++i)
      list.push_back(type.element->toValue(type.container->find(const_cast<void*>(container), &i)));
    return list;
  }
  struct Gathered {
    const ValueType& type;
    ValueMap map;
  } gathered{type};
  gathered.map.reserve(size);
  auto gather = [](void* visitor, const void* key, const void* element) {
    auto& [type, map] = *static_cast<Gathered*>(visitor);
    map.emplace_back(type.key->toValue(key), type.element->toValue(element));
  };
  type.container->each(container, gather, &gathered);
  return std::move(gathered.map);
}

void Fill(const ValueType& type, void* container, const Value& contents) {
  auto put = [&](const Value* key, const Value& element) {
    CallFrame made;
    if (key) made.Take(0, *type.key, *key);
    made.Take(1, *type.element, element);
    type.container->put(container, key ? made.arguments[0] : nullptr, made.arguments[1]);
  };
  if (type.container->IsNumbered()) {
    for (const Value& element : contents.AsList()) put(nullptr, element);
  } else {
    for (const auto& [key, element] : contents.AsMap()) put(&key, element);
  }
}

void MakeFilled(const ValueType& type, void* storage, const Value& contents) {
  type.makeEmpty(storage);
  try {
    Fill(type, storage, contents);
  } catch (...) {
    type.destroy(storage);
    throw;
  }
}

}  // namespace engine::value_type
