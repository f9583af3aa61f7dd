#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class LevelFundInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Level);
  int COLUMN(Money);
  int Index = 0;  // its place in the file
};

// What the level fund pays at which level.
class LevelFundData : public IConfigData {
 public:
  ON_DEMAND(LevelFundData);

  static inline std::vector<Own<LevelFundInfo>> mLevelFundList;

  void Init() override;
  void Clear() override;
  void LoadLevelFundInfoComplete(const Own<Object>& o, const Value& obj);

  static LevelFundInfo* GetLevelFundInfo(int id);
};

}  // namespace game
