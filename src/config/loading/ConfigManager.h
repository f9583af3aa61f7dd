#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

using LoadAllConfigComplete = engine::Delegate<void()>;

// Loads the few tables that the first scene needs, one per frame.
class ConfigManager : public Component {
 public:
  static inline Ref<ConfigManager> Instance;

  // Adds a table's loader. The first one starts a run through all loaders; when it is over, `lc` is called.
  // A loader that comes while the run goes on takes its turn in it, and its own `lc` isn't called.
  void Register(const Delegate<void()>& action, const LoadAllConfigComplete& lc);
  void Clear();  // forgets the loaders and stops the run
  void LoadConfigByFrameCB(const ValueList& args);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  std::vector<Delegate<void()>> mConfigLoadList;
  size_t index = 0;  // of the next loader
};

}  // namespace game
