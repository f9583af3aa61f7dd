/*
 * Releases unused assets as soon as it is created, then sends the state 0 to the server through
 * two chained routines that wait 0.2 seconds and 1 second, about 1.2 seconds after its first
 * frame.
 */
#include "world/loading/hooks/DefaultSceneLoaded.h"

#include "engine/assets/AssetBundle.h"
#include "session/commands/GameCommand.h"

namespace game {

void DefaultSceneLoaded::OnCreated() {
  PATCHABLE(this);
  AssetBundle::UnloadUnused();
}

void DefaultSceneLoaded::OnFirstFrame() {
  PATCHABLE(this);
  Start(DelaySend2ServerClientReady());
}

Routine DefaultSceneLoaded::DelaySend2ServerClientReady() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.2);
  Start(DelaySend2ServerOnlineResState());
}

Routine DefaultSceneLoaded::DelaySend2ServerOnlineResState() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(1);
  GameCommand::SendOnlineResloadState(0);
}

}  // namespace game
