/*
 * Answers questions about the products in mRmbList, which are found by their Name. The price to
 * show is looked up in ShopPriceStr first, and StoreMoneyData is asked when that has none. The id
 * of the goods being paid for is kept here too, between SetConfigiId and ConfigiId.
 */
#include "features/store/ShopDefine.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "features/store/StoreMoneyData.h"

namespace game {

std::string ShopDefine::GetProductIdByProductID(const std::string& productId) {
  PATCHABLE(productId);
  // The id comes back unchanged when a product has it, so this serves as a check rather than a
  // translation.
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

std::string ShopDefine::GetProductSymbolPriceByProduct(const std::string& productId) {
  PATCHABLE(productId);
  // A product that is not in mRmbList is looked up as "", so its own entry in ShopPriceStr is not
  // used.
  const std::string* known = Lookup(ShopPriceStr, GetProductIdByProductID(productId));
  std::string price = known ? *known : "";
  LogManager::LogError("GetProductSymbolPriceByChannelGetProductSymbolPriceByChannel = ", productId);
  LogManager::LogError("货币图标是 ===== ");
  LogManager::LogError(price);
  return price.empty() ? StoreMoneyData::ByProductIDGetItem(productId) : price;
}

int64_t ShopDefine::ConfigiId() {
  PATCHABLE();
  return mConfigiId;
}

void ShopDefine::SetConfigiId(int64_t value) {
  PATCHABLE(value);
  mConfigiId = value;
}

}  // namespace game
