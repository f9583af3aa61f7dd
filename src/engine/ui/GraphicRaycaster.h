#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Lets touches find what is on its canvas. While it is disabled, they pass.
class GraphicRaycaster : public Component {};

}  // namespace engine
