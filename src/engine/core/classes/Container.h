#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>

namespace engine {

// How a list, map or set is handled where its type isn't known when the code is compiled. The types of its
// keys and elements are in its ValueType. A list's key is a size_t, counted from 0.
struct Container {
  enum class Form : uint8_t { List, Array, Map, Set };
  using Visit = void (*)(void* visitor, const void* key, const void* element);

  Form form;
  size_t (*size)(const void* container);
  void* (*find)(void* container, const void* key);  // the element, a set's own key, or null
  // These move from `element`. A list grows and shrinks at its end, whatever the key; an array not at all.
  void (*put)(void* container, const void* key, void* element) = nullptr;
  void (*erase)(void* container, const void* key) = nullptr;
  void (*each)(const void* container, Visit visit, void* visitor) = nullptr;  // of a map or set, in its order

  bool IsNumbered() const { return form == Form::List || form == Form::Array; }
};

namespace container {

template <class C>
struct Numbered {
  static size_t Size(const void* list) { return static_cast<const C*>(list)->size(); }
  static void* Find(void* list, const void* key) {
    size_t index = *static_cast<const size_t*>(key);
    return index < Size(list) ? &(*static_cast<C*>(list))[index] : nullptr;
  }
  static void Put(void* list, const void*, void* element) {
    static_cast<C*>(list)->push_back(std::move(*static_cast<typename C::value_type*>(element)));
  }
  static void Erase(void* list, const void*) { static_cast<C*>(list)->pop_back(); }
};

template <class C>
struct Keyed {
  using Key = typename C::key_type;
  static constexpr bool kIsMap = requires { typename C::mapped_type; };

  static size_t Size(const void* map) { return static_cast<const C*>(map)->size(); }
  static void* Find(void* place, const void* key) {
    C& map = *static_cast<C*>(place);
    auto found = map.find(*static_cast<const Key*>(key));
    if (found == map.end()) return nullptr;
    if constexpr (kIsMap) {
      return const_cast<typename C::mapped_type*>(&found->second);
    } else {
      return const_cast<Key*>(&*found);
    }
  }
  static void Put(void* place, const void* key, void* element) {
    C& map = *static_cast<C*>(place);
    if constexpr (kIsMap) {
      map.insert_or_assign(*static_cast<const Key*>(key),
                           std::move(*static_cast<typename C::mapped_type*>(element)));
    } else {
      map.insert(*static_cast<const Key*>(key));
    }
  }
  static void Erase(void* map, const void* key) {
    static_cast<C*>(map)->erase(*static_cast<const Key*>(key));
  }
  static void Each(const void* map, Container::Visit visit, void* visitor) {
    for (const auto& entry : *static_cast<const C*>(map)) {
      if constexpr (kIsMap) {
        visit(visitor, &entry.first, &entry.second);
      } else {
        visit(visitor, &entry, nullptr);
      }
    }
  }
};

template <class C>
inline constexpr Container kList{Container::Form::List, Numbered<C>::Size, Numbered<C>::Find,
                                 Numbered<C>::Put, Numbered<C>::Erase};
template <class C>
inline constexpr Container kArray{Container::Form::Array, Numbered<C>::Size, Numbered<C>::Find};
template <class C>
inline constexpr Container kKeyed{Keyed<C>::kIsMap ? Container::Form::Map : Container::Form::Set,
                                  Keyed<C>::Size,
                                  Keyed<C>::Find,
                                  Keyed<C>::Put,
                                  Keyed<C>::Erase,
                                  Keyed<C>::Each};

}  // namespace container

}  // namespace engine
