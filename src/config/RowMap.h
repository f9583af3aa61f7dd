#pragma once

#include <tsl/ordered_map.h>

#include "config/ConfigFile.h"
#include "engine/core/Lookup.h"

// What tables keep their rows in, and the lookups.

namespace game {

// The rows of a table by a key, in the order in which the keys first came.
template <class Key, class Row>
class HIDDEN RowMap : public tsl::ordered_map<Key, Own<Row>> {
 public:
  using tsl::ordered_map<Key, Own<Row>>::ordered_map;

  // The row, or null.
  Row* Find(const Key& key) const {
    auto found = this->find(key);
    return found == this->end() ? nullptr : found->second.Get();
  }
  // A field of the row: where it stands, or null; and its value, or another one when there is no row. A field
  // that is nothing counts as absent.
  template <class T, class Class>
  requires std::derived_from<Row, Class>
  const T* Find(const Key& key, T Class::*field) const {
    const Row* row = Find(key);
    return row ? &(row->*field) : nullptr;
  }
  template <class T, class Class>
  requires std::derived_from<Row, Class>
  const T* Find(const Key& key, Nullable<T> Class::*field) const {
    const Row* row = Find(key);
    return row ? (row->*field).OrNull() : nullptr;
  }
  template <class T, class Class>
  T Get(const Key& key, T Class::*field, const std::type_identity_t<T>& otherwise = T()) const {
    const Row* row = Find(key);
    return row ? row->*field : otherwise;
  }

  std::vector<Row*> List() const {
    std::vector<Row*> rows;
    for (const auto& [key, row] : *this) rows.push_back(row.Get());
    return rows;
  }

  Row& FindOrAdd(const Key& key) {
    Own<Row>& row = (*this)[key];
    if (!row) row = Make<Row>();
    return *row;
  }
  void Store(const Key& key, const Own<Row>& row, const Repeated& repeated = Repeated::kReplaces) {
    repeated.Store(*this, key, row);
  }
};

// A list of rows for each key, in the order of the file; and a map of rows for each key.
template <class Key, class Row>
using RowGroups = tsl::ordered_map<Key, std::vector<Own<Row>>>;
template <class Outer, class Inner, class Row>
using RowMaps = tsl::ordered_map<Outer, RowMap<Inner, Row>>;

// For a field of a row: the elements with this name below the row's own, as ConfigFile::Merge reads them.
template <class... Keys>
class HIDDEN ChildRows {
 public:
  explicit ChildRows(std::string_view name, Keys... keys) : mName(name), mKeys(keys...) {}

  template <class Place>
  operator Place() const {
    Place place;
    if (const TbXmlNode* parent = Column::Element())
      std::apply([&](const Keys&... keys) { row_place::Fill(place, *parent, mName, keys...); }, mKeys);
    return place;
  }
  template <class Place>
  operator Nullable<Place>() const {  // absent in a row that a script makes
    if (!Column::Element()) return {};
    Place place = *this;
    return place;
  }

 private:
  std::string_view mName;
  std::tuple<Keys...> mKeys;
};

// The row that an entry of a list or map owns; an error where a script has put nil.
template <class Row>
Row* EntryOf(const Own<Row>& row) {
  return &*row;
}
template <class Key, class Row>
Row* EntryOf(const std::pair<Key, Own<Row>>& entry) {
  return &*entry.second;
}

// The row that maps within maps have for the keys, or null. Lookup gives a list or a value likewise.
template <class Map, class... Keys>
auto* LookupRow(const Map& map, const Keys&... keys) {
  const auto* row = Lookup(map, keys...);
  return row ? row->Get() : nullptr;
}

// Of a list or map of rows, those whose field has the value: the first or null, the last, and all.
template <class Rows, class Field, class T>
auto FirstWhere(const Rows& rows, Field field, const T& value) -> decltype(EntryOf(*rows.begin())) {
  for (const auto& entry : rows)
    if (std::invoke(field, *EntryOf(entry)) == value) return EntryOf(entry);
  return nullptr;
}
template <class Rows, class Field, class T>
auto LastWhere(const Rows& rows, Field field, const T& value) {
  decltype(EntryOf(*rows.begin())) last = nullptr;
  for (const auto& entry : rows)
    if (std::invoke(field, *EntryOf(entry)) == value) last = EntryOf(entry);
  return last;
}
template <class Rows, class Field, class T>
auto AllWhere(const Rows& rows, Field field, const T& value) {
  std::vector<decltype(EntryOf(*rows.begin()))> found;
  for (const auto& entry : rows)
    if (std::invoke(field, *EntryOf(entry)) == value) found.push_back(EntryOf(entry));
  return found;
}

// A field of a row that may be missing.
template <class Row, class T, class Class>
T FieldOr(const Row* row, T Class::*field, const std::type_identity_t<T>& otherwise = T()) {
  return row ? row->*field : otherwise;
}
template <class Row, class T, class Class>
std::optional<T> FieldOrNothing(const Row* row, T Class::*field) {
  return row ? std::optional<T>(row->*field) : std::nullopt;
}
template <class Row, class T, class Class>
std::optional<T> FieldOrNothing(const Row* row, Nullable<T> Class::*field) {
  return row ? row->*field : Nullable<T>();
}

}  // namespace game
