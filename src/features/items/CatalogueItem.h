#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// What items and equipment have in common. The columns that few of them have are kept by ItemData and
// answered by the properties.
class CatalogueItem : public Object {
 public:
  int64_t ID = 0;  // the first field, by which exports find a row's key

  READABLE uint8_t MainTypeID() const;
  READABLE uint16_t SubType() const;
  READABLE int MinType() const;
  READABLE uint8_t Uncommon() const;
  READABLE int PreSellTime() const;
  READABLE int GuildAuctionBidPrice() const;
  READABLE int WorldAuctionBidPrice() const;
  READABLE int WorldAuctionBuyPrice() const;
  READABLE int GuildAuctionBidMaxPrice() const;

  // Read columns into ItemData's stores.
  HIDDEN void StoreAuctionTypes() const;   // "MainTypeID" to "MinType"
  HIDDEN void StoreAuctionPrices() const;  // "Uncommon" to "GuildAuctionBidMaxPrice"
};

}  // namespace game
