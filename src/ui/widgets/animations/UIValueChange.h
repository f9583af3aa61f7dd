#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Counts up to a number by a step each frame, and reports every value.
class UIValueChange : public Component {
 public:
  using Report = Delegate<void(float value)>;

  void StartValue(float current, float target, float step, const Report& callback);
  void End();
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  bool mPlay = true;
  float mValue = 0, mAimValue = 0, mAddValue = 0;
  Report mFunc;
};

}  // namespace game
