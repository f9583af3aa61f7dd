#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Calls once a frame what wants that without being a component of the scene. Whoever wants it adds a callback
// to onExcute and takes it out again.
class NoneDisplayUpdaterManager : public Component {
 public:
  using ExcuteUpdate = engine::Delegate<void()>;

  static inline Ref<NoneDisplayUpdaterManager> Instance;

  ExcuteUpdate onExcute;

  void OnUpdate();
  void Test();  // the first of the calls; it does nothing unless a script patches it

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN ExcuteUpdate mCallsOf;  // the chain that was last taken apart, and its calls
  HIDDEN std::vector<ExcuteUpdate> mCalls;
};

}  // namespace game
