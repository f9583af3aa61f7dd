#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class SceneObject;
struct ClassInfo;
}  // namespace engine

namespace game {

// Sits on each instance of a pool, so that nobody who uses one has to think of the next. A loan lasts from
// the pool to the pool. With it end all references to the instance, its parts and its components that were
// made meanwhile; those that the parts have had to each other from the start stay. The instance is then as
// its template again, but for the components that its users have added, which the next ones take over.
class UNPATCHABLE PooledInstance : public Component {
 public:
  HIDDEN void SetTemplate(const Own<SceneObject>& original);  // of which it is a fresh copy
  HIDDEN void BeginLoan();
  HIDDEN void EndLoan();  // once it is inactive
  HIDDEN bool IsParked() const { return mParked; }

 private:
  OPEN_TO_SCRIPTS;

  struct Part {
    Ref<SceneObject> object;
    const SceneObject* original;

    void Restore() const;
  };
  // A component whose values users change: they tint it, slow it down, paint it.
  struct Look {
    Ref<Component> component;
    const Component* original;
    const ClassInfo* type;

    void Restore() const;
  };

  void Compare(SceneObject& copy, const SceneObject& original);
  void SendGuestsAway();

  Own<SceneObject> mTemplate;
  std::vector<Part> mParts;
  std::vector<Look> mLooks;
  uint32_t mLoan = 0;
  bool mParked = false;
};

}  // namespace game
