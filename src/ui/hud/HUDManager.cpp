#include "ui/hud/HUDManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void HUDManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void HUDManager::LoadHUDPrefabs(const OnLoadEnd& callback) {
  callback();  // the start-up waits for it
  NOT_BUILT_YET();
}

void HUDManager::ReloadImageNum() {
  NOT_BUILT_YET();
}

void HUDManager::CleanCache() {
  NOT_BUILT_YET();
}

void HUDManager::DestroyAllLabels() {
  NOT_BUILT_YET();
}

HUD* HUDManager::GetHUDByOwner(IUnitObject*) {
  NOT_BUILT_YET();
}

void HUDManager::SetHUDState(bool) {
  NOT_BUILT_YET();
}

void HUDManager::ShowBloodNumber(bool, Transform*, int, GameDefine::SKILL_EFFECT_TYPE,
                                 GameDefine::BloodNpcType) {
  NOT_BUILT_YET();
}

void HUDManager::ShowHUDEffect(bool, Transform*, const std::string&) {
  NOT_BUILT_YET();
}

void HUDManager::CameraCullLayer(const std::string&, bool) {
  NOT_BUILT_YET();
}

HUDPool* HUDManager::GetHUD() {
  NOT_BUILT_YET();
}

void HUDManager::AddHud(HUD*) {
  NOT_BUILT_YET();
}

void HUDManager::PreloadHUD() {
  NOT_BUILT_YET();
}

}  // namespace game
