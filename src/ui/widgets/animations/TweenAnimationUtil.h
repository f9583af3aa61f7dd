#pragma once

#include <optional>

#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class TweenAnimation;
}  // namespace engine

namespace game {

// Gives one of the authored tweens beside it another size to end at. That waits until the object is active.
class TweenAnimationUtil : public Component {
 public:
  void OnCreated() override;
  void OnEnabled() override;
  void SetUIWidthHeightData(const std::string& Id, float width, float height);
  void RealSetData();

 private:
  OPEN_TO_SCRIPTS;

  Nullable<std::vector<Ref<TweenAnimation>>> components;
  Vector2 offset{0};
  std::string animId;
  bool bSet = false;
};

}  // namespace game
