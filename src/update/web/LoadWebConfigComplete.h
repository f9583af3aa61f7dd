#pragma once

#include "engine/core/Delegate.h"

namespace game {

// Receives the whole text of a fetched document.
using LoadWebConfigComplete = engine::Delegate<void(const std::string& json)>;

}  // namespace game
