#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Names, health and numbers over the units.
class HUDManager : public Component {
 public:
  static inline Ref<HUDManager> Instance;

  void OnCreated() override;

  using OnLoadEnd = Delegate<void()>;

  void LoadHUDPrefabs(const OnLoadEnd& callback);
  void ReloadImageNum();
  void CleanCache();
  void DestroyAllLabels();
};

}  // namespace game
