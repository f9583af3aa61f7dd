#pragma once

#include "config/Column.h"

namespace game {

// What items and equipment have in common. The columns that few of them have are kept by ItemData and
// answered by the properties.
class CatalogueItem : public Object {
 public:
  int64_t COLUMN(ID);

  READABLE uint8_t MainTypeID() const;
  READABLE uint16_t SubType() const;
  READABLE int MinType() const;
  READABLE uint8_t Uncommon() const;
  READABLE int PreSellTime() const;
  READABLE int GuildAuctionBidPrice() const;
  READABLE int WorldAuctionBidPrice() const;
  READABLE int WorldAuctionBuyPrice() const;
  READABLE int GuildAuctionBidMaxPrice() const;
};

}  // namespace game
