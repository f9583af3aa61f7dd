/*
 * Makes the component reachable through the static Instance once it is created.
 */
#include "session/CustomMessageTransfer.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CustomMessageTransfer::OnCreated() {
  Instance = this;
}

void CustomMessageTransfer::Clear() {
  NOT_BUILT_YET();
}

}  // namespace game
