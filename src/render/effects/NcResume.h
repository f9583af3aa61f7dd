#pragma once

#include "engine/scene/Component.h"

namespace game {

// Marks a model whose effects start again when it comes from the pool.
class NcResume : public Component {};

}  // namespace game
