#pragma once

#include "engine/core/ObjectQueue.h"
#include "engine/core/classes/TypeName.h"

namespace game {

// Spare objects for reuse, a queue for each type, for the main thread. Whoever gives an object back empties
// it first and does so once.
class Aollector {
 public:
  // The oldest spare, or a new object. T is the type that the object is given back under.
  template <class T>
  HIDDEN static Own<T> GetObject() {
    auto found = mQueues.find(Name<T>());
    while (found != mQueues.end() && found->second.size() > 0) {
      Own<Object> spare = found->second.TakeFirst();
      if (auto* object = dynamic_cast<T*>(spare.Get())) return Own<T>(object);  // scripts may add anything
    }
    return Make<T>();
  }

  template <class T>
  HIDDEN static void CollectObject(Own<T> obj) {
    mQueues[Name<T>()].push_back(std::move(obj));
  }

  // The spares of the class with this name, as they lie in the pool; null when none was ever given back.
  static ObjectQueue* GetObjectsByType(const std::string& type);

 private:
  OPEN_TO_SCRIPTS;

  template <class T>
  HIDDEN static const std::string& Name() {
    static const std::string name = TypeName<T>();  // each property that the server sends passes here
    return name;
  }

  static inline std::unordered_map<std::string, ObjectQueue> mQueues;
};

}  // namespace game
