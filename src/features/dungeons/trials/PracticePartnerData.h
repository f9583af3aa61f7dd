#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/trials/PracticePartnerRows.h"

namespace game {

// The copies in which partners are tried, and the bands of their scores. "Current" goes by the scene.
class PracticePartnerData : public IConfigData {
 public:
  IN_TIER(PracticePartnerData, Extend, 59);

  static inline RowMap<int, PartnerAtion> mPracticePartnerDic;
  static inline RowGroups<int, PartnerAtionPoint> mPartnerAtionPointDic;  // by difficulty, rising

  void Init() override;
  void Clear() override;
  static void LoadPracticePartnerDataComplete(const Own<Object>& o, const Value& obj);
  void LoadPartnerAtionPointDataComplete(const Own<Object>& o, const Value& obj);

  static PartnerAtion* GetPartnerAtionBySceneId(int sceneId);
  static int GetCurType();
  static int GetCurDifficulty();
  static int GetCopyTime();  // in seconds
  static int64_t GetItemId();
  static int GetCurrentSocreLevel(int score);  // from 1; 0 below all bands
  static int GetNextScore(int, int score);     // at least the second band's, and at most the last one's
  static bool IsReachLowestScore(int difficult, int score);
  static bool IsReachLowestScore(int score);
};

}  // namespace game
