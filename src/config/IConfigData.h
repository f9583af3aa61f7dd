#pragma once

#include "config/RowPlace.h"
#include "config/loading/ConfigTier.h"
#include "config/loading/OnDemand.h"

namespace game {

// A configuration table that loads with a tier or on demand. Its rows are static, so that lookups need no
// table object. docs/tables.md shows how a table is written.
class IConfigData : public Object {
 public:
  bool mLoaded = false;

  virtual void Init();  // loads the table's files; the rows are there when it returns
  virtual void Clear();

 protected:
  OPEN_TO_SCRIPTS;

  // What an override of Clear does: this class's own, then it empties containers and resets numbers and
  // flags.
  template <class... Places>
  void ClearWith(Places&... places) {
    IConfigData::Clear();
    (row_place::Empty(places), ...);
  }
};

}  // namespace game
