#pragma once

#include "config/IConfigData.h"
#include "config/game/GameHelpRows.h"
#include "config/game/HelpItem.h"

namespace game {

// The index of the game's help: its entries, and their categories in three levels. No tier loads it; whoever
// has the documents hands them to the readers.
class GameHelpData : public IConfigData {
 public:
  static inline RowMap<int, BigTypeItem> mBigTypeItemDic;
  static inline RowMap<int, HelpItem> mHelpItemDic;
  static inline std::string mSelectLanguage;

  void Init() override;
  void Clear() override;
  void LoadhelpComplete(const Own<Object>& o, const Value& obj);
  void Loadgame_help_configComplete(const Own<Object>& o, const Value& obj);

  static HelpItem* GetHelpItemData(int Id);
  static std::vector<HelpItem*> GetHelpItemType1DataList(int fristTab);
  static std::vector<BigTypeItem*> GetBigTypeItemList();
};

}  // namespace game
