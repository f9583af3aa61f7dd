#include "render/quality/QualityManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void QualityManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void QualityManager::SetDeviceQuality() {
  NOT_BUILT_YET();
}

void QualityManager::SetDeviceQuality(const std::string&) {
  NOT_BUILT_YET();
}

void QualityManager::TestDeviceQuality() {
  NOT_BUILT_YET();
}

void QualityManager::SetRenderPrec() {
  NOT_BUILT_YET();
}

void QualityManager::AddForceUpdateInfo(const ForceUpdateInfo&) {
  NOT_BUILT_YET();
}

}  // namespace game
