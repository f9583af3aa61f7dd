#pragma once

#include "config/Column.h"

namespace game {

// What items and equipment have in common. The columns that few of them have are kept by ItemData and
// answered by the properties.
class CatalogueItem : public Object {
 public:
  int64_t COLUMN(ID);

  PROPERTY uint8_t MainTypeID() const;
  PROPERTY uint16_t SubType() const;
  PROPERTY int MinType() const;
  PROPERTY uint8_t Uncommon() const;
  PROPERTY int PreSellTime() const;
  PROPERTY int GuildAuctionBidPrice() const;
  PROPERTY int WorldAuctionBidPrice() const;
  PROPERTY int WorldAuctionBuyPrice() const;
  PROPERTY int GuildAuctionBidMaxPrice() const;
};

}  // namespace game
