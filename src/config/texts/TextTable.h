#pragma once

#include "config/RowMap.h"

namespace game {

// A table of texts by a key.
class TextTable : public std::unordered_map<std::string, std::string> {
 public:
  using std::unordered_map<std::string, std::string>::unordered_map;

  const std::string& Find(const std::string& key) const;  // empty when there is none
};

}  // namespace game
