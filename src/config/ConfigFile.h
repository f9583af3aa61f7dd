#pragma once

#include "config/Column.h"
#include "engine/assets/TextAsset.h"
#include "resources/LoadComplete.h"

namespace game {

// The rows of the elements at a path, each made when its turn comes: those read before a fault stay.
template <class Row>
class HIDDEN Rows {
 public:
  Rows(const TbXmlNode& parent, std::string_view path) : mPath(path), mElements(parent.GetNodes(path)) {}

  class Iterator {
   public:
    Iterator(const Rows& rows, size_t index) : mRows(rows), mIndex(index) {}
    Own<Row> operator*() const { return mRows.Read(mIndex); }
    Iterator& operator++() {
      ++mIndex;
      return *this;
    }
    bool operator!=(const Iterator& other) const { return mIndex != other.mIndex; }

   private:
    const Rows& mRows;
    size_t mIndex;
  };
  Iterator begin() const { return {*this, 0}; }
  Iterator end() const { return {*this, mElements.size()}; }

 private:
  Own<Row> Read(size_t index) const {
    try {
      return ReadRow<Row>(*mElements[index]);
    } catch (const Error& error) {
      throw Error("{} {}: {}", mPath, index + 1, error.what());
    }
  }

  std::string_view mPath;
  std::vector<const TbXmlNode*> mElements;
};

// A table's file as a load hands it over.
class HIDDEN ConfigFile {
 public:
  explicit ConfigFile(const Own<Object>& asset);
  explicit operator bool() const { return bool(mAsset); }  // false when there was no such file

  // By path, such as "items/item". The file is read at the first call, which raises an Error when it is
  // damaged.
  template <class Row>
  Rows<Row> RowsAt(std::string_view path) {
    return {Document(), path};
  }
  std::vector<const TbXmlNode*> ElementsAt(std::string_view path) { return Document().GetNodes(path); }
  const TbXmlNode& Document();

 private:
  Own<TextAsset> mAsset;
  std::unique_ptr<TbXml> mDocument;
};

// Loads a table's file, such as "item" or "lan/en/uistring", and hands it to its reader before it returns.
// An Error of the reader comes back with the file's name.
void LoadConfig(const std::string& name, const LoadComplete& reader, const Value& obj = {});

// The name of a table's file in a language's folder, or in none.
std::string LocalizedConfig(const std::string& name, const std::string& language);

}  // namespace game
