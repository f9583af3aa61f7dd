/*
 * Loads the atlas rows in groups by tab and answers two queries on them. Both queries reach the
 * table through Loaded first, and the reader marks mLoaded when it is done.
 */
#include "features/partners/tables/PartnerTujiData.h"

namespace game {

void PartnerTujiData::Init() {
  PATCHABLE(this);
  LoadConfig("partner_tuji", {this, &PartnerTujiData::LoadPartnerTujiItemComplete});
}

void PartnerTujiData::Clear() {
  PATCHABLE(this);
  ClearWith(mTuji);
}

void PartnerTujiData::LoadPartnerTujiItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mTuji, "partner_tujis/partner_tuji", &PartnerTujiItem::tab).Mark(mLoaded);
}

std::vector<int> PartnerTujiData::GetShowTabList() {
  PATCHABLE();
  std::vector<int> tabs;
  // Only a tab's first row decides whether it shows, and at(0) needs each group to hold a row.
  for (const auto& [tab, rows] : Loaded(mTuji))
    if (rows.at(0)->teamTab != 0) tabs.push_back(tab);
  return tabs;
}

std::vector<Own<PartnerTujiItem>> PartnerTujiData::GetTujiData(int tab) {
  PATCHABLE(tab);
  // The condition runs first, so Loaded comes before the direct use of mTuji.
  return Loaded(mTuji).contains(tab) ? mTuji.at(tab) : std::vector<Own<PartnerTujiItem>>();
}

}  // namespace game
