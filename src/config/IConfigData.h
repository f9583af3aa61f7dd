#pragma once

#include "engine/core/Object.h"

namespace game {

// A configuration table that loads with a tier or on demand. Its rows are static, so that lookups need no
// table object. docs/architecture.md shows how a table is written.
class IConfigData : public Object {
 public:
  bool mLoaded = false;

  virtual void Init();   // loads the table's files; the rows are there when it returns
  virtual void Clear();  // overrides call this one first and then empty their rows
};

}  // namespace game
