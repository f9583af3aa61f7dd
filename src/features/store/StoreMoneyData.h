#pragma once

namespace game {

// The table of goods sold for money.
class StoreMoneyData {
 public:
  static void ClearTablePlayData();
};

}  // namespace game
