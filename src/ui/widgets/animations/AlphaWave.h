#pragma once

#include <vector>

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Lets images flicker together.
class AlphaWave : public Component {
 public:
  std::vector<Ref<Image>> images;
  int frame = 5;      // frames between two changes
  int maxFrame = 10;  // not read

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Color color;
  int curFrame = 0;
};

}  // namespace game
