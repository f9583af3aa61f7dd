/*
 * Computes prices and remaining counts in wider integers, then clamps them to the return type, so
 * extreme values cannot overflow.
 */
#include "features/store/StoreRows.h"

namespace game {

int64_t StoreGoodsItemData::PriceOf(int pieces) const {
  // Dividing before multiplying by the pieces rounds each piece: 99 at 85 percent is 84, so three
  // cost 252.
  __int128 price = __int128(price_num) * discount / 100 * pieces;
  return int64_t(std::clamp<__int128>(price, INT64_MIN, INT64_MAX));
}

int StoreGoodsItemData::Remaining() const {
  return int(std::clamp<int64_t>(int64_t(stopBuy_num) - alreadyBuyNum, 0, INT32_MAX));
}

}  // namespace game
