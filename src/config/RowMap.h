#pragma once

#include <tsl/ordered_map.h>

#include "config/ConfigFile.h"

namespace game {

// What happens to a row whose key is already there.
class HIDDEN Repeated {
 public:
  static const Repeated kReplaces;  // it takes the earlier row's place
  static const Repeated kIgnored;   // the earlier row stays
  static const Repeated kFails;     // the earlier row stays, and the reading of the table ends with an Error
  // The earlier row stays, and the log gets a line of the text and the key.
  static Repeated Logged(const char* text) { return {Kind::Logged, text}; }

  bool Replaces() const { return mKind == Kind::Replaces; }
  void Report(const std::string& key) const;

 private:
  enum class Kind { Replaces, Ignored, Fails, Logged };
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
  std::vector<Row*> List() const {
    std::vector<Row*> rows;
    for (const auto& [key, row] : *this) rows.push_back(row.Get());
    return rows;
  }

  void Store(const Key& key, Own<Row> row, const Repeated& repeated = Repeated::kReplaces) {
    if (repeated.Replaces()) {
      this->insert_or_assign(key, std::move(row));
    } else if (!this->emplace(key, std::move(row)).second) {
      repeated.Report(fmt::format("{}", key));
    }
  }

  // Reads a loaded file's rows at a path, such as "items/item": in place of those that are there, or into
  // them. Without a file nothing changes, and the result is false.
  template <class Field>
  bool Reload(const Own<Object>& file, std::string_view path, Field Row::*key,
              const Repeated& repeated = Repeated::kReplaces) {
    if (ConfigFile(file)) this->clear();
    return Merge(file, path, key, repeated);
  }
  template <class Field>
  bool Merge(const Own<Object>& file, std::string_view path, Field Row::*key,
             const Repeated& repeated = Repeated::kReplaces) {
    ConfigFile table(file);
    if (!table) return false;
    for (Own<Row> row : table.RowsAt<Row>(path)) Store(row.Get()->*key, std::move(row), repeated);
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
