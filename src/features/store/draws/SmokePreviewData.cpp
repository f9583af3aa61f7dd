/*
 * Reads the tables of the draws into static maps and lists and answers look-ups on them. Init
 * names a callback for each file; most of these empty their containers and refill them, while the
 * items add up over several calls and pass through a temporary map that spots repeated ids. Items
 * are also spread into preview entries, which GetSmokeitemByType searches, and the lottery tabs
 * are turned into a script table grouped by type.
 */
#include "features/store/draws/SmokePreviewData.h"

#include "config/ScriptRows.h"
#include "engine/core/Lists.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"

namespace game {

namespace {

// The list gets each row of the file in order, even one whose id has come before, so it can be
// longer than the map.
template <class Key, class Row>
void ReloadMapAndList(const Own<Object>& file, std::string_view path, RowMap<Key, Row>& map,
                      std::vector<Own<Row>>& list) {
  ConfigFile(file).Empty(map, list).template Each<Row>(path, [&](const Own<Row>& row) {
    map.Store(row->ID, row);
    list.push_back(row);
  });
}

// Makes one entry per type and keeps the type in its own place: "12:15" gives {12, 0} and {0, 15},
// and "12" gives just {12, 0}. Parts after the second are left out.
void AddPreviews(const Own<SmokeItemData>& item) {
  constexpr size_t kPlaces = 2;
  if (item->DynamicPreView.empty()) return;
  std::vector<std::string_view> parts = Split(item->DynamicPreView, ':');
  for (size_t place = 0; place < std::min(parts.size(), kPlaces); ++place) {
    std::vector<int> types(kPlaces);
    // A part that isn't a number becomes -1, which keeps it apart from the 0 of the unused place.
    types[place] = ReadNumber<int>(parts[place]).value_or(-1);
    SmokePreviewData::mSmokeItemListByType.push_back(Make<SmokeItemDataByType>(item, types));
  }
}

}  // namespace

void SmokePreviewData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"draw_item", LoadItemComplete, Versions::Channel},
      {"draw_prize_probability_gain", LoadGainComplete},
      {"lucky_ticket", LoadTicketComplete},
      {"draw_prize_string", LoadStringComplete},
      {"draw_prize_free", LoadFreeComplete},
      {"draw_lotterytab", LoadTabComplete},
      {"draw_prize_type_rule", LoadRuleComplete},
  });
  // Without this, the next Init would take the ids for known ones and leave the item map and list
  // empty after a Clear.
  mTempSmokeItemDic.clear();
}

void SmokePreviewData::Clear() {
  PATCHABLE(this);
  ClearWith(mSmokeItemDic, mSmokeItemList, mSmokeItemListByType, mdraw_prize_probabilityDic,
            mdraw_prize_probabilityList, mlucky_ticketDic, mlucky_ticketList, mDraw_prize_stringDic,
            mDraw_prize_freeDic, mDraw_Lottery_TabDic, mDraw_Prize_Type_RuleDic);
}

// A later row of an id changes the item, but neither its place nor its previews.
void SmokePreviewData::LoadItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Nothing is emptied here, unlike in the other loaders, so a second call adds to the rows of the
  // first.
  ConfigFile(o).Each<SmokeItemData>("draw_items/draw_item", [](const Own<SmokeItemData>& item) {
    // Asked before the Store below, after which each id would be known.
    bool known = mTempSmokeItemDic.contains(item->ID);
    mTempSmokeItemDic.Store(item->ID, item, Repeated::kUpdates);
    if (known) return;
    // The map, the list and the previews share this one object with the temporary map, so a later
    // update of it shows in all of them.
    mSmokeItemDic.Store(item->ID, item);
    mSmokeItemList.push_back(item);
    AddPreviews(item);
  });
}

void SmokePreviewData::LoadGainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ReloadMapAndList(o, "draw_prize_probability_gains/draw_prize_probability_gain", mdraw_prize_probabilityDic,
                   mdraw_prize_probabilityList);
}

void SmokePreviewData::LoadTicketComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ReloadMapAndList(o, "lucky_tickets/lucky_ticket", mlucky_ticketDic, mlucky_ticketList);
}

void SmokePreviewData::LoadStringComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mDraw_prize_stringDic, "draw_prize_strings/draw_prize_string", &Draw_prize_string::ID);
}

void SmokePreviewData::LoadFreeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mDraw_prize_freeDic, "draw_prize_frees/draw_prize_free", &Draw_prize_free::ID);
}

void SmokePreviewData::LoadTabComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mDraw_Lottery_TabDic)
      .Each<Draw_Lottery_Tab>("draw_lotterytabs/draw_lotterytab", [](const Own<Draw_Lottery_Tab>& tab) {
        mDraw_Lottery_TabDic[tab->Type].push_back(tab);
        // Rebuilds the whole table from the groups read so far. A file without rows therefore
        // leaves the previous table in place.
        ParseLoteryTabDataToTable();
      });
}

void SmokePreviewData::LoadRuleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mDraw_Prize_Type_RuleDic, "draw_prize_type_rules/draw_prize_type_rule",
                       &Draw_Prize_Type_Rule::ID, Repeated::kIgnored);
}

// Script lists count from 1, and a group's index is its place in the walk over the map, not its
// type: two types 3 and 7 end up at 1 and 2. The type itself has to be read from the rows.
void SmokePreviewData::ParseLoteryTabDataToTable() {
  PATCHABLE();
  Own<script::Table> groups = NewScriptTable();
  int groupCount = 0;
  for (const auto& [type, tabs] : mDraw_Lottery_TabDic) {
    Own<script::Table> group = NewScriptTable();
    int tabCount = 0;
    for (const Own<Draw_Lottery_Tab>& tab : tabs) {
      Own<script::Table> row = ScriptTableOf(*tab);
      std::vector<std::string_view> cards = Split(tab->card_random, ',');
      // Gives scripts a list in place of the raw text, so "4,9" arrives as two entries.
      row->Set("card_random", Value(ValueList(cards.begin(), cards.end())));
      group->Set(++tabCount, row);
    }
    groups->Set(++groupCount, group);
  }
  // Set only when complete. Each call makes a new table, so a script that keeps an earlier one
  // doesn't see the change.
  loteryTabDataTable = groups;
}

// Hands out the live map, whose content changes with the next Clear or Init.
const RowMap<int64_t, SmokeItemData>& SmokePreviewData::GetSmokeItemDic() {
  PATCHABLE();
  return mSmokeItemDic;
}

const std::vector<Own<SmokeItemData>>& SmokePreviewData::GetSmokeItemList() {
  PATCHABLE();
  return mSmokeItemList;
}

std::vector<Own<SmokeItemData>> SmokePreviewData::GetSmokeitemByType(int type) {
  PATCHABLE(type);
  std::vector<Own<SmokeItemData>> items;
  // An item is listed once per matching entry, so "12:12" returns it twice for 12. A type of 0
  // matches each entry, as the unused place holds 0.
  for (const Own<SmokeItemDataByType>& preview : mSmokeItemListByType)
    if (Contains(preview->type, type)) items.push_back(preview->itemData);
  return items;
}

SmokeItemData* SmokePreviewData::GetSmokePreviewItem(int64_t Id) {
  PATCHABLE(Id);
  return mSmokeItemDic.Find(Id);
}

const RowMap<int, draw_prize_probability>& SmokePreviewData::GetDraw_prize_probabilityDic() {
  PATCHABLE();
  return mdraw_prize_probabilityDic;
}

const std::vector<Own<draw_prize_probability>>& SmokePreviewData::GetDraw_prize_probabilityList() {
  PATCHABLE();
  return mdraw_prize_probabilityList;
}

// The last row that fits wins, not the largest, so the rows must be in ascending order. With gains
// at 10, 30 and 60, 35 draws give 30, 5 give 0, and 70 reach 60 but are cut to 50.
int SmokePreviewData::GetRamenCheckNum(int arg) {
  PATCHABLE(arg);
  constexpr int kMostDraws = 50;
  int reached = 0;
  for (const Own<draw_prize_probability>& gain : mdraw_prize_probabilityList)
    if (gain->CumulativeNumberOfDrawPrize <= arg) reached = gain->CumulativeNumberOfDrawPrize;
  return std::min(reached, kMostDraws);
}

const std::vector<int>* SmokePreviewData::GetLuck_ticket(int64_t Id) {
  PATCHABLE(Id);
  return mlucky_ticketDic.Find(Id, &Lucky_ticket::Price);
}

const std::vector<Own<Lucky_ticket>>& SmokePreviewData::GetLucky_ticketList() {
  PATCHABLE();
  return mlucky_ticketList;
}

Draw_prize_string* SmokePreviewData::GetDraw_stringItem(int Id) {
  PATCHABLE(Id);
  return mDraw_prize_stringDic.Find(Id);
}

const RowMap<int, Draw_prize_string>& SmokePreviewData::GetDraw_prize_stringDic() {
  PATCHABLE();
  return mDraw_prize_stringDic;
}

Draw_prize_free* SmokePreviewData::GetDraw_prize_freeItem(int Id) {
  PATCHABLE(Id);
  return mDraw_prize_freeDic.Find(Id);
}

Draw_Prize_Type_Rule* SmokePreviewData::GetPrize_Type_RuleData(int id) {
  PATCHABLE(id);
  return mDraw_Prize_Type_RuleDic.Find(id);
}

Own<script::Table> SmokePreviewData::GeteLoteryTabTable() {
  PATCHABLE();
  return loteryTabDataTable;
}

// A character outside the Basic Multilingual Plane, such as most emoji, counts as 2, and "é" as a
// single code point counts as 1.
int SmokePreviewData::GetStringLeng(const std::string& text) {
  PATCHABLE(text);
  return int(ToUtf16(text).size());
}

}  // namespace game
