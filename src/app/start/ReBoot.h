#pragma once

#include "engine/scene/Component.h"

namespace game {

// The scene "ReBoot", through which the running client starts over: reads the language's texts anew and
// returns to the login.
class ReBoot : public Component {
 public:
  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Routine StartOver();
};

}  // namespace game
