/*
 * Keeps the callbacks in the map that the class itself is, and runs them by event with the
 * caller's argument list.
 */
#include "net/receiving/CallBacks.h"

#include "app/log/LogManager.h"

namespace game {

bool CallBacks::Register(SocketEvent event, const CallBack& callback) {
  // An empty callback is refused here because Call invokes what it finds without testing it.
  if (event == SocketEvent::E_NONE || !callback) return false;
  (*this)[event] = callback;
  return true;
}

bool CallBacks::Remove(SocketEvent event) {
  if (event == SocketEvent::E_NONE) return false;
  // Removing an event that has no callback also counts as success.
  erase(event);
  return true;
}

bool CallBacks::Has(SocketEvent event) const {
  return contains(event);
}

bool CallBacks::Call(SocketEvent event, VarList& arguments) const {
  auto found = find(event);
  if (found == end()) return false;
  CallBack callback = found->second;  // it may replace itself
  try {
    callback(arguments);
    return true;
  } catch (const std::exception& error) {
    LogManager::LogError("AgentEx Excute_CallBack exception =[", error.what(), "]");
    return false;
  }
}

}  // namespace game
