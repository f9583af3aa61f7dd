/*
 * Reads labels through Child, which dereferences what it finds, so a path must exist in the unit's
 * current template and carry the component asked for.
 */
#include "ui/hud/LabelTest.h"

#include "engine/scene/SceneObject.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"

namespace game {

// A child scaled to zero counts as hidden even while it is active.
bool LabelTest::Shows(const IUnitObject& unit, const std::string& path) {
  SceneObject& child = Child<SceneObject>(unit, path);
  return child.IsActive() && child.GetTransform().Scale().x > 0;
}

std::string LabelTest::Line(const IUnitObject& unit, const std::string& path) {
  return Child<Text>(unit, path).Content();
}

std::string LabelTest::SpriteName(const IUnitObject& unit, const std::string& path) {
  return Child<UGUISpriteName>(unit, path).SpriteName();
}

float LabelTest::Fill(const IUnitObject& unit, const std::string& path) {
  return Child<Image>(unit, path).FillAmount();
}

}  // namespace game
