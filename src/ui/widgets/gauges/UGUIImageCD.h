#pragma once

#include "ui/widgets/gauges/TimedGauge.h"

namespace game {

// A cooldown's sweep, as the fill of the image beside it.
class UGUIImageCD : public TimedGauge {
 public:
  // With `front` the fill grows. Unless it is `running`, it only shows what is left.
  void SetCD(float used, float total, bool front, const Callback& callback, bool running);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Show(float share) override;
  HIDDEN bool Grows() const override { return mFront; }

  bool mFront = false;
};

}  // namespace game
