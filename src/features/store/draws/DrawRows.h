#pragma once

#include "config/RowMap.h"
#include "engine/core/Nullable.h"

// What a script makes of these has no texts and prices until it sets them.

namespace game {

// An item that can be drawn.
class SmokeItemData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> TabStr = Column("Tab");
  Nullable<std::vector<int>> mTab;
  int Itemtype = Column("ItemType");
  int COLUMN(Send);
  int COLUMN(SendLevel);
  int COLUMN(ItemNum);
  Nullable<std::string> COLUMN(DynamicPreView);  // up to two types of preview, "12:15"

  READABLE const std::vector<int>& Tab();  // the numbers in TabStr when it was first asked for
};

// An item in a preview. One of the two places holds the preview's type, the other 0.
class SmokeItemDataByType : public Object {
 public:
  SmokeItemDataByType(const Own<SmokeItemData>& item, const std::vector<int>& types);

  Own<SmokeItemData> itemData;
  std::vector<int> type;
};

// What so many draws gain.
class draw_prize_probability : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(CumulativeNumberOfDrawPrize);
  Nullable<std::string> COLUMN(Name);
  int EnhanceID = 0, reduceID = 0, ChangeValue = 0;  // for scripts
};

class Lucky_ticket : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::vector<int>> COLUMN(Price).Split(":").EvenEmpty();
};

class Draw_prize_string : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Describe);
  int COLUMN(Time);
};

class Draw_prize_free : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(FreeTime);  // free draws
  int COLUMN(Time);
};

class Draw_Lottery_Tab : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  bool COLUMN(Isten).Is(1);  // ten draws at once
  Nullable<std::string> COLUMN(bg_img);
  Nullable<std::string> COLUMN(bg_name);
  Nullable<std::string> COLUMN(bg_name1);
  Nullable<std::string> COLUMN(bg_bigimg);
  Nullable<std::string> COLUMN(post);
  int COLUMN(order);
  Nullable<std::string> COLUMN(card_random);
  Nullable<std::string> COLUMN(tablepost);
};

class Draw_Prize_Type_Rule : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(ConsumptionGoods);
};

}  // namespace game
