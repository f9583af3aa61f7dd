#pragma once

#include "engine/scene/Component.h"

namespace game {

// The effects on the picture during a talk.
class TalkPostProcessingBehaviour : public Component {};

}  // namespace game
