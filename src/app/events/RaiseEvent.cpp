/*
 * A tip is itself an event with the text as its argument, so both functions end in the same
 * DispatchEvent call.
 */
#include "app/events/RaiseEvent.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"

namespace game {

void RaiseEvent(const std::string& event, const Value& argument) {
  if (ClientEventManager::Instance) ClientEventManager::Instance->DispatchEvent(event, argument);
}

void ShowTip(const std::string& text) {
  RaiseEvent(ClientEventDefine::TipsPanel_ShowTip, text);
}

}  // namespace game
