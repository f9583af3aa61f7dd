/*
 * Gives camera animations their common base: Play and Stop only switch the flag that Running
 * reports, and the other hooks do nothing until a subclass overrides them.
 */
#include "camera/CameraAnimBase.h"

namespace game {

bool CameraAnimBase::Running() const {
  PATCHABLE(this);
  return m_bInAnimation;
}

void CameraAnimBase::InitAnimData(const Value& data) {
  PATCHABLE(this, data);
}

void CameraAnimBase::Play() {
  PATCHABLE(this);
  m_bInAnimation = true;
}

void CameraAnimBase::Stop() {
  PATCHABLE(this);
  m_bInAnimation = false;
}

void CameraAnimBase::CheckAnimation() {
  PATCHABLE(this);
}

void CameraAnimBase::Tick() {
  PATCHABLE(this);
}

}  // namespace game
