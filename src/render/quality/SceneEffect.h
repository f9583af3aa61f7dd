#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Decoration of a scene that only the better effect qualities show.
class SceneEffect : public Component {
 public:
  std::vector<Ref<SceneObject>> mHighEffect;
  std::vector<Ref<SceneObject>> mMiddleEffect;  // shown at "High" too

  void SetEffectOption(const Value& o);

  void OnFirstFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Subscriptions mSubscriptions;
};

}  // namespace game
