/*
 * Declares four static row maps with one loader and one lookup each, plus lists of the tasks and
 * stars. Since the maps are static, the getters work without an object, but they find nothing
 * until the loaders have run.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/events/rewards/NewActivityRows.h"

namespace game {

// The tasks and stars of the first seven days, and the countries and languages that players show.
class NewActivityData : public IConfigData {
 public:
  IN_TIER(NewActivityData, Base, 14);

  static inline RowMap<int, NewActivityRewardItem> mNewActivityRewardItemDic;  // by TaskIndex
  static inline RowMap<int, NewActivityStarItem> mNewActivityStarItemDic;
  static inline RowMap<int, GuoQiItem> mGuoQiItemDic;
  static inline RowMap<int, LanguageItem> mLanguageDic;

  void Init() override;
  void Clear() override;
  static void LoadNewActivityRewardItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadNewActivityStarItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadGuoQiItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadlanguageItemComplete(const Own<Object>& o, const Value& obj);

  // Takes a TaskIndex, in spite of the parameter's name.
  static NewActivityRewardItem* GetNewActivityRewardItem(int ID);
  // Points into the map, so the list should not be kept across Clear.
  static std::vector<NewActivityRewardItem*> GetNewActivityRewardListItem();
  static NewActivityStarItem* GetNewActivityStarItem(int ID);
  static std::vector<NewActivityStarItem*> GetNewActivityStarListItem();
  // Null for an ID without a row, as with the other lookups.
  static GuoQiItem* GetGuoQiItemById(int ID);
  static LanguageItem* GetLanguageItemById(int ID);
};

}  // namespace game
