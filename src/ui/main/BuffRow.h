#pragma once

#include <map>
#include <vector>

#include "engine/core/Object.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class RectTransform;
class Text;
class Transform;
}  // namespace engine

namespace game {

class IBuff;
class IUnitObject;
class UGUIImageLoader;
class UGUITweenFill;

using BuffIcons = std::map<int, Ref<UGUIImageLoader>>;
using BuffCooldowns = std::map<int, Ref<UGUITweenFill>>;
using BuffLayers = std::map<int, Ref<Text>>;

// The twelve buff icons below a frame. Their parts, by slot, are fields of the
// panel, where scripts find them.
struct HIDDEN BuffRow {
  static constexpr int kSlots = 12;

  void Find(const Transform& root);
  void Show(const std::vector<Own<IBuff>>& buffs, const GameObjectBoolDelegate& onPress);
  // One slot, which is hidden without a buff and else named after it.
  static void ShowIn(UGUIImageLoader& icon, UGUITweenFill& cooldown, Text& layer, IBuff* buff,
                     const GameObjectBoolDelegate& onPress);

  // The unit's buff whose icon is pressed; null when that is gone, or has no description.
  static IBuff* BuffAt(const SceneObject& icon, IUnitObject* unit);
  // Tells of a buff in the tip, which goes below the parent; returns the width of its text.
  static float Describe(RectTransform& tip, Transform& parent, IBuff& buff);
  // Both, at the usual place; false when there is no such buff.
  static bool ShowTip(RectTransform& tip, SceneObject& icon, IUnitObject* unit);

  BuffIcons& icons;
  BuffCooldowns& cooldowns;
  BuffLayers& layers;
};

}  // namespace game
