#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Lets touches find what is on its canvas, and on the canvases within that have none of their own. While it
// is disabled, they pass.
class GraphicRaycaster : public Component {};

}  // namespace engine
