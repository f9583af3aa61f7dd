/*
 * Sorts the server's custom messages by their id. RegistCallback hooks on_custom to the receiver,
 * and on_custom calls the handlers which the static map mCustoms holds for the id.
 */
#include "session/hubs/CustomSystem.h"

#include <set>

#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "net/receiving/GameReceiver.h"
#include "session/hubs/Guarded.h"

namespace game {

void CustomSystem::RegistCallback(GameReceiver& iGameRecv, bool bClear) {
  if (bClear) Clear();
  iGameRecv.RegisterCallBack(SocketEvent::E_ON_CUSTOM, &CustomSystem::on_custom);
}

// Leaves mCustoms as it is: the handlers hear again after a RegistCallback with bClear false.
void CustomSystem::UnregistCallback(GameReceiver& iGameRecv) {
  LogManager::LogError("UnregistCallback...");
  iGameRecv.RemoveCallBack(SocketEvent::E_ON_CUSTOM);
}

void CustomSystem::on_custom(VarList& args) {
  static std::set<int> unheard;  // of which the log has told
  int id = args.GetWord(1);
  // The insert succeeds only the first time, so each unheard id is logged once.
  if (!mCustoms.contains(id) && unheard.insert(id).second)
    LogManager::Log("nobody listens to the custom message ", id);
  Listeners<OnCustom>::CallEach([&] { return Lookup(mCustoms, id); },
                                [&](const OnCustom& handler) { Guarded([&] { handler(args); }); });
}

void CustomSystem::RegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback) {
  mCustoms[iCustomCmd].Add(fnCallback);
}

void CustomSystem::UnRegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback) {
  auto found = mCustoms.find(iCustomCmd);
  if (found == mCustoms.end()) return;
  found->second.Remove(fnCallback);
  // An id without handlers has no entry, which is how on_custom knows that nobody listens.
  if (found->second.empty()) mCustoms.erase(found);
}

void CustomSystem::Clear() {
  mCustoms.clear();
}

}  // namespace game
