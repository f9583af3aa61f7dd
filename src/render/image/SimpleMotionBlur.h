#pragma once

#include "engine/scene/Component.h"

namespace game {

// Blurs what moves.
class SimpleMotionBlur : public Component {};

}  // namespace game
