#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace game {

// Fades the group beside it in and out for ever. All times are real seconds.
class PingPangAlpha : public Component {
 public:
  float delay = 0;
  float inc_interval = 0, dec_interval = 0;  // pauses before fading in and out
  float inc_duration = 1, dec_duration = 1;
  bool is_inc = true;
  bool defaultRun = true;

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<CanvasGroup> mGroup;
  double mStartTime = 0, mInc_InterValTime = 0, mDec_InterValTime = 0;
};

}  // namespace game
