#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/dungeons/world/ResourceCompete.h"

namespace game {

// The resources that players compete for. Its lookup loads it, once, also when there is no file.
class ResourceCompetesData : public IConfigData {
 public:
  static inline RowMap<int64_t, ResourceCompete> mResourceCompeteDic;
  static inline bool mLoaded = false;

  void Init() override;
  void Clear() override;
  void LoadResourceDataComplete(const Own<Object>& o, const Value& obj);

  static ResourceCompete* GetResource(int64_t configID);
};

}  // namespace game
