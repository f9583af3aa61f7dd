#pragma once

#include "config/RowMap.h"

namespace game {

// A table of texts by a key.
class TextTable : public tsl::ordered_map<std::string, std::string> {
 public:
  using tsl::ordered_map<std::string, std::string>::ordered_map;

  const std::string& Find(const std::string& key) const;  // empty when there is none
};

}  // namespace game
