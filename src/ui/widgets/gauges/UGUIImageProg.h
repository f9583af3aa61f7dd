#pragma once

#include "ui/widgets/gauges/TimedGauge.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// A bar that grows to the width that it has at first.
class UGUIImageProg : public TimedGauge {
 public:
  void OnCreated() override;
  void SetCD(float used, float total, const Callback& callback);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Measure();
  HIDDEN void Show(float share) override;

  Ref<RectTransform> mTrans;
  float mWidth = 0;
};

}  // namespace game
