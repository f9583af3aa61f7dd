#pragma once

#include "engine/scene/Component.h"

namespace game {

// Blurs the picture.
class Quorel_Blur : public Component {};

}  // namespace game
