#pragma once

namespace game {

// The table of panels.
class UIPanelData {
 public:
  static void Init();
  static bool UIDatarLoaded();
  static std::string GetUIPanelName(uint16_t uiID);

 private:
  static inline bool uiDatarLoaded = false;
};

}  // namespace game
