#pragma once

#include "app/events/Callbacks.h"
#include "features/store/StoreMoneyRows.h"

// What the store's panel, its cells and its scripts hand to each other.

namespace game {

// Goods of one of the server's lists.
class StoreGoodsItemData : public Object {
 public:
  int64_t goodsId = 0;
  int type = 0, gridtype = 0;
  Nullable<std::string> itemStr;  // "id,count,bound", and more of those for a gift
  int64_t itemId = 0;
  int itemNum = 0;
  int bindState = 0;  // 1: bound
  int capitalType = 0;
  int64_t price_num = 0;  // of a piece, without the discount
  int stopBuy_num = 0;    // the limit; below 1 there is none
  int discount = 0;       // the percentage that is paid
  Nullable<std::string> giftIcon;
  int alreadyBuyNum = 0;
  Nullable<std::string> giftName;
  int64_t time = 0, beginTime = 0;  // the sale's end and beginning, in the server's seconds
  int limitType = 0;
  int GiftType = 0;
  int BgMask = 0;
  int subLimitNum = 0;  // a second limit
  bool IsGiftType = false;
  bool isSelect = false;
  bool isSoldOut = true;

  HIDDEN int64_t PriceOf(int pieces) const;  // with the discount; a piece's price is rounded down
  HIDDEN bool HasLimit() const { return stopBuy_num >= 1; }
  HIDDEN int Remaining() const;
};

// A sub-tab; or a filter of one, whose `type` is then the sub-tab's index.
class SubTypeDataItem : public Object {
 public:
  Own<SubMenu> submenu;
  bool isSelect = false;
  int type = 0;
  int index = 0;               // sub-tabs count from 1, filters from 0
  Nullable<std::string> text;  // a key
};

class SubTypeItemInfo : public Object {
 public:
  int i = 0;  // the button's place, from 0
  int count = 0;
  bool mask = false;  // its red dot
};

// A pack that is sold for money for a time.
class StoreMoneyItemLua : public Object {
 public:
  int64_t ID = 0;
  Nullable<std::string> capital_bigpic;
  Nullable<std::string> money_num;
  Nullable<std::string> itemStr;
  int64_t Deadline = 0, BeginTime = 0;  // in the server's seconds; 0: none
  int LimitType = 0;
  int LimitNum = 0;
  Nullable<std::string> GiftName;
  Nullable<std::string> ProductID;
};

// An item in a gift.
class ItemListData : public Object {
 public:
  int64_t itemId = 0;
  int itemNum = 0;
  int bindState = 0;
};

// What the scripts are asked before a purchase. They set StoreDataProvider::IsCanBuy at once, or call back
// once the player has agreed.
class BuyCapItem : public Object {
 public:
  using ClickCallBack = VoidDelegate;

  int capitalType = 0;
  int64_t NeedMoneyNum = 0;
  int64_t capital_0 = 0, capital_1 = 0, capital_2 = 0, capital_3 = 0;  // what the role has
  ClickCallBack mClickCallBack;
};

// Rows of the role's records.
class ShopLimitRecItem : public Object {
 public:
  int64_t goodsId = 0;
  int alreadBuyNum = 0;
};

class SotreRedPointDataItem : public Object {
 public:
  int Type = 0, SubType = 0;
  int IsShow = 0;  // 0: not seen yet
  int64_t Time = 0;
};

class GuildAuctionRed : public Object {
 public:
  int actId = 0;
  int haveItem = 0;
  int64_t isLooked = 0;
};

}  // namespace game
