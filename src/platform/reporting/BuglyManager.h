#pragma once

#include "engine/scene/Component.h"

namespace game {

// The hook for a crash-report service; there is none.
class BuglyManager : public Component {
 public:
  static inline Ref<BuglyManager> Instance;

  void OnCreated() override;

  void Init();
  void SetUserId(const std::string& userId);
};

}  // namespace game
