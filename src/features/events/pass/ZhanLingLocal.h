#pragma once

#include "engine/core/Nullable.h"

namespace game {

class ZhanLingLocalItem : public Object {
 public:
  Nullable<std::string> roleName;
  int roleZLLevel = 0;
};

// Remembers on the device which battle pass level each role had, and opens a panel when that has changed.
class ZhanLingLocal : public Object {
 public:
  static inline std::vector<Own<ZhanLingLocalItem>> ZhanLingLocalList;

  ZhanLingLocal() = default;
  explicit ZhanLingLocal(bool flag);  // compares and records
  static void Init(bool flag);        // the same
};

}  // namespace game
