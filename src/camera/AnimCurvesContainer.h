/*
 * Holds a list of curves as a scene component, with no behaviour of its own.
 */
#pragma once

#include "engine/core/math/Curve.h"
#include "engine/scene/Component.h"

namespace game {

// Authored curves.
class AnimCurvesContainer : public Component {
 public:
  std::vector<Curve> curves;
};

}  // namespace game
