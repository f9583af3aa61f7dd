#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/pvp/PKModeRows.h"

namespace game {

// The rules by which players may kill each other, and how they see each other.
class PKModeData : public IConfigData {
 public:
  ON_DEMAND(PKModeData);

  static inline Own<PKModeRule> mRuleInfo = Make<PKModeRule>();
  static inline RowMap<int, PKEvilInfo> mEvilDic;
  static inline RowMaps<int, int, PKModeDisplay> mDisplayDic;

  void Init() override;
  void Clear() override;
  void LoadRuleComplete(const Own<Object>& o, const Value& obj);
  void LoadDisplayComplete(const Own<Object>& o, const Value& obj);

  static int GetPKModeDisplay(int roleMode, int roleType, int playerMode, int playerEvil,
                              int getType);  // 1 the colour, 2 the bar, 3 the icon
  static PKModeRule& GetPKModeRule();
  static bool IsLevelProtect(int level);
  static bool IsAttackScene(int scene);
  static int GetPKEvilType(int evilValue);  // 0 outside all bands
};

}  // namespace game
