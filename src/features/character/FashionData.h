#pragma once

namespace game {

// The tables of clothes.
class FashionData {
 public:
  static void Init();
  static bool DataLoaded();

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
