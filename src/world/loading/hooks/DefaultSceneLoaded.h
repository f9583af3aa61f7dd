#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// Authored in a scene that only tells the server that no resources are being fetched.
class DefaultSceneLoaded : public Component {
 public:
  Routine DelaySend2ServerClientReady();
  Routine DelaySend2ServerOnlineResState();

  void OnFirstFrame() override;
};

}  // namespace game
