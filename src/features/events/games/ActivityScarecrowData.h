#pragma once

#include "config/IConfigData.h"
#include "config/loading/OnDemand.h"

namespace game {

// The numbers of the game with shurikens.
class ActivityScarecrowData : public IConfigData {
 public:
  ON_DEMAND(ActivityScarecrowData);

  static inline int mScarecrowNum = 0;  // the targets, and the score of a special hit
  static inline int mSpecialEffect = 0;
  static inline int mScarecrowCredits = 0;

  void Init() override;
  void OnLoadComplete(const Own<Object>& o, const Value& obj);

  READABLE static int scarecrowNum();
  static void SetscarecrowNum(int value);
  READABLE static int specialEffect();
  static void SetspecialEffect(int value);
  READABLE static int scarecrowCredits();
  static void SetscarecrowCredits(int value);
};

}  // namespace game
