#pragma once

#include "engine/scene/Component.h"

namespace game {

// Does nothing; authored scenes carry it.
class DrawCollider : public Component {};

}  // namespace game
