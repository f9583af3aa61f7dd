#pragma once

namespace game {

class TabCapitalData;

// The currencies that panels show.
class UICapitalData {
 public:
  static void Init();
  static bool UIDatarLoaded();
  static TabCapitalData* GetTabData(int tabID);

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
