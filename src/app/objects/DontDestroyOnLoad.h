#pragma once

#include "engine/scene/Component.h"

namespace game {

// Keeps its object when another scene is loaded.
class DontDestroyOnLoad : public Component {
 public:
  void ResetIt();

  void OnCreated() override;
};

}  // namespace game
