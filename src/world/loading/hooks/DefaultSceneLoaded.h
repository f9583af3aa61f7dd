#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// Authored in a scene that only releases unused assets, and tells the server that no resources are being
// fetched.
class DefaultSceneLoaded : public Component {
 public:
  Routine DelaySend2ServerClientReady();
  Routine DelaySend2ServerOnlineResState();

  void OnCreated() override;
  void OnFirstFrame() override;
};

}  // namespace game
