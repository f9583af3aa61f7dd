#include "world/checks/CheckerBase.h"

namespace game {

bool CheckerBase::Pause() const {
  PATCHABLE(this);
  return mPause;
}

void CheckerBase::SetPause(bool value) {
  PATCHABLE(this, value);
  mPause = value;
}

const std::string& CheckerBase::Name() const {
  PATCHABLE(this);
  return mCheckerName;
}

void CheckerBase::SetName(const std::string& value) {
  PATCHABLE(this, value);
  mCheckerName = value;
}

void CheckerBase::Play(int sceneID) {
  PATCHABLE(this, sceneID);
  mPause = false;
}

void CheckerBase::Stop() {
  PATCHABLE(this);
  mPause = true;
}

void CheckerBase::OnUpdate() {
  PATCHABLE(this);
}

void CheckerBase::SendMessage(const std::string& data) {
  PATCHABLE(this, data);
}

void CheckerBase::OnTick() {
  PATCHABLE(this);
  if (!mPause) OnUpdate();
}

}  // namespace game
