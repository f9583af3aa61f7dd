#include "config/texts/TextTable.h"

namespace game {

const std::string& TextTable::Find(const std::string& key) const {
  PATCHABLE(this, key);
  static const std::string kNone;
  auto found = find(key);
  return found == end() ? kNone : found->second;
}

bool TextTable::Reload(const Own<Object>& file, std::string_view path, const Columns& columns,
                       const Repeated& repeated) {
  PATCHABLE(this, file, path, columns, repeated);
  if (ConfigFile(file)) clear();
  return Merge(file, path, columns, repeated);
}

bool TextTable::Merge(const Own<Object>& file, std::string_view path, const Columns& columns,
                      const Repeated& repeated) {
  PATCHABLE(this, file, path, columns, repeated);
  ConfigFile table(file);
  if (!table) return false;
  for (const TbXmlNode* row : table.ElementsAt(path)) {
    std::string key = row->GetStringValue(columns.key);
    auto [place, added] = try_emplace(key);
    if (added || repeated.Replaces()) {
      place->second = row->GetStringValue(columns.text);
    } else {
      repeated.Report(key);
    }
  }
  return true;
}

}  // namespace game
