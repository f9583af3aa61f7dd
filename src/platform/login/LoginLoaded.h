#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// Builds the stage of the scene "10630006", and opens the role panel once that stands and has been asked for.
class LoginLoaded : public Component {
 public:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnRootLoaded(const Own<Object>& o, const Value& obj);
  void OnPartLoaded(const Own<Object>& o, const Value& obj);
  void OnPanelWanted(const Value& argument);
  void OnStoryEnded(const Value& argument);
  void OpenPanelWhenReady();

  std::vector<Ref<SceneObject>> mObjList;
  int MaxLoadCount = 6;
  int LoadCount = 0;
  bool IsCreate = false;    // the panel is wanted
  bool mShowCGOnce = true;  // it hasn't been shown in this visit
  Ref<Transform> mRole911;
  Ref<Transform> mCamera911;
  HIDDEN Subscriptions mPanelWanted, mStoryEnded;
};

}  // namespace game
