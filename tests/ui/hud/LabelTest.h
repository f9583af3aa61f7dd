#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/Widgets.h"
#include "units/UnitTest.h"

namespace game {

class IUnitObject;

// Looks at labels as the player sees them: by the children of their templates.
class LabelTest : public UnitTest {
 protected:
  static HUDManager& Labels() { return *HUDManager::Instance; }
  template <class T>
  static T& Child(const IUnitObject& unit, const std::string& path) {
    return *Widgets::At<T>(&unit.HudComponent->GetTransform(), path);
  }
  static bool Shows(const IUnitObject& unit, const std::string& path);  // active, and with a size
  static std::string Line(const IUnitObject& unit, const std::string& path);
  static std::string SpriteName(const IUnitObject& unit, const std::string& path);
  static float Fill(const IUnitObject& unit, const std::string& path);

  void AwaitCheck() { Frames(5); }  // of the visibility
};

}  // namespace game
