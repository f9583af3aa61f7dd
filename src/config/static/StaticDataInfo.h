#pragma once

#include <tsl/ordered_map.h>

#include "net/values/Var.h"

namespace game {

// An attribute package: a value for each property in each row, by the row's id.
class StaticDataInfo : public Object {
 public:
  using Row = tsl::ordered_map<std::string, Var>;

  tsl::ordered_map<std::string, int> mStaticPropIndex;  // never filled
  tsl::ordered_map<std::string, int> mStaticIndex;      // in the package's order
  tsl::ordered_map<std::string, int> mStaticType;       // a VarType each
  tsl::ordered_map<std::string, float> mStaticRatio;
  tsl::ordered_map<std::string, Row> mStaticTable;
};

}  // namespace game
