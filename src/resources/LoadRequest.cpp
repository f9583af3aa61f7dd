/*
 * Tells a load that is still wanted from one that was overtaken: Begin makes the ticket a callback
 * carries, Redeem checks it on arrival, and GiveBack returns the holder of an asset that came too
 * late.
 */
#include "resources/LoadRequest.h"

#include "resources/CacheManager.h"
#include "resources/IResManager.h"

namespace game {

void LoadRequest::Request(const std::string& path, const LoadComplete& complete, const Value& obj,
                          const std::string& extend, bool cacheObj, bool async) {
  IResManager::Instance->LoadAsset(path, complete, obj, extend, cacheObj, async);
}

void LoadRequest::GiveBack::operator()(const Own<Object>& asset, const Value&) const {
  if (!asset) return;
  IResManager::Instance->RemoveRefCount(path, 1);
  CacheManager::Instance->Unload(path, 1);
}

Ref<LoadRequest::Ticket> LoadRequest::Begin() {
  // Replacing the only Own ends the previous ticket, so older callbacks find their Ref empty.
  mTicket = Make<Ticket>();
  return mTicket;
}

bool LoadRequest::Redeem(const Ref<Ticket>& ticket) {
  if (ticket) ticket->pending = false;
  return bool(ticket);
}

}  // namespace game
