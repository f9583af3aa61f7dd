#pragma once

namespace game {

// The tables of jewellery.
class FashionJewelrysData {
 public:
  static void Init();
  static bool DataLoaded();

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
