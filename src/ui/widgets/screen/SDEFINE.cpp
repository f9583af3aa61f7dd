/*
 * Places rectangles beside their anchors, and holds the offsets that the side anchors read each
 * time they place themselves.
 */
#include "ui/widgets/screen/SDEFINE.h"

#include "app/log/LogManager.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/screen/ScreenShape.h"

namespace game::Suitable {

void SDEFINE::Suit(engine::RectTransform* rect, bool scale, int offset) {
  PATCHABLE(rect, scale, offset);
  if (!rect) return;
  // At 1 or more the scale isn't touched, so one set earlier stays.
  if (float fit = ScreenShape().FitFactor(); scale && fit < 1) rect->SetLocalScale(Vector3(fit));
  rect->SetAnchoredPosition({offset, 0});
}

void SDEFINE::InitOffset(int offset) {
  PATCHABLE(offset);
  LogManager::Log("InitOffset:", offset);
  LB_OFFSET = LC_OFFSET = LT_OFFSET = offset;
  // Negative, since the right side moves inwards to the left: 80 gives -80 here.
  RB_OFFSET = RC_OFFSET = RT_OFFSET = -offset;
}

}  // namespace game::Suitable
