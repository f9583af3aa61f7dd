/*
 * Loads the crafting guide rows and hands them out as one list. While the config is parsed, a
 * temporary map finds rows by their ingredient icons, and Init empties it once loading is done.
 * Readers go through mCraftGuideList, not the raw list.
 */
#include "features/items/crafting/CraftGuideData.h"

#include "config/AppendOrUpdate.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "engine/core/text/Text.h"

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
              const std::string icons = Column("NeedItemIcon");
              const Own<CraftGuideInfo> row = Make<CraftGuideInfo>();
              for (std::string_view icon : Split(icons, ',')) row->NeedItemIcon.emplace_back(icon);
              // The key is the unsplit column text, so "a,b" and "b,a" count as different rows.
              AppendOrUpdate(sCraftGuideList, mTempCraftGuideList, icons, row);
            })
      .Mark(mLoaded);
}

std::vector<Own<CraftGuideInfo>>& CraftGuideData::mCraftGuideList() {
  PATCHABLE();
  return Loaded(sCraftGuideList);
}

}  // namespace game
