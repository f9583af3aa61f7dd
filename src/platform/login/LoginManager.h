#pragma once

#include "engine/scene/Component.h"

namespace game {

// The base of a publisher's login.
class LoginManager : public Component {
 public:
  static inline Ref<LoginManager> Instance;

  void OnCreated() override;

  virtual void SetAntiRecordTime(bool status);
  void SwitchSceneDeal();
};

}  // namespace game
