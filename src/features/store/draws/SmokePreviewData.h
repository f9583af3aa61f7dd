/*
 * Keeps the configuration of the draws in static containers, which scripts read through static
 * getters. Init has each table read by its own Load callback, and Clear empties the containers
 * again. Some tables are held twice, as a map for look-ups by id and as a list that keeps the
 * order of the rows. As the state is static, all instances share it, and what the getters return
 * by reference follows each reload.
 */
#pragma once

#include "config/IConfigData.h"
#include "features/store/draws/DrawRows.h"
#include "script/Table.h"

namespace game {

// The tables of the draws, for their scripts.
class SmokePreviewData : public IConfigData {
 public:
  IN_TIER(SmokePreviewData, Extend, 28);

  static inline RowMap<int64_t, SmokeItemData> mSmokeItemDic;
  // Holds the same objects as the map, in the order in which their ids first appeared.
  static inline std::vector<Own<SmokeItemData>> mSmokeItemList;
  // An item with two preview types has two entries here, and one without any has none.
  static inline std::vector<Own<SmokeItemDataByType>> mSmokeItemListByType;
  static inline RowMap<int, draw_prize_probability> mdraw_prize_probabilityDic;
  // GetRamenCheckNum walks this in order and depends on rising numbers of draws.
  static inline std::vector<Own<draw_prize_probability>> mdraw_prize_probabilityList;
  static inline RowMap<int64_t, Lucky_ticket> mlucky_ticketDic;
  static inline std::vector<Own<Lucky_ticket>> mlucky_ticketList;
  static inline RowMap<int, Draw_prize_string> mDraw_prize_stringDic;
  static inline RowMap<int, Draw_prize_free> mDraw_prize_freeDic;
  static inline RowMap<int64_t, SmokeItemData> mTempSmokeItemDic;       // only while the files are read
  // Filled row by row, so the tabs of a type keep the order of the file.
  static inline RowGroups<int, Draw_Lottery_Tab> mDraw_Lottery_TabDic;  // by type
  static inline RowMap<int, Draw_Prize_Type_Rule> mDraw_Prize_Type_RuleDic;
  static inline Own<script::Table> loteryTabDataTable;  // a list of the types' lists of tabs; outlasts Clear

  void Init() override;
  void Clear() override;
  static void LoadItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadGainComplete(const Own<Object>& o, const Value& obj);
  static void LoadTicketComplete(const Own<Object>& o, const Value& obj);
  static void LoadStringComplete(const Own<Object>& o, const Value& obj);
  static void LoadFreeComplete(const Own<Object>& o, const Value& obj);
  static void LoadTabComplete(const Own<Object>& o, const Value& obj);
  static void LoadRuleComplete(const Own<Object>& o, const Value& obj);
  // Reads the groups above, so it has to follow a change to them.
  static void ParseLoteryTabDataToTable();

  static const RowMap<int64_t, SmokeItemData>& GetSmokeItemDic();
  static const std::vector<Own<SmokeItemData>>& GetSmokeItemList();
  // Builds a new list on each call, by a walk over all the previews.
  static std::vector<Own<SmokeItemData>> GetSmokeitemByType(int type);
  static SmokeItemData* GetSmokePreviewItem(int64_t Id);
  static const RowMap<int, draw_prize_probability>& GetDraw_prize_probabilityDic();
  static const std::vector<Own<draw_prize_probability>>& GetDraw_prize_probabilityList();
  static int GetRamenCheckNum(int arg);                       // the last gain that so many draws reach
  static const std::vector<int>* GetLuck_ticket(int64_t Id);  // its prices
  static const std::vector<Own<Lucky_ticket>>& GetLucky_ticketList();
  static Draw_prize_string* GetDraw_stringItem(int Id);
  static const RowMap<int, Draw_prize_string>& GetDraw_prize_stringDic();
  static Draw_prize_free* GetDraw_prize_freeItem(int Id);
  static Draw_Prize_Type_Rule* GetPrize_Type_RuleData(int id);
  static Own<script::Table> GeteLoteryTabTable();
  static int GetStringLeng(const std::string& text);  // in UTF-16 units
};

}  // namespace game
