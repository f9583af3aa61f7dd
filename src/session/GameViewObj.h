#pragma once

#include "session/GameObj.h"

namespace game {

// An item of a view.
class GameViewObj : public GameObj {};

using IGameViewObj = GameViewObj;

}  // namespace game
