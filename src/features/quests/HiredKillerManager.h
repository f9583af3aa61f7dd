/*
 * Declares a component with one shared Instance.
 */
#pragma once

#include "engine/scene/Component.h"

namespace game {

// Bounty quests.
class HiredKillerManager : public Component {
 public:
  // Set by OnCreated, so the component created last holds it.
  static inline Ref<HiredKillerManager> Instance;

  void OnCreated() override;
};

}  // namespace game
