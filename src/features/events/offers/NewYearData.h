#pragma once

#include "config/IConfigData.h"
#include "config/loading/ConfigTier.h"
#include "script/Environment.h"

namespace game {

// The activities of festivals, which only the scripts read.
class NewYearData : public IConfigData {
 public:
  IN_TIER(NewYearData, Extend, 64);

  static inline Own<script::Table> mTable;

  void Init() override;
  static void LoadActivitiesComplete(const Own<Object>& o, const Value& obj);

  static Own<script::Table> GetNewYearTable();
  static Color HexToColor(const std::string& hex);  // "rrggbbaa"; a channel that can't be read is full
};

}  // namespace game
