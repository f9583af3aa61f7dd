#include "config/texts/TextTable.h"

namespace game {

const std::string& TextTable::Find(const std::string& key) const {
  PATCHABLE(this, key);
  static const std::string kNone;
  auto found = find(key);
  return found == end() ? kNone : found->second;
}

}  // namespace game
