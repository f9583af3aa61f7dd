/*
 * Maps codes for costs, experience and quality to the item ids, sprite names and frame numbers
 * that show them, and finds the icon of a catalogue row. The mappings are fixed and have a
 * fallback for codes they don't know. The icon lookup alone reads ItemData, so it finds nothing
 * until the catalogues are loaded.
 */
#include "features/items/CommonFunction.h"

#include "app/tools/GameTools.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"

namespace game {

std::string CommonFunction::GetCapitalItemIdByCostType(int costType) {
  PATCHABLE(costType);
  static const std::unordered_map<int, int> kItems = {
      {1, 39999912},  {2, 39999913},  {3, 39999914},   {5, 39999915},        {6, 39999916},
      {7, 39999917},  {8, 39999919},  {9, 39999920},   {11, 39999923},       {12, 39999924},
      {13, 39999925}, {14, 39999926}, {100, 39999902}, {30710001, 30710001}, {30710002, 30710002}};
  // Codes missing from the table, such as 0 or 4, share the fallback item.
  return kItems.contains(costType) ? std::to_string(kItems.at(costType)) : "39999911";
}

std::string CommonFunction::GetCapitalSpriteNameByCostType(int costType) {
  PATCHABLE(costType);
  static const std::unordered_map<int, std::string> kSprites = {{0, "Capital_Copper"},
                                                                {1, "Capital_Silver"},
                                                                {2, "Capital__0001"},
                                                                {5, "Capital_jingjibi"},
                                                                {6, "Capital_Copper"}};
  return kSprites.contains(costType) ? kSprites.at(costType) : "Capital_Glod";
}

std::string CommonFunction::GetExpItemIdByExpType(GameDefine::ExpType expType) {
  PATCHABLE(expType);
  return expType == GameDefine::ExpType_Patener ? "39999903" : "39999901";
}

Nullable<std::string> CommonFunction::GetConfigItemIconPath(const std::string& id, int& level) {
  PATCHABLE(id, level);
  // Serves both kinds of row, whose Photo and ColorLevel aren't in their common base. Without a
  // row, level becomes 0 and the path empty.
  auto pictureOf = [&](const auto* row) {
    level = row ? row->ColorLevel : 0;
    return row ? row->Photo : "";
  };
  int64_t number = GameTools::LongParse(id);
  const ItemDataItem* item = ItemData::GetItem(number);
  // An item wins over equipment with the same id.
  return item ? pictureOf(item) : pictureOf(ItemData::GetEquip(number));
}

int CommonFunction::quality_level_to_s(int level) {
  PATCHABLE(level);
  // Level 1 takes frame 3, level 3 frame 1 and level 5 frame 4, while 0 or 7 falls back to frame
  // 3.
  constexpr int kFrames[] = {3, 2, 1, 0, 4, 5}, kLowest = 3;
  return level >= 1 && level <= int(std::size(kFrames)) ? kFrames[level - 1] : kLowest;
}

}  // namespace game
