/*
 * Leaves the counting to TimedGauge and only turns the share that it is given into the fill of the
 * image.
 */
#include "ui/widgets/gauges/UGUIImageCD.h"

#include "engine/ui/graphics/Image.h"

namespace game {

void UGUIImageCD::SetCD(float used, float total, bool front, const Callback& callback, bool running) {
  PATCHABLE(this, used, total, front, callback, running);
  mFront = front;
  Begin(used, total, callback, running);
}

void UGUIImageCD::Show(float share) {
  mImage->SetFillAmount(share);
}

}  // namespace game
