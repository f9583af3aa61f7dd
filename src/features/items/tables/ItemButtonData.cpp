/*
 * Loads two separate tables, one that lists buttons for a script name and one that describes each
 * button by number. Either load can finish first, as each callback fills only its own map.
 */
#include "features/items/tables/ItemButtonData.h"

#include "config/ConfigFile.h"

namespace game {

void ItemButtonData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"itemsort", {this, &ItemButtonData::LoaditemSortDataComplete}},
      {"itembutton", {this, &ItemButtonData::LoaditemButtonDataComplete}},
  });
}

void ItemButtonData::Clear() {
  PATCHABLE(this);
  ClearWith(mItemSortDic, mItemButtonDic);
}

void ItemButtonData::LoaditemSortDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mItemSortDic, "itemsorts/itemsort", &ItemSort::script);
}

void ItemButtonData::LoaditemButtonDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mItemButtonDic, "itembuttons/itembutton", &ItemButton::id);
}

// Null when no row has this script name, so callers must check before they read its button list.
ItemSort* ItemButtonData::GetItemSort(const std::string& script) {
  PATCHABLE(script);
  return mItemSortDic.Find(script);
}

ItemButton* ItemButtonData::GetItemButton(int id) {
  PATCHABLE(id);
  return mItemButtonDic.Find(id);
}

}  // namespace game
