#pragma once

#include "engine/scene/Component.h"

namespace game {

// Sets up the login and role scenes.
class LoginSceneManager : public Component {
 public:
  static inline Ref<LoginSceneManager> Instance;

  void OnCreated() override;

  static inline bool openRoleLogin = true;  // the scene opens on the choice of role
  bool PreLoading = false;
  void InitStart();
  void Init();
  void UnLoad();
  void PreLoadRes();
  bool ResLoaded();
};

}  // namespace game
