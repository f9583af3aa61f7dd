#pragma once

#include <tsl/ordered_map.h>

#include "config/ConfigFile.h"

namespace game {

// What happens to a row whose key is already there.
class HIDDEN Repeated {
 public:
  static const Repeated kReplaces;  // it takes the earlier row's place
  static const Repeated kUpdates;   // the earlier row takes its values, and references to it stay
  static const Repeated kIgnored;   // the earlier row stays
  static const Repeated kFails;     // the earlier row stays, and the reading of the table ends with an Error
  // The earlier row stays, and the log gets a line of the text and the key.
  static Repeated Logged(const char* text) { return {Kind::Logged, text}; }

  bool Replaces() const { return mKind == Kind::Replaces; }
  bool Updates() const { return mKind == Kind::Updates; }
  void Report(const std::string& key) const;

 private:
  enum class Kind { Replaces, Updates, Ignored, Fails, Logged };
  Repeated(Kind kind, const char* text = "") : mKind(kind), mText(text) {}

  Kind mKind;
  const char* mText;
};

// The rows of a table by a key, in the order in which the keys first came.
template <class Key, class Row>
class RowMap : public tsl::ordered_map<Key, Own<Row>> {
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
  const T* Find(const Key& key, std::optional<T> Class::*field) const {
    const Row* row = Find(key);
    return row && row->*field ? &*(row->*field) : nullptr;
  }
  template <class T, class Class>
  T Get(const Key& key, T Class::*field, const std::type_identity_t<T>& otherwise = T()) const {
    const T* value = Find(key, field);
    return value ? *value : otherwise;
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
    Row* known = Find(key);
    if (!known || repeated.Replaces()) {
      this->insert_or_assign(key, row);
    } else if (repeated.Updates()) {
      *known = *row;
    } else {
      repeated.Report(fmt::format("{}", key));
    }
  }

  // Reads a loaded file's rows at a path, such as "items/item": in place of those that are there, or into
  // them. Without a file nothing changes, and the result is false.
  template <class Field, class Class>
  bool Reload(const Own<Object>& file, std::string_view path, Field Class::*key,
              const Repeated& repeated = Repeated::kReplaces) {
    if (ConfigFile(file)) this->clear();
    return Merge(file, path, key, repeated);
  }
  template <class Field, class Class>
  bool Merge(const Own<Object>& file, std::string_view path, Field Class::*key,
             const Repeated& repeated = Repeated::kReplaces) {
    ConfigFile table(file);
    if (!table) return false;
    for (Own<Row> row : table.RowsAt<Row>(path)) Store((*row).*key, row, repeated);
    return true;
  }
};

// For a field of a row: the rows of the elements with this name below the row's own.
template <class Row, class Key>
RowMap<Key, Row> ChildRows(std::string_view name, Key Row::*key) {
  RowMap<Key, Row> rows;
  if (const TbXmlNode* parent = Column::Element())
    for (Own<Row> row : Rows<Row>(*parent, name)) rows.Store(row.Get()->*key, row);
  return rows;
}
template <class Row>
std::vector<Own<Row>> ChildRows(std::string_view name) {
  std::vector<Own<Row>> rows;
  if (const TbXmlNode* parent = Column::Element())
    for (Own<Row> row : Rows<Row>(*parent, name)) rows.push_back(row);
  return rows;
}

}  // namespace game
