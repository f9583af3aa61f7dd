#pragma once

#include "engine/scene/Component.h"

namespace game {

// The session with the game server.
class NetManager : public Component {
 public:
  static inline Ref<NetManager> Instance;

  void OnCreated() override;

  void OnUpdate();
  void Back2LoginPanel();
  void UnInitNetWork();

  // The heartbeat: -1 off, 0 measured anew, above 0 its seconds.
  PROPERTY int BeatDuration() const;
  void SetBeatDuration(int value);

  bool mFirstReady = false;  // a role was chosen and hasn't been ready since
};

}  // namespace game
