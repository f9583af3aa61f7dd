#include "features/store/ShopDefine.h"

#include "app/tools/GameTools.h"
#include "config/RowMap.h"

namespace game {

std::string ShopDefine::GetProductIdByProductID(const std::string& productId) {
  PATCHABLE(productId);
  return FirstWhere(mRmbList, &RmbItem::Name, productId) ? productId : "";
}

double ShopDefine::GetProductPriceByProductID(const std::string& productId) {
  PATCHABLE(productId);
  RmbItem* product = productId.empty() ? nullptr : FirstWhere(mRmbList, &RmbItem::Name, productId);
  return product ? GameTools::DoubleParse(product->Price) : 0;
}

std::string ShopDefine::GetProductIdStr() {
  PATCHABLE();
  std::vector<std::string> names;
  for (const Own<RmbItem>& product : mRmbList) names.push_back(product->Name);
  return fmt::format("{}", fmt::join(names, ";"));
}

}  // namespace game
