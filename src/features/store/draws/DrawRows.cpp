#include "features/store/draws/DrawRows.h"

#include "app/tools/ParseNumber.h"
#include "engine/core/text/Text.h"

namespace game {

const std::vector<int>& SmokeItemData::Tab() {
  PATCHABLE(this);
  if (!mTab.IsThere()) {
    mTab.clear();
    for (std::string_view tab : Split(TabStr, ':')) mTab.push_back(ParseNumber<int>(tab));
  }
  return mTab;
}

SmokeItemDataByType::SmokeItemDataByType(const Own<SmokeItemData>& item, const std::vector<int>& types)
    : itemData(item), type(types) {
  PATCHABLE_CONSTRUCTOR(this, item, types);
}

}  // namespace game
