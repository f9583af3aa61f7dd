/*
 * Keeps one list of listeners per event name and calls them synchronously from DispatchEvent. Each
 * dispatch puts a Dispatch record on the stack, linked to the one around it, so that Leave can
 * correct the position of those still running. OnCreated has to run first, because it sets the
 * Instance that Leave goes through.
 */
#include "app/events/ClientEventManager.h"

namespace game {

// A script that holds a list of listeners may outlive the manager.
static std::pmr::memory_resource& ListenersMemory() {
  // Never deleted. The pool isn't synchronized, so only one thread at a time may change the lists.
  static auto& memory = *new std::pmr::unsynchronized_pool_resource;
  return memory;
}

void ClientEventManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mListeners.clear();
}

void ClientEventManager::AddEventListener(const std::string& msg, const ObjectDelegate& listener) {
  PATCHABLE(this, msg, listener);
  std::shared_ptr<Listeners>& listeners = mListeners[msg];
  if (!listeners) listeners = std::make_shared<Listeners>(&ListenersMemory());
  listeners->push_back(listener);
}

void ClientEventManager::RemoveEventListener(const std::string& msg, const ObjectDelegate& listener) {
  PATCHABLE(this, msg, listener);
  auto found = mListeners.find(msg);
  if (found == mListeners.end()) return;
  Listeners& listeners = *found->second;
  // Only the first equal entry goes, so a listener added twice stays once.
  auto entry = std::ranges::find(listeners, listener);
  if (entry != listeners.end()) listeners.erase(entry);
}

void ClientEventManager::Leave(const std::string& msg, const ObjectDelegate& listener) {
  ClientEventManager* self = Instance.Get();
  if (!self) return;
  for (Dispatch* dispatch = self->mDispatch; dispatch; dispatch = dispatch->outer) {
    if (dispatch->msg != msg) continue;
    const Listeners& listeners = *dispatch->listeners;
    // RemoveEventListener may have left the list shorter than next.
    const auto told = listeners.begin() + std::min(dispatch->next, listeners.size());
    // With A, B, C and next at 2, B leaving moves C to position 1; next drops to 1 and C is still
    // called.
    if (std::find(listeners.begin(), told, listener) != told) --dispatch->next;
  }
  self->RemoveEventListener(msg, listener);
}

void ClientEventManager::DispatchEvent(const std::string& msg, const Value& e) {
  PATCHABLE(this, msg, e);
  auto found = mListeners.find(msg);
  if (found == mListeners.end()) return;
  Dispatch dispatch(mDispatch, msg, found->second);
  // A listener may add to the list and take from it; what it adds is called too.
  while (dispatch.next < dispatch.listeners->size()) (*dispatch.listeners)[dispatch.next++](e);
}

void ClientEventManager::Destroy() {
  PATCHABLE(this);
  mListeners.Drop();
}

size_t ClientEventManager::ListenerCount() const {
  size_t count = 0;
  for (const auto& [name, listeners] : mListeners) count += listeners->size();
  return count;
}

}  // namespace game
