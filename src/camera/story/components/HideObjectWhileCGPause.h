/*
 * Keeps the objects to switch together with the last state applied to them, so that disabling can
 * undo a hiding that is still in force.
 */
#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"

namespace game {

// Hides some objects while the story pauses.
class HideObjectWhileCGPause : public Component {
 public:
  bool bHideStatus = false;
  // Hide loops over a copy of this list.
  std::vector<Ref<Transform>> children;

  void OnEnabled() override;
  void OnDisabled() override;
  void OnMoviePauseHandle(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Hide(bool hidden);

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
