#pragma once

#include "features/store/StoreRows.h"

namespace game {

class VarList;

// The server's list of the goods of a sub-tab.
struct HIDDEN GoodsList {
  // Whatever count the message claims, it has no more goods than it has values for.
  static GoodsList Read(const VarList& message);

  int tab = 0, subTab = 0;
  std::vector<Own<StoreGoodsItemData>> goods;
};

// The items of a gift, "id,count,bound,id,count,bound...". An incomplete last one is left out.
HIDDEN std::vector<Own<ItemListData>> ReadGiftItems(const std::string& text);

}  // namespace game
