#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "units/tables/FuncNpcOptionRows.h"

namespace game {

// What NPCs say, by their config ids, and the entries that their menus can have.
class FuncNpcOptionData : public IConfigData {
 public:
  IN_TIER(FuncNpcOptionData, Extend, 14);

  static inline RowMap<int64_t, FuncNpcOptionItem> mFuncNpcOptionDic;
  static inline RowMap<int, NpcFunctionItem> mNpcFunctionDic;

  void Init() override;
  void Clear() override;
  static void LoadFuncNpcOptionComplete(const Own<Object>& o, const Value& obj);
  static void LoadNpcFunctionComplete(const Own<Object>& o, const Value& obj);

  static FuncNpcOptionItem* GetNpcFunctionOption(int64_t npcID);
  static DefaultTalkItem* RandomDefaultTalk(int64_t npcID);  // null when it has no lines
  static DefaultTalkItem* RandomBubbleTalk(int64_t npcID);
  static NpcFunctionItem* GetFunctionItem(int funcID);
};

}  // namespace game
