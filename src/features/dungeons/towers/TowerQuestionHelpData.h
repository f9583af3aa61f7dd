#pragma once

#include "config/RowMap.h"
#include "features/dungeons/towers/TowerQuestionHelpItem.h"

namespace game {

// The numbers of the tower's questions. A script has them read, once in a run.
class TowerQuestionHelpData {
 public:
  static inline RowMap<int, TowerQuestionHelpItem> mConfigDic;
  static inline bool mHasLoaded = false;

  static void Init();
  static void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static bool HasLoaded();
  static TowerQuestionHelpItem* GetItemByID(int id);
};

}  // namespace game
