#include "features/items/crafting/CraftGuideData.h"

#include "config/AppendOrUpdate.h"
#include "config/Column.h"
#include "config/ConfigFile.h"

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
      .Each("craft_guides/craft_guide",
            [](const TbXmlNode&) {
              std::string icons = Column("NeedItemIcon");
              AppendOrUpdate(sCraftGuideList, mTempCraftGuideList, icons, Make<CraftGuideInfo>());
            })
      .Mark(mLoaded);
}

std::vector<Own<CraftGuideInfo>>& CraftGuideData::mCraftGuideList() {
  PATCHABLE();
  return Loaded(sCraftGuideList);
}

}  // namespace game
