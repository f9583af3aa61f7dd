#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>

namespace game {

// An entry of the record table that the server sends after login: the name, columns and OuterDataType codes
// behind the index by which messages name a record.
class UNPATCHABLE RecData {
 public:
  bool AddRecColType(int32_t index, int32_t nType);  // false when the column has a type already

  std::string strName;
  int32_t nCols = 0;
  std::unordered_map<int32_t, int32_t> ColTypes;
};

}  // namespace game
