#pragma once

#include "engine/core/Value.h"
#include "engine/core/classes/TypeName.h"

namespace game {

// Spare objects for reuse, a queue for each type, for the main thread. Whoever gives an object back empties
// it first and does so once.
class Aollector {
 public:
  // The oldest spare, or a new object. T is the type that the object is given back under.
  template <class T>
  HIDDEN static Own<T> GetObject() {
    if (!mQueueOf<T> || mQueueOf<T>->count == 0) return Make<T>();
    return Own<T>(static_cast<T*>(mQueueOf<T>->Take().Get()));
  }

  template <class T>
  HIDDEN static void CollectObject(Own<T> obj) {
    if (!mQueueOf<T>) mQueueOf<T> = &mQueues[TypeName<T>()];
    mQueueOf<T>->Give(std::move(obj));
  }

  // The spares of the class with this name; nothing when none was ever given back.
  static Value GetObjectsByType(const std::string& type);

 private:
  OPEN_TO_SCRIPTS;

  // A ring, because the blocks of a deque would come and go under steady use.
  struct Queue {
    Own<Object> Take();
    void Give(Own<Object> spare);

    std::vector<Own<Object>> ring;
    size_t first = 0;
    size_t count = 0;
  };

  static inline std::unordered_map<std::string, Queue> mQueues;
  template <class T>
  static inline Queue* mQueueOf = nullptr;  // in mQueues, once an object was given back
};

}  // namespace game
