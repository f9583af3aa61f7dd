/*
 * Loads the wedding tables, each with its own callback and its own map, and looks rows up by key.
 * The loaders replace a table's earlier rows instead of adding to them. The drinks are also kept
 * as a list, which must change together with their map.
 */
#include "features/social/relations/MarryData.h"

namespace game {

void MarryData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"marry_reward", LoadRewardsComplete},
      {"marry_miscellaneou", LoadMiscellaneousComplete},
      {"marry_sentiment", LoadSentimentsComplete},
      {"marry_fireworks", LoadFireworksComplete},
      {"marry_npc", LoadNpcsComplete},
      {"marry_drink", LoadDrinksComplete},
  });
}

void MarryData::Clear() {
  PATCHABLE(this);
  // A new table needs its container here as well as its loader in Init, or its rows outlive a
  // Clear.
  ClearWith(mConfigDic, mConfigDicMarryMiscellaneou, mConfigDicMarrySentiment, mConfigDicMarryfireworks,
            mConfigDicMarrynpcs, mConfigDicMarryDrink, mConfigMarryDrinkList);
}

void MarryData::LoadRewardsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mConfigDic, "marry_rewards/marry_reward", &MarryItem::ID);
}

void MarryData::LoadMiscellaneousComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by MarryType, not by an ID, so GetMarryMiscellaneouItem expects that type as its id.
  ConfigFile(o).Reload(mConfigDicMarryMiscellaneou, "marry_miscellaneous/marry_miscellaneou",
                       &MarryMiscellaneouItem::MarryType);
}

void MarryData::LoadSentimentsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mConfigDicMarrySentiment, "marry_sentiments/marry_sentiment", &MarrySentimentItem::ID);
}

void MarryData::LoadFireworksComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The doubled s belongs to the path in the file and has to stay.
  ConfigFile(o).Reload(mConfigDicMarryfireworks, "marry_fireworkss/marry_fireworks", &MarryfireworksItem::ID);
}

void MarryData::LoadNpcsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is the NPC column, so GetMarrynpcItem is asked with that number.
  ConfigFile(o).Reload(mConfigDicMarrynpcs, "marry_npcs/marry_npc", &MarrynpcItem::NPC);
}

void MarryData::LoadDrinksComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mConfigDicMarryDrink, mConfigMarryDrinkList)
      .Each<MarryDrink>("marry_drinks/marry_drink", [](const Own<MarryDrink>& spot) {
        mConfigDicMarryDrink.Store(spot->ID, spot);
        // The map and the list share the same row object, so a change to it shows in both. The
        // list takes every row, even one whose ID came before.
        mConfigMarryDrinkList.push_back(spot);
      });
}

MarryItem* MarryData::GetItem(int64_t id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

MarryMiscellaneouItem* MarryData::GetMarryMiscellaneouItem(int id) {
  PATCHABLE(id);
  return mConfigDicMarryMiscellaneou.Find(id);
}

MarrySentimentItem* MarryData::GetMarrySentimentItem(int id) {
  PATCHABLE(id);
  return mConfigDicMarrySentiment.Find(id);
}

MarryfireworksItem* MarryData::GetMarryfireworksItem(int id) {
  PATCHABLE(id);
  return mConfigDicMarryfireworks.Find(id);
}

MarrynpcItem* MarryData::GetMarrynpcItem(int id) {
  PATCHABLE(id);
  return mConfigDicMarrynpcs.Find(id);
}

// Gives the IDs, not the rows; pass each to GetMarrySentimentItem for its row. The vector is a
// copy, so a later load does not change it.
std::vector<int> MarryData::GetMarrySentimentItemList() {
  PATCHABLE();
  std::vector<int> ids;
  for (const auto& [id, blessing] : mConfigDicMarrySentiment) ids.push_back(id);
  return ids;
}

// Refers to the live list, which a load or Clear empties, so don't hold on to it or its iterators
// across either.
const std::vector<Own<MarryDrink>>& MarryData::GetMarryDrinkList() {
  PATCHABLE();
  return mConfigMarryDrinkList;
}

}  // namespace game
