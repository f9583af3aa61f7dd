#pragma once

#include "resources/LoadComplete.h"

namespace engine {
class Material;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class ViewItem;

// What stars and enchantments make of a weapon: a material up to level 20, else an effect.
class HIDDEN WeaponGlow {
 public:
  static constexpr int kLastMaterialLevel = 20;

  static ViewItem* Worn();  // the role's weapon, or null
  // By the stars of that one; or empty.
  static std::string OfWornStars(int64_t weaponId);
  static bool IsMaterial(int enchantLevel) { return enchantLevel != 0 && enchantLevel <= kLastMaterialLevel; }
  static std::string EffectPath(const std::string& name);
  static std::string MaterialPath(const std::string& name);

  // For models in panels. `container` holds the model of that key; both do nothing without one.
  static Transform* EffectMount(SceneObject* container, const std::string& key);
  static void Paint(SceneObject* container, const std::string& key, const Own<Material>& material);
};

}  // namespace game
