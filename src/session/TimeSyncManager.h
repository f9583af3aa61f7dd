#pragma once

#include "engine/core/WallClock.h"
#include "engine/scene/Component.h"

namespace game {

// Keeps the server's clock.
class TimeSyncManager : public Component {
 public:
  static inline Ref<TimeSyncManager> Instance;

  void OnCreated() override { Instance = this; }
  void OnUpdate();
  void UnInit();

  int64_t ServerNowTicks() const;       // the server's clock in milliseconds
  LocalTime GetServerDataTime() const;  // the date and time in the server's time zone
};

}  // namespace game
