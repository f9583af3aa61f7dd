#pragma once

#include <string>
#include <vector>

namespace game {

// The role's currencies, from its record "capital_rec".
class CapitalDataProvider {
 public:
  struct TagCapitalRow {
    int type = 0;
    int64_t count = 0;
    int64_t precount = 0;
  };

  static const std::vector<TagCapitalRow>& GetCapitalList();
  static std::string GetCapitalName(int type);
};

}  // namespace game
