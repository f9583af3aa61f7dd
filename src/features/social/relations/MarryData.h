/*
 * Declares the wedding tables as static containers, so every MarryData object works on the same
 * rows. Init and Clear override the IConfigData hooks, and each Load callback takes the loaded
 * object for one table. Lookups by id return raw pointers, which give the caller no ownership of
 * the row.
 */
#pragma once

#include "config/IConfigData.h"
#include "features/social/relations/MarryRows.h"

namespace game {

// The tables of weddings.
class MarryData : public IConfigData {
 public:
  IN_TIER(MarryData, Extend, 30);

  static inline RowMap<int64_t, MarryItem> mConfigDic;
  // The key is an int, as the row's MarryType is, whereas the row's own ID column is an int64_t.
  static inline RowMap<int, MarryMiscellaneouItem> mConfigDicMarryMiscellaneou;  // by the kind of wedding
  static inline RowMap<int, MarrySentimentItem> mConfigDicMarrySentiment;
  static inline RowMap<int, MarryfireworksItem> mConfigDicMarryfireworks;
  static inline RowMap<int, MarrynpcItem> mConfigDicMarrynpcs;  // by NPC
  static inline RowMap<int, MarryDrink> mConfigDicMarryDrink;
  // Keeps the drink rows as a plain sequence, so GetMarryDrinkList can return them by reference
  // without building a list.
  static inline std::vector<Own<MarryDrink>> mConfigMarryDrinkList;

  void Init() override;
  void Clear() override;
  static void LoadRewardsComplete(const Own<Object>& o, const Value& obj);
  static void LoadMiscellaneousComplete(const Own<Object>& o, const Value& obj);
  static void LoadSentimentsComplete(const Own<Object>& o, const Value& obj);
  static void LoadFireworksComplete(const Own<Object>& o, const Value& obj);
  static void LoadNpcsComplete(const Own<Object>& o, const Value& obj);
  static void LoadDrinksComplete(const Own<Object>& o, const Value& obj);

  static MarryItem* GetItem(int64_t id);
  static MarryMiscellaneouItem* GetMarryMiscellaneouItem(int id);
  static MarrySentimentItem* GetMarrySentimentItem(int id);
  static MarryfireworksItem* GetMarryfireworksItem(int id);
  static MarrynpcItem* GetMarrynpcItem(int id);
  static std::vector<int> GetMarrySentimentItemList();
  static const std::vector<Own<MarryDrink>>& GetMarryDrinkList();
};

}  // namespace game
