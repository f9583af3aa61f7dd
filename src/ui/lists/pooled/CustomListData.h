#pragma once

#include <optional>
#include <string>
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"

namespace game {

// The record of a row of a CustomList.
class CustomListData : public Object {
 public:
  static constexpr int kStacked = 1;

  Value Data;
  Nullable<std::string> Name;
  Value Conf;
  int Type = 0;    // the list places only kStacked rows
  int64_t ID = 0;  // several records may share one,
  int State = 0;   // and differ in this
  int64_t Time = 0;
};

}  // namespace game
