#pragma once

#include "engine/core/Object.h"

namespace game {

// A graphics preset.
class SettingInfo : public Object {
 public:
  int ID = 0;
  int ScreenPlayer = 0;
  std::string ShadowPrecision;
  std::string RenderingPrecision;
  bool AntiAliasing = false;
  bool SceneProcess = false;
};

}  // namespace game
