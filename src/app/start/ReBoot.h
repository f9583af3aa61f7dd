#pragma once

#include "engine/scene/Component.h"

namespace game {

// The scene "ReBoot", through which the running client starts over: reads the language's texts anew and
// returns to the login.
class ReBoot : public Component {
 public:
  HIDDEN void OnCreated() override;

 private:
  Routine StartOver();
};

}  // namespace game
