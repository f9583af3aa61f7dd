#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// Authored in every game scene, beside its DayNight. It starts what runs while the scene does, and takes the
// loading screen away once the weather manager says "SceneLoaded".
class SceneLoaded : public Component {
 public:
  void OnSceneLoaded(const Value& obj);
  void OnStartPlayCG(const Value& obj);
  void OnDestroyLoadingPanel(const ValueList& args);
  Routine Delay();  // resumes the time sync
  Routine CheckAutoRender();
  Routine IDelayCollectFps();

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
