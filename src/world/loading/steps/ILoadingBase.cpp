/*
 * Gives the steps a pause: YieldReturn clears Excute and restarts mTime, and OnUpdate adds up
 * frame times until they exceed stopTime, then sets Excute again.
 */
#include "world/loading/steps/ILoadingBase.h"

#include "engine/scene/Time.h"

namespace game {

void ILoadingBase::Init() {
  PATCHABLE(this);
}

void ILoadingBase::OnUpdate() {
  PATCHABLE(this);
  mTime += float(Time::Delta());
  if (mTime > stopTime) Excute = true;
}

void ILoadingBase::YieldReturn(float t) {
  PATCHABLE(this, t);
  Excute = false;
  stopTime = t;
  mTime = 0;
}

void ILoadingBase::Destroy() {
  PATCHABLE(this);
}

}  // namespace game
