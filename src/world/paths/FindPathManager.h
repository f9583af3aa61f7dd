#pragma once

#include "engine/scene/Component.h"

namespace game {

// Path requests of scripts.
class FindPathManager : public Component {
 public:
  static inline Ref<FindPathManager> Instance;

  void OnCreated() override;
};

}  // namespace game
