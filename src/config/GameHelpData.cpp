/*
 * Keeps help items and their big types in two tables, each refilled by its own reader, and answers
 * lookups from them. Init merely stores the selected language; the rows come through the readers.
 */
#include "config/GameHelpData.h"

#include "app/PlayerPrefsManager.h"

namespace game {

void GameHelpData::Init() {
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
}

void GameHelpData::Clear() {
  IConfigData::Clear();
  mBigTypeItemDic.clear();
  mHelpItemDic.clear();
}

void GameHelpData::LoadhelpComplete(const Own<Object>& o, const Value&) {
  mHelpItemDic.Reload(o, "helps/help", &HelpItem::ID);
}

void GameHelpData::Loadgame_help_configComplete(const Own<Object>& o, const Value&) {
  mBigTypeItemDic.Reload(o, "game_help_configs/bigType", &BigTypeItem::ID);
}

HelpItem* GameHelpData::GetHelpItemData(int Id) {
  return mHelpItemDic.Find(Id);
}

std::vector<HelpItem*> GameHelpData::GetHelpItemType1DataList(int fristTab) {
  std::vector<HelpItem*> items = mHelpItemDic.List();
  // Drops pointers from the copied list, not rows from the table. The rest keep their order, and a
  // tab without items gives an empty list.
  std::erase_if(items, [&](const HelpItem* item) { return item->FristTabType != fristTab; });
  return items;
}

std::vector<BigTypeItem*> GameHelpData::GetBigTypeItemList() {
  return mBigTypeItemDic.List();
}

}  // namespace game
