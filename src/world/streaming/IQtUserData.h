#pragma once

#include "engine/core/math/Math.h"

namespace game {

// What a quadtree files: something on the ground that comes and goes as the focus moves. Implemented by an
// Object.
class IQtUserData {
 public:
  virtual ~IQtUserData() = default;

  virtual Vector3 GetCenter() = 0;
  virtual Vector3 GetExtends() = 0;  // half its size
  virtual void SwapIn() = 0;
  virtual void SwapOut() = 0;
  virtual bool IsSwapInCompleted() = 0;
  virtual bool IsSwapOutCompleted() = 0;
};

}  // namespace game
