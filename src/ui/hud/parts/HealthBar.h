#pragma once

namespace engine {
class Image;
}  // namespace engine

namespace game {

class GameObj;

// The bar of a player's or a monster's label, with the two overlays that show a shield.
struct HIDDEN HealthBar {
  const Ref<Image>&fill, &shieldBehind,
      &shieldOver;  // beyond the health; from the right end, when there is no room

  void SetUp() const;
  void ShowHealth(const GameObj& unit) const;
  void ShowShield(const GameObj& unit, int shield) const;
  void HideShield() const;
};

}  // namespace game
