#pragma once

#include "engine/scene/Component.h"

namespace game {

// Blurs the picture from its middle outwards.
class VXRRadioBlur : public Component {
 public:
  void StartBlur(float _blurFactor, float _speed, int _stayFrame);
};

}  // namespace game
