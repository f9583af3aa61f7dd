#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// What items and equipment have in common. The columns that few of them have are kept by ItemData and
// answered by the properties.
class CatalogueItem : public Object {
 public:
  HIDDEN Nullable<std::string> mShowLimit = Column("ShowLimit");  // files have it before the ID
  int64_t COLUMN(ID);  // the first field, by which exports find a row's key
  Nullable<std::string> ShowLimit = std::move(mShowLimit);

  READABLE uint8_t MainTypeID() const;
  READABLE uint16_t SubType() const;
  READABLE int MinType() const;
  READABLE uint8_t Uncommon() const;
  READABLE int PreSellTime() const;
  READABLE int GuildAuctionBidPrice() const;
  READABLE int WorldAuctionBidPrice() const;
  READABLE int WorldAuctionBuyPrice() const;
  READABLE int GuildAuctionBidMaxPrice() const;

  // Stands in a row where the table has such columns, and hands them on when the row is made.
  struct HIDDEN Kept {};
  HIDDEN Kept KeepTypes() const;   // "MainTypeID" to "MinType"
  HIDDEN Kept KeepPrices() const;  // "Uncommon" to "GuildAuctionBidMaxPrice"
};

}  // namespace game
