#include "config/game/GameHelpData.h"

#include "app/settings/PlayerPrefsManager.h"

namespace game {

void GameHelpData::Init() {
  PATCHABLE(this);
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
}

void GameHelpData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mBigTypeItemDic.clear();
  mHelpItemDic.clear();
}

void GameHelpData::LoadhelpComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mHelpItemDic.Reload(o, "helps/help", &HelpItem::ID);
}

void GameHelpData::Loadgame_help_configComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mBigTypeItemDic.Reload(o, "game_help_configs/bigType", &BigTypeItem::ID);
}

HelpItem* GameHelpData::GetHelpItemData(int Id) {
  PATCHABLE(Id);
  return mHelpItemDic.Find(Id);
}

std::vector<HelpItem*> GameHelpData::GetHelpItemType1DataList(int fristTab) {
  PATCHABLE(fristTab);
  std::vector<HelpItem*> items = mHelpItemDic.List();
  std::erase_if(items, [&](const HelpItem* item) { return item->FristTabType != fristTab; });
  return items;
}

std::vector<BigTypeItem*> GameHelpData::GetBigTypeItemList() {
  PATCHABLE();
  return mBigTypeItemDic.List();
}

}  // namespace game
