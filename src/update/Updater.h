#pragma once

#include "engine/scene/Component.h"

namespace game {

// Brings the client up to date and starts it. For now it starts it on the content at hand.
class Updater : public Component {
 public:
  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  void UsePackagedResources();
  void Start2Main();
};

}  // namespace game
