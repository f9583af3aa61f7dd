#pragma once

#include "engine/scene/Component.h"

namespace game {

class ConnectResServerManager;

// The running client. The updater adds it to the object "Launch", which then gets all managers in one fixed
// order; once the first tables are there it goes on to the level "Start". Each frame it gives every manager
// its turn, in one fixed order too. An error that a manager raises ends the turns of that frame.
class Main : public Component {
 public:
  static inline Ref<Main> Instance;

  // The screen that the updater has left up.
  void SetConnectResServer(ConnectResServerManager* mgr);
  void ShowConnectingText(const std::string& txt);
  void DestroyConnectRes();

  void Show(bool show);
  bool mShowFps = false;  // for scripts

  // The steps of the start-up after the managers are there.
  void CheckInit();
  void Init();
  Routine DelayLoadHUD();
  void OnLoadComplete();
  // For a start that loads the analytics package's object itself; goes on with DelayLoadHUD.
  void OnAnalyticsLoaded(const Own<Object>& o, const Value& obj);

  void OnCreated() override;
  void OnFrame() override;
  void OnAfterFrame() override;
  void OnPhysicsStep() override;
  void OnPaused(bool pause) override;
  void OnQuit() override;

 private:
  OPEN_TO_SCRIPTS;

  void AddManagers();
  void Pause();
  void Resume();

  Ref<ConnectResServerManager> mConnectResServerManager;
  double mPauseTime = 0;        // real time of the last pause with a role in the world
  bool mPauseOvertime = false;  // a return to the login is due
  bool mInited = false;
  int lastScreenWidth = -1;  // without the pixel that a return from a pause adds
  int lastScreenHeight = -1;
};

}  // namespace game
