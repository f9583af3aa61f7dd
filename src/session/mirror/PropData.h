#pragma once

#include <cstdint>
#include <string>

namespace game {

// An entry of the property table that the server sends after login: the name and OuterDataType code behind
// the index by which messages name a property.
struct UNPATCHABLE PropData {
  PropData() = default;
  PropData(const std::string& sName, int32_t iType, uint32_t iCount)
      : strName(sName), nType(iType), nCount(iCount) {}
  static const PropData zero;

  std::string strName;
  int32_t nType = 0;
  uint32_t nCount = 0;
};

inline const PropData PropData::zero;

}  // namespace game
