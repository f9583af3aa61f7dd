#pragma once

#include "app/defines/GameDefine.h"

namespace game {

// The items and sprites that stand for currencies, experience and qualities.
class CommonFunction {
 public:
  static std::string GetCapitalItemIdByCostType(int costType);
  static std::string GetCapitalSpriteNameByCostType(int costType);
  static std::string GetExpItemIdByExpType(GameDefine::ExpType expType);
  // Of an item or equipment.
  static Nullable<std::string> GetConfigItemIconPath(const std::string& id, int& level);
  static int quality_level_to_s(int level);  // the index of its frame's sprite
};

}  // namespace game
