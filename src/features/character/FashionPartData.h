#pragma once

namespace game {

// The parts that clothes are made of.
class FashionPartData {
 public:
  static void Init();
  static bool DataLoaded();

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
