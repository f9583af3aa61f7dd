#pragma once

#include "engine/scene/SceneObject.h"
#include "units/UnitTest.h"

namespace game {

// The Training Ground without its NPCs, seen through the panels of the main screen.
class MainScreenTest : public UnitTest {
 protected:
  // Runs a script, in which `left`, `fight` and `map` are those panels, and returns what it returns as a
  // text.
  static std::string Lua(const std::string& script);
  static float FillAt(const std::string& path);
};

}  // namespace game
