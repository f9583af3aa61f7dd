#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

// The client's event bus. Whoever listens to a name is called at once when it is dispatched, in the order of
// registration; nothing is stored. ClientEventDefine has the names; any other text will do.
class ClientEventManager : public Component {
 public:
  static inline Ref<ClientEventManager> Instance;

  // A listener added twice is called twice.
  void AddEventListener(const std::string& msg, const ObjectDelegate& listener);
  void RemoveEventListener(const std::string& msg, const ObjectDelegate& listener);
  // An error that a listener raises ends the dispatch.
  void DispatchEvent(const std::string& msg, const Value& e = {});
  void Destroy();
  HIDDEN size_t ListenerCount() const;

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  // Shared, so that a dispatch goes on over its list when a listener calls Destroy.
  using Listeners = std::vector<ObjectDelegate>;
  Nullable<std::unordered_map<std::string, std::shared_ptr<Listeners>>> mListeners;
};

}  // namespace game
