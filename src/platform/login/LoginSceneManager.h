#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// Sets up the scene "Start", where the player logs in, and "10630006", where a role is chosen.
class LoginSceneManager : public Component {
 public:
  static inline Ref<LoginSceneManager> Instance;
  static inline bool openRoleLogin = true;  // the scene opens on the choice of role, not on the login
  static inline bool playIntro = false;     // the intro has been played in this run

  bool PreLoading = false;

  void OnCreated() override;

  // The loading manager calls these when "Start" is there, when "10630006" is, and when either is left.
  void InitStart();
  void Init();
  void UnLoad();

  // Behind the loading screen, an asset a frame.
  void PreLoadRes();
  bool ResLoaded();
  float PreLoadProgress();
  void OnLoginScenePreLoadProgress(float progress);
  void OnLoginScenePreLoadComplete();

 private:
  OPEN_TO_SCRIPTS;

  Routine IPreLoadRes();
  void OpenPanels();
  void AddCheckers();
  void PlayIntroOnce();
  void LeaveUpdateScreen();

  bool mResLoaded = false;
  std::vector<std::string> mPreLoadList;  // of the panels
  Nullable<std::vector<std::string>> mSceneList;
  float mPreLoadProgress = 0;
};

}  // namespace game
