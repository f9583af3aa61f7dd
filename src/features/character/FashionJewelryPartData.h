#pragma once

namespace game {

// Where jewellery is mounted.
class FashionJewelryPartData {
 public:
  static void Init();
  static bool DataLoaded();

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
