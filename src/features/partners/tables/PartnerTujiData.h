/*
 * Keeps the atlas in one static table: an instance loads it, and the static queries read it.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/PartnerTujiItem.h"

namespace game {

// The atlas of partners.
class PartnerTujiData : public IConfigData {
 public:
  ON_DEMAND(PartnerTujiData);

  // Rows may share a tab, and their order counts, since GetShowTabList looks at the first.
  static inline RowGroups<int, PartnerTujiItem> mTuji;  // by tab

  void Init() override;
  void Clear() override;
  void LoadPartnerTujiItemComplete(const Own<Object>& o, const Value& obj);

  static std::vector<int> GetShowTabList();
  static std::vector<Own<PartnerTujiItem>> GetTujiData(int tab);
};

}  // namespace game
