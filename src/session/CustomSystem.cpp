/*
 * Passes custom messages to the callbacks registered for their command. RegistCallback ties
 * on_custom to the receiver's custom event, and on_custom takes the command from argument 1 and
 * calls that command's listeners with all the arguments. Commands without listeners are ignored.
 */
#include "session/CustomSystem.h"

#include "app/LogManager.h"
#include "net/GameReceiver.h"

namespace game {

void CustomSystem::RegistCallback(GameReceiver* iGameRecv, bool bClear) {
  if (bClear) Clear();
  iGameRecv->RegisterCallBack(SocketEvent::E_ON_CUSTOM, &CustomSystem::on_custom);
}

void CustomSystem::UnregistCallback(GameReceiver* iGameRecv) {
  LogManager::LogError("UnregistCallback...");
  iGameRecv->RemoveCallBack(SocketEvent::E_ON_CUSTOM);
}

void CustomSystem::on_custom(VarList& args) {
  auto found = mCustoms.find(args.GetWord(1));
  if (found == mCustoms.end()) return;
  // Since the call runs over this copy, listeners added or removed meanwhile count from the next
  // message on.
  Listeners<OnCustom> handlers = found->second;  // a handler may end the registration of all
  handlers.Call(args);
}

void CustomSystem::RegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback) {
  mCustoms[iCustomCmd].Add(fnCallback);
}

void CustomSystem::UnRegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback) {
  auto found = mCustoms.find(iCustomCmd);
  if (found == mCustoms.end()) return;
  found->second.Remove(fnCallback);
  // A command's entry goes with its last listener, so the map holds just the commands in use.
  if (found->second.IsEmpty()) mCustoms.erase(found);
}

void CustomSystem::Clear() {
  mCustoms.clear();
}

}  // namespace game
