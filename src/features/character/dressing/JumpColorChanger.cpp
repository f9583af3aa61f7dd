/*
 * While enabled, waits for the event and copies the outfit's jump colours to the particle systems,
 * once for each activation; disabling arms it again.
 */
#include "features/character/dressing/JumpColorChanger.h"

#include "engine/render/ParticleSystem.h"
#include "features/character/FashionData.h"
#include "units/shared/Surroundings.h"

namespace game {

void JumpColorChanger::OnEnabled() {
  PATCHABLE(this);
  mSubscriptions.Event("OnChangeEffectColor", {this, &JumpColorChanger::OnChangeColor});
}

void JumpColorChanger::OnDisabled() {
  PATCHABLE(this);
  bChanged = false;
  owner = nullptr;
  mSubscriptions.Clear();
}

void JumpColorChanger::OnChangeColor(const Value& unit) {
  PATCHABLE(this, unit);
  // Set before the lookups, so an event whose unit or outfit is missing also uses up the
  // activation.
  if (std::exchange(bChanged, true)) return;
  owner = UnitIn(unit);
  FashionItem* outfit = owner ? FashionData::GetFashionItem(owner->mFashionID) : nullptr;
  if (!outfit) return;
  // With three systems and two colours, the third system keeps its own.
  for (size_t i = 0; i < std::min(colors.size(), outfit->JumpColors.size()); ++i)
    if (colors[i]) colors[i]->startColor = outfit->JumpColors[i];
}

}  // namespace game
