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

void QualityManager::LoadConfigFromWeb(const Delegate<void()>& cb, const Delegate<void()>&) {
  cb();  // the start-up waits for it
  NOT_BUILT_YET();
}

void QualityManager::SetQualityConfigPath(const std::string&) {
  NOT_BUILT_YET();
}

ForceUpdateInfo* QualityManager::GetForceUpdateInfo(const std::string&) const {
  NOT_BUILT_YET();
}

void QualityManager::InitDeviceSuit() {
  NOT_BUILT_YET();
}

void QualityManager::InitDeviceBangs() {
  NOT_BUILT_YET();
}

bool QualityManager::GetIsLowQuality() const {
  NOT_BUILT_YET();
}

}  // namespace game
