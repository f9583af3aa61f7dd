/*
 * Loads four independent tables, the seven-day tasks, their star rewards, countries and languages,
 * each into its own static map. Each getter is a plain lookup or listing in one of those maps and
 * does not start a load, so Init has to come first.
 */
#include "features/events/rewards/NewActivityData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void NewActivityData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"seven_day_activity_rule", LoadNewActivityRewardItemComplete},
      {"seven_day_activity_star_award", LoadNewActivityStarItemComplete},
      {"country", LoadGuoQiItemComplete},
      {"language", LoadlanguageItemComplete},
  });
}

void NewActivityData::Clear() {
  PATCHABLE(this);
  // Must name each map that Init's loaders fill, or old rows would outlive the clearing.
  ClearWith(mNewActivityRewardItemDic, mNewActivityStarItemDic, mGuoQiItemDic, mLanguageDic);
}

void NewActivityData::LoadNewActivityRewardItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by TaskIndex, not by the row's own ID column.
  ConfigFile(o).Reload(mNewActivityRewardItemDic, "seven_day_activity_rules/seven_day_activity_rule",
                       &NewActivityRewardItem::TaskIndex);
}

void NewActivityData::LoadNewActivityStarItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Repeated IDs are ignored on purpose in this table; the other three leave the policy at its
  // default.
  ConfigFile(o).Reload(mNewActivityStarItemDic,
                       "seven_day_activity_star_awards/seven_day_activity_star_award",
                       &NewActivityStarItem::ID, Repeated::kIgnored);
}

void NewActivityData::LoadGuoQiItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The path has to match the element names in the data, so "countrys" must keep its spelling.
  ConfigFile(o).Reload(mGuoQiItemDic, "countrys/country", &GuoQiItem::ID);
}

void NewActivityData::LoadlanguageItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mLanguageDic, "languages/language", &LanguageItem::ID);
}

NewActivityRewardItem* NewActivityData::GetNewActivityRewardItem(int ID) {
  PATCHABLE(ID);
  // The argument is compared with TaskIndex: a row with ID 7 and TaskIndex 12 is found by 12.
  return mNewActivityRewardItemDic.Find(ID);
}

std::vector<NewActivityRewardItem*> NewActivityData::GetNewActivityRewardListItem() {
  PATCHABLE();
  return mNewActivityRewardItemDic.List();
}

NewActivityStarItem* NewActivityData::GetNewActivityStarItem(int ID) {
  PATCHABLE(ID);
  return mNewActivityStarItemDic.Find(ID);
}

std::vector<NewActivityStarItem*> NewActivityData::GetNewActivityStarListItem() {
  PATCHABLE();
  // The vector is the caller's own, but the rows it points to still belong to the map.
  return mNewActivityStarItemDic.List();
}

GuoQiItem* NewActivityData::GetGuoQiItemById(int ID) {
  PATCHABLE(ID);
  return mGuoQiItemDic.Find(ID);
}

LanguageItem* NewActivityData::GetLanguageItemById(int ID) {
  PATCHABLE(ID);
  return mLanguageDic.Find(ID);
}

}  // namespace game
