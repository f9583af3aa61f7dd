#pragma once

#include "features/dungeons/TeamSceneRows.h"

namespace game {

class VelishaTrialRefreshItem : public Object {
 public:
  uint8_t COLUMN(id);
  uint8_t COLUMN(VelishaTrialNpcID);
  uint8_t COLUMN(scene);
  int64_t COLUMN(Power);
  int64_t COLUMN(MultiSceneId);
  std::string COLUMN(ItemList);
  int COLUMN(LimitLevel);
  std::string COLUMN(Name);
};

}  // namespace game
