#pragma once

#include "engine/scene/Component.h"

namespace game {

// Reports events to the analytics service.
class FireBaseManager : public Component {
 public:
  static inline Ref<FireBaseManager> Instance;

  void OnCreated() override;

  void AnalyticsLog(const std::string& eventName);
};

}  // namespace game
