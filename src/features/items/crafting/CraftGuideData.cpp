#include "features/items/crafting/CraftGuideData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void CraftGuideData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"craft_guide", {this, &CraftGuideData::LoadCraftGuideComplete}, Versions::Channel}});
  mTempCraftGuideList.clear();
}

void CraftGuideData::Clear() {
  PATCHABLE(this);
  ClearWith(sCraftGuideList, mTempCraftGuideList);
}

void CraftGuideData::LoadCraftGuideComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Each<CraftGuideInfo>("craft_guides/craft_guide",
                            [](const Own<CraftGuideInfo>& row) {
                              std::string icons = Column("NeedItemIcon");
                              if (!mTempCraftGuideList.contains(icons)) sCraftGuideList.push_back(row);
                              mTempCraftGuideList.Store(icons, row, Repeated::kUpdates);
                            })
      .Mark(mLoaded);
}

std::vector<Own<CraftGuideInfo>>& CraftGuideData::mCraftGuideList() {
  PATCHABLE();
  return Loaded(sCraftGuideList);
}

}  // namespace game
