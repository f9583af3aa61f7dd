#pragma once

#include <cstdint>
#include <string>

#include "features/store/funds/FundItem.h"

namespace game {

// What the funds' panels and scripts share. A fund is bought once and pays rewards over time.
class FoundationDef {
 public:
  static constexpr int CLIENT_CUSTOM_MSG_FUND = 926;
  static constexpr int SERVER_CUSTOM_MSG_FUND = 139;
  static inline const std::string FoundationRec = "fund_sporvek_rec";

  // Each is also the fund's bit in the role's "FundBuyFlag".
  enum FoundType : int32_t {
    FUND_TYPE_OPEN_SERVER_GIFT = 1,
    FUND_TYPE_FIGHT,
    FUND_TYPE_PARTNER,
    FUND_TYPE_GROW_UP,
    FUND_TYPE_HUO_YUE,
    FUND_TYPE_DOU_JI,
    FUND_TYPE_TIAO_ZHAN,
    FUND_TYPE_WEI_TUO,
    FUND_TYPE_SHANG_JIN,
    FUND_TYPE_WEEK,
  };
  enum C2SFoundation : int32_t {
    FUND_C2S_GET_ALL_FUND_STATE = 1,
    FUND_C2S_GET_FUND_INFO,
    FUND_C2S_GET_OPEN_SERVER_GIFT,
    FUND_C2S_GET_SPORVEK_GIFT,
    FUND_C2S_GET_QONDA_GIFT,
    FUND_C2S_GET_WEEK_GIFT,
    FUND_C2S_BUY_FUND,
  };
  enum S2CFundation : int32_t {
    FUND_S2C_PUT_ALL_FUND_SATE = 1,
    FUND_S2C_PUT_FUND_INFO,
    FUND_S2C_GET_GIFT_SUCCESS
  };
  enum FoundationStatus : int32_t { FUND_GIVE_FLAG_DEFAULT, FUND_GIVE_FLAG_CAN, FUND_GIVE_FLAG_FINISH };

  struct RecFoundaRow {
    int id = 0;
    int64_t currValue = 0;
    int giveFlag = 0;
  };

  struct OpenFoundViewData {
    FundItem item;
    bool flag = false;  // the day's reward is taken
    bool isBuy = false;
  };

  struct IconViewData {
    int64_t itemID = 0;  // of an item or a piece of equipment
    int64_t num = 0;
    bool band = false;  // bound to its owner
  };
};

}  // namespace game
