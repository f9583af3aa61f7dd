#pragma once

#include <deque>
#include <memory_resource>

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
  // A listener that removes itself while it is called makes this dispatch skip the next one.
  void RemoveEventListener(const std::string& msg, const ObjectDelegate& listener);
  // The same, but nobody is skipped.
  HIDDEN static void Leave(const std::string& msg, const ObjectDelegate& listener);
  // An error that a listener raises ends the dispatch.
  void DispatchEvent(const std::string& msg, const Value& e = {});
  void Destroy();
  HIDDEN size_t ListenerCount() const;

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  // Skill steps come and go all the time, the oldest first: what suits a deque. It gets the same memory
  // again.
  using Listeners = std::pmr::deque<ObjectDelegate>;
  // Shared, so that a dispatch goes on over its list when a listener calls Destroy.
  Nullable<std::unordered_map<std::string, std::shared_ptr<Listeners>>> mListeners;

  struct HIDDEN Dispatch {
    Dispatch(Dispatch*& innermost, const std::string& msg, const std::shared_ptr<Listeners>& listeners)
        : msg(msg), listeners(listeners), innermost(innermost), outer(std::exchange(innermost, this)) {}
    ~Dispatch() { innermost = outer; }

    const std::string& msg;
    const std::shared_ptr<Listeners> listeners;
    size_t next = 0;
    Dispatch*& innermost;
    Dispatch* const outer;
  };
  HIDDEN Dispatch* mDispatch = nullptr;  // the innermost that is under way
};

}  // namespace game
