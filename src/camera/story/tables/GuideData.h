#pragma once

#include "camera/story/tables/GuideRows.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// The tutorials, which scripts run: each points the player at panels, buttons and places, step by step.
class GuideData : public IConfigData {
 public:
  IN_TIER(GuideData, Extend, 22);

  static inline RowMap<int, GuideItemData> mGuideDic;

  void Init() override;
  void Clear() override;
  static void LoadGuideComplete(const Own<Object>& o, const Value& obj);

  static GuideItemData* GetGuideItemDataByGuideId(int guideId);
  static GuideItemData* GetGuideItemDataBySkillId(int64_t skillid);
};

}  // namespace game
