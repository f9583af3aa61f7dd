#pragma once

#include "engine/scene/Component.h"

namespace game {

// Notes whether the session's custom messages are registered.
class UNPATCHABLE CustomMessageTransfer : public Component {
 public:
  static inline Ref<CustomMessageTransfer> Instance;

  void AddCustomMessage();
  void RemoveCustomMessage();
  void Clear();

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  bool hasEvent = false;
};

}  // namespace game
