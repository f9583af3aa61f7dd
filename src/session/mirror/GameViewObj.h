#pragma once

#include "session/mirror/GameObj.h"

namespace game {

// An item of a view.
class UNPATCHABLE GameViewObj : public GameObj {};

using IGameViewObj = GameViewObj;

}  // namespace game
