#pragma once

#include "engine/core/Markers.h"

namespace game {

// A panel that opens windows within itself, which Escape closes before it.
class HIDDEN EscapeHandler {
 public:
  virtual ~EscapeHandler() = default;
  virtual bool CloseOwnWindow() = 0;  // whether one was open
};

}  // namespace game
