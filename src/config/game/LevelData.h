#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/game/LevelBreak.h"

namespace game {

// The experience that each level takes, and the level breaks.
class LevelData : public IConfigData {
 public:
  IN_TIER(LevelData, Extend, 1);

  static inline std::vector<int64_t> mLevelList;  // from level 1 on
  static inline RowMap<int, LevelBreak> mLevelBreak;

  void Init() override;
  void Clear() override;
  void LoadLevelDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadLevelBreakDataComplete(const Own<Object>& o, const Value& obj);

  static int64_t GetExpByLevel(int lv);  // -1 at the top level, and for what is no level
  static LevelBreak* GetLevelBreak(int level);
};

}  // namespace game
