#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/character/FrameItemData.h"

namespace game {

// The frames that players wear around their heads and chat lines.
class FrameData : public IConfigData {
 public:
  ON_DEMAND(FrameData);

  static inline RowMap<int64_t, FrameItemData> mFrameItemDataDic;
  static inline std::vector<Own<FrameItemData>> mFrameItemDataList;

  void Init() override;
  void Clear() override;
  void LoadFrameComplete(const Own<Object>& o, const Value& obj);

  static FrameItemData* GetFrameItemData(int64_t UnicID);
  static std::vector<Own<FrameItemData>>& GetFrameItemDataList();
};

}  // namespace game
