#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Effects on the finished picture of the camera that is on the same object.
class PostProcessing : public Component {};

}  // namespace engine
