#pragma once

#include "engine/scene/Component.h"

namespace game {

// Voice chat.
class VoiceManager : public Component {
 public:
  static inline Ref<VoiceManager> Instance;

  void OnCreated() override;

  void OnUpdate();
  void OnPause();
  void OnResume();
};

}  // namespace game
