#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Value.h"

namespace game {

// Tells whoever listens to the event at ClientEventManager; nobody while there is none.
HIDDEN void RaiseEvent(const std::string& event, const Value& argument = {});

// Shows the player a line of text for a moment.
HIDDEN void ShowTip(const std::string& text);

}  // namespace game
