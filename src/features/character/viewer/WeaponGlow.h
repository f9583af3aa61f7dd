#pragma once

#include "resources/LoadComplete.h"

namespace engine {
class Material;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// What stars and enchantments make of the weapon of a model in a panel: a material up to level 20, else an
// effect.
class HIDDEN WeaponGlow {
 public:
  static constexpr int kLastMaterialLevel = 20;

  // By the stars of the weapon that the role wears; or empty.
  static std::string OfWornStars(int64_t weaponId);
  static bool IsMaterial(int enchantLevel) { return enchantLevel != 0 && enchantLevel <= kLastMaterialLevel; }
  static std::string EffectPath(const std::string& name);
  static std::string MaterialPath(const std::string& name);

  // `container` holds the model of that key; both do nothing without one.
  static Transform* EffectMount(SceneObject* container, const std::string& key);
  static void Paint(SceneObject* container, const std::string& key, const Own<Material>& material);
};

}  // namespace game
