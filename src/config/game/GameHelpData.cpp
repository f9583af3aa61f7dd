/*
 * Fills two dictionaries from documents handed in, and finds help entries by id or by tab.
 */
#include "config/game/GameHelpData.h"

#include "app/settings/PlayerPrefsManager.h"

namespace game {

void GameHelpData::Init() {
  PATCHABLE(this);
  // Takes only the language; no table is asked for here.
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
}

void GameHelpData::Clear() {
  PATCHABLE(this);
  ClearWith(mBigTypeItemDic, mHelpItemDic);
}

void GameHelpData::LoadhelpComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mHelpItemDic, "helps/help", &HelpItem::ID);
}

void GameHelpData::Loadgame_help_configComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mBigTypeItemDic, "game_help_configs/bigType", &BigTypeItem::ID);
}

HelpItem* GameHelpData::GetHelpItemData(int Id) {
  PATCHABLE(Id);
  return mHelpItemDic.Find(Id);
}

std::vector<HelpItem*> GameHelpData::GetHelpItemType1DataList(int fristTab) {
  PATCHABLE(fristTab);
  // These are plain pointers to rows that the dictionary holds, so they should not be kept past a
  // Clear or a reload.
  return AllWhere(mHelpItemDic, &HelpItem::FristTabType, fristTab);
}

std::vector<BigTypeItem*> GameHelpData::GetBigTypeItemList() {
  PATCHABLE();
  return mBigTypeItemDic.List();
}

}  // namespace game
