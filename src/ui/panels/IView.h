#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// The base of every panel.
class IView : public Component {
 public:
  READABLE bool InShow() const;
  void SetInShow(bool value);

  // What a panel is to read when it opens, kept under its name.
  static void SetUIData(const std::string& uiName, const Value& data);
  static void SetUIData(uint16_t uiID, const Value& data);
  static Value GetUIData(const std::string& uiName);
  static Value GetUIData(uint16_t uiID);

 private:
  static inline std::unordered_map<std::string, Value> mUIData;

  bool mInShow = false;
};

}  // namespace game
