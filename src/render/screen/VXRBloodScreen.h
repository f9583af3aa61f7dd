#pragma once

#include "engine/scene/Component.h"

namespace game {

// Blood over the picture.
class VXRBloodScreen : public Component {};

}  // namespace game
