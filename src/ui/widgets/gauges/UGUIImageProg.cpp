#include "ui/widgets/gauges/UGUIImageProg.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UGUIImageProg::OnCreated() {
  PATCHABLE(this);
  TimedGauge::OnCreated();
  Measure();
}

// Only once: a run that began before the object was first active has changed the width.
void UGUIImageProg::Measure() {
  if (mTrans) return;
  mTrans = GetSceneObject().Get<RectTransform>();
  mWidth = mTrans->SizeDelta().x;
}

void UGUIImageProg::SetCD(float used, float total, const Callback& callback) {
  PATCHABLE(this, used, total, callback);
  Measure();
  Begin(used, total, callback, true);
}

void UGUIImageProg::Show(float share) {
  mTrans->SetSizeDelta({share * mWidth, mTrans->SizeDelta().y});
}

}  // namespace game
