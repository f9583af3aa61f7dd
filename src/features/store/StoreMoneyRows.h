#pragma once

#include "config/RowMap.h"
#include "engine/core/Nullable.h"

namespace game {

// What is sold for money: a row of "charge_shop", or goods that the server offers.
class StoreMoney : public Object {
 public:
  int64_t ID = Column("ID").As<int>();
  std::string GiftName;
  int MainType = 0;
  int COLUMN(sub_type);
  int SortType = 0;
  std::string capital_bigpic = Column("Picture");
  int Job = 0;
  int Trigger = 0;
  std::string COLUMN(ProductID);  // in the phone's store
  std::string money_num = Column("Price");
  int capital_type = 0;
  std::string Discount;
  int LimitNum = Column("LimitCount");
  int LimitType = 0;
  int64_t BeginTime = 0, Deadline = 0;  // of the sale, in milliseconds since 1970
  std::string COLUMN(ItemList1);
  std::string COLUMN(ItemList2);
  std::string COLUMN(ItemList3);
  int64_t receive_award_id = Column("ReceiveAwardId");
};

// A gift for having paid so much in all.
class StoreGift : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(need_num);
  int COLUMN(need_type);
  int rewardId = Column("items");
};

// The buttons of the exchange shops.
class ShopBtnSubItem : public Object {
 public:
  int Type = 0;
  int SubType = 0;
  Nullable<std::string> COLUMN(Decs2);
  int ShopId = 0;
};

class ShopBtnItem : public Object {
 public:
  int ID = 0;
  int Type = 0;
  Nullable<std::string> COLUMN(Decs1);
  int COLUMN(LockId);
  int SubType = 0;
  Nullable<std::string> Decs2;
  int ShopId = 0;
  int COLUMN(CapitalType);
  int COLUMN(LinkCapitalType);
  Nullable<RowMap<int, ShopBtnSubItem>> mShopBtnSubItemDic;  // by sub type
};

// Goods of the cloud shop that cost nothing.
class FreeItemInfo : public Object {
 public:
  int64_t itemId = 0;
  int subType = 0;
  bool hasNum = false;  // some are left
  int limitNum = 0;
};

// The store's menu has three levels: a main type is a tab, a sub type a sub-tab, a sort type a filter.
class PayType : public Object {
 public:
  int64_t ID = 0;
  int Type = 0;
  Nullable<std::string> TypeDes;
  int SubType = 0;
  Nullable<std::string> SubTypeDes;
  int MinType = 0;
  Nullable<std::string> MinTypeDes;
};

class SubMenu : public Object {
 public:
  int SubType = 0;
  Nullable<std::string> SubTypeDes;
  Nullable<RowGroups<int, PayType>> PayRdTypeList;  // by sort type
};

class StoreMenuRoot : public Object {
 public:
  int64_t ID = 0;
  int Type = 0;
  Nullable<std::string> TypeDes;
  Nullable<RowMap<int, SubMenu>> PaySubTypeList;
};

// The rest is only filled by scripts.
class PayMinType : public Object {
 public:
  int MinType = 0;
  Nullable<std::string> MinTypeDes;
};

class PaySubType : public Object {
 public:
  int Type = 0;
  int SubType = 0;
  Nullable<std::string> SubTypeDes;
  Own<game::PayMinType> PayMinType;
};

class PayResult : public Object {
 public:
  Nullable<std::string> status, message;
};

class DataName : public Object {
 public:
  Nullable<std::string> FundPrice;
  int HeighLogin = 0;
};

}  // namespace game
