#pragma once

#include "engine/scene/Component.h"

namespace game {

// Has the phone remind the player of the day's events, which NotificationData lists.
class NotificationManager : public Component {
 public:
  static inline Ref<NotificationManager> Instance;

  void OnCreated() override;

  // Replaces all pending notifications by those still to come on the server's day.
  void RegisterAllNotification();

  // Single notifications aren't scheduled, only looked up; scripts still call these.
  void RegisterNotification(int id);
  void CancelNotification(int id);
  void CancelAllNotifications();
};

}  // namespace game
