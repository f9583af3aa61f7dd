#pragma once

#include "engine/scene/Component.h"

namespace game {

// Weather and the change of day and night.
class WeatherManager : public Component {
 public:
  static inline Ref<WeatherManager> Instance;

  void OnCreated() override;

  void Init();
  void OnUpdate();
};

}  // namespace game
