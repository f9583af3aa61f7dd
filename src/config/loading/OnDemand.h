#pragma once

#include "config/loading/ConfigTier.h"

// In a table's class: it loads when a lookup first says Loaded() or Loaded(rows), which gives the rows. One
// of its readers marks mLoaded; until then each lookup loads it again.
#define ON_DEMAND(Table)                                    \
  HIDDEN static constexpr ::game::OnDemand<Table> Loaded{}; \
  static inline std::string mConfigName = #Table

namespace game {

void LoadOnDemand(const std::string& configName, TableMaker make);

template <class Table>
struct HIDDEN OnDemand {
  void operator()() const { LoadOnDemand(Table::mConfigName, MakeTable<Table>); }
  template <class Rows>
  Rows& operator()(Rows& rows) const {
    (*this)();
    return rows;
  }
};

}  // namespace game
