/*
 * Keeps one flag, set by AddCustomMessage and reset by RemoveCustomMessage or Clear; OnCreated
 * publishes the object as Instance.
 */
#include "session/commands/CustomMessageTransfer.h"

namespace game {

void CustomMessageTransfer::OnCreated() {
  Instance = this;
}

void CustomMessageTransfer::AddCustomMessage() {
  hasEvent = true;
}

void CustomMessageTransfer::RemoveCustomMessage() {
  hasEvent = false;
}

void CustomMessageTransfer::Clear() {
  hasEvent = false;
}

}  // namespace game
