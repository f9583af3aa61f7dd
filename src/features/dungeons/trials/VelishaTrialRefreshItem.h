/*
 * One level of the trial, read from config columns.
 */
#pragma once

#include "config/Column.h"

namespace game {

class VelishaTrialRefreshItem : public Object {
 public:
  // The table's key; one byte, so ids end at 255.
  uint8_t COLUMN(id);
  uint8_t COLUMN(VelishaTrialNpcID);
  uint8_t COLUMN(scene);
  int64_t COLUMN(Power);
  int64_t COLUMN(MultiSceneId);
  Nullable<std::string> COLUMN(ItemList);
  int COLUMN(LimitLevel);
  Nullable<std::string> COLUMN(Name);
};

}  // namespace game
