#pragma once

#include <vector>

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace game {

// Shrinks the particle systems below it on screens that are narrower than the standard one.
class UIParticleScale : public Component {
 public:
  struct ScaleData {
    Ref<Transform> transform;
    Vector3 beginScale{1};
  };

  void OnCreated() override;
  void OnFirstFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  std::vector<ScaleData> scaleDatas;
};

}  // namespace game
