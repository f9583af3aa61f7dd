#pragma once

#include <tsl/ordered_map.h>
#include <string>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A product that is sold for money.
class RmbItem : public Object {
 public:
  Nullable<std::string> Name;  // its id in the phone's store
  Nullable<std::string> Price;
  Nullable<tsl::ordered_map<std::string, double>> currencyPrice;  // for scripts
};

// The products that are sold for money, as the web configuration lists them, and their prices in the phone's
// store.
class ShopDefine {
 public:
  static inline std::vector<Own<RmbItem>> mRmbList;
  static inline tsl::ordered_map<std::string, std::string> ShopPriceStr;  // as they are shown, by product

  static std::string GetProductIdByProductID(const std::string& productId);  // empty unless it is sold
  static double GetProductPriceByProductID(const std::string& productId);    // 0 unless it is sold
  static std::string GetProductIdStr();                                      // all, joined by ";"
  // The price to show: the phone's, or until that is known the table's.
  static std::string GetProductSymbolPriceByProduct(const std::string& productId);

  // The goods whose payment was begun last.
  READABLE static int64_t ConfigiId();
  static void SetConfigiId(int64_t value);

 private:
  OPEN_TO_SCRIPTS;

  static inline int64_t mConfigiId = 0;
};

}  // namespace game
