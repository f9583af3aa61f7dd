#pragma once

#include "config/IConfigData.h"
#include "config/loading/OnDemand.h"
#include "features/events/rewards/ZadezevarTitleData.h"

namespace game {

// The titles that can be had in exchange. A title with two conditions has two rows.
class ZadezevarData : public IConfigData {
 public:
  ON_DEMAND(ZadezevarData);

  static inline std::vector<Own<ZadezevarTitleData>> mZadezevarTitleList;

  void Init() override;
  void Clear() override;
  void LoadTitlesComplete(const Own<Object>& o, const Value& obj);

  static std::vector<Own<ZadezevarTitleData>>& GetZadezevarTitleData();
  static ZadezevarTitleData* GetInfoById(int id);
};

}  // namespace game
