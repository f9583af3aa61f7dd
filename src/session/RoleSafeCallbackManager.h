#pragma once

#include "engine/scene/Component.h"

namespace game {

// Callbacks bound to the role's properties and records, which outlive the role's object.
class RoleSafeCallbackManager : public Component {
 public:
  static inline Ref<RoleSafeCallbackManager> Instance;

  void OnCreated() override;
};

}  // namespace game
