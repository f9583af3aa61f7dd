#pragma once

#include "config/RowMap.h"

namespace game {

// A table of texts by a key.
class TextTable : public std::unordered_map<std::string, std::string> {
 public:
  using std::unordered_map<std::string, std::string>::unordered_map;

  const std::string& Find(const std::string& key) const;  // empty when there is none

  // Reads a loaded file as RowMap does. `columns` are the attributes of the key and of the text.
  struct Columns {
    const char* key;
    const char* text;
  };
  bool Reload(const Own<Object>& file, std::string_view path, const Columns& columns,
              const Repeated& repeated = Repeated::kReplaces);
  bool Merge(const Own<Object>& file, std::string_view path, const Columns& columns,
             const Repeated& repeated = Repeated::kReplaces);
};

}  // namespace game
