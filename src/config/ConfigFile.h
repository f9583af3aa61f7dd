#pragma once

#include "config/RowPlace.h"
#include "engine/assets/TextAsset.h"
#include "resources/LoadComplete.h"

namespace game {

// A table's file as a load hands it over, and the steps of its reader, none of which does anything when there
// was no such file (docs/tables.md):
//
//   ConfigFile(o).Reload(mFishDic, "fishes/fish", &FishItem::ID).Mark(mLoaded);
//
// A damaged file or row ends the steps with an Error; the rows read before it stay.
class HIDDEN ConfigFile {
 public:
  explicit ConfigFile(const Own<Object>& asset);
  explicit ConfigFile(const TbXmlNode& document) : mRoot(&document) {}  // one that is open
  explicit operator bool() const { return mAsset || mRoot; }

  ConfigFile& Mark(bool& loaded);

  template <class... Places>
  ConfigFile& Empty(Places&... places) {
    if (*this) (row_place::Empty(places), ...);
    return *this;
  }

  // Adds the elements at a path. There is a key for each level of maps and one for an entry that is no row; a
  // Repeated may follow them.
  template <class Place, class... Keys>
  ConfigFile& Merge(Place& place, std::string_view path, const Keys&... keys) {
    if (*this) row_place::Fill(place, Document(), path, keys...);
    return *this;
  }
  template <class Place, class... Keys>
  ConfigFile& Reload(Place& place, std::string_view path, const Keys&... keys) {
    return Empty(place).Merge(place, path, keys...);
  }

  // Hands each element at a path, or the row made of it, to a function, in which Column reads that element.
  ConfigFile& Each(std::string_view path, const std::function<void(const TbXmlNode&)>& take);
  template <class Row, class Take>
  ConfigFile& Each(std::string_view path, Take take) {
    return Each(path, [&](const TbXmlNode&) { take(NewRow<Row>()); });
  }

  // Hands the whole document, with a path, to an operation that scripts can call with one of their own.
  ConfigFile& Parse(void (*parse)(const TbXmlNode&, const std::string&), const std::string& path);

  const TbXmlNode& Document();  // of a file that is there

 private:
  Own<TextAsset> mAsset;
  Own<TbXml> mDocument;
  const TbXmlNode* mRoot = nullptr;
};

// For an operation that takes a single element.
template <class Rows, class Row, class Field>
void StoreRowOf(const TbXmlNode& element, Rows& rows, Field Row::*key,
                const Repeated& repeated = Repeated::kReplaces) {
  Column::Source source(element);
  Own<Row> row = NewRow<Row>();
  rows.Store((*row).*key, row, repeated);
}

// Loads a table's file, such as "item" or "lan/en/uistring", and hands it to its reader before it returns.
// An Error of the reader is logged with the file's name, and the caller goes on with his next file.
void LoadConfig(const std::string& name, const LoadComplete& reader, const Value& obj = {});

// Which versions of a file there are: one for each language, and one that a distribution channel may bring.
enum class HIDDEN Versions { One, Channel, Language, LanguageAndChannel };

struct HIDDEN ConfigSource {
  std::string name;
  LoadComplete reader;
  Versions versions = Versions::One;
};

// Loads the files in their order, then the channel's versions in the same order and through the same readers.
void LoadConfigs(std::initializer_list<ConfigSource> files);

// The name of the file whose reader is running; empty when none is.
std::string_view ConfigBeingRead();

// The name of a table's file in a language's folder, or in none.
std::string LocalizedConfig(const std::string& name, const std::string& language);

}  // namespace game
