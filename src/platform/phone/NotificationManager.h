#pragma once

#include "engine/scene/Component.h"

namespace game {

// The phone's local notifications.
class NotificationManager : public Component {
 public:
  static inline Ref<NotificationManager> Instance;

  void OnCreated() override;

  void RegisterAllNotification();
};

}  // namespace game
