// What each role keeps for itself.
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/storage/SettingsStore.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int kDefaultViewAngle = 3;

// Gives 0 while no role is in the world, so the keys built then end in 0.
int64_t RoleId() {
  const GameSceneObj* object = UnitObjectManager::RoleData();
  return object ? object->QueryPropInt64("RGuid") : 0;
}

// A default argument is evaluated at each call, so the key follows the current role: "RedShort_"
// becomes "RedShort_42" for role 42. The word and the id together are the stored key, so a changed
// word loses what roles have saved.
std::string KeyOfRole(const char* word, int64_t roleId = RoleId()) {
  return word + std::to_string(roleId);
}

}  // namespace

int64_t PlayerPrefsManager::getRoleRGuid() const {
  PATCHABLE(this);
  return RoleId();
}

// Reading may first carry over the angle of an earlier role. With 7 as the earlier role and 9 as
// the current one, "ViewAngle9" gets the value of "ViewAngle7", or 3 if that has none, and is then
// read as usual.
int PlayerPrefsManager::ViewAngle() const {
  PATCHABLE(this);
  std::string key = KeyOfRole("ViewAngle", getRoleRGuid());
  int64_t earlierRole = GlobalData::PassCameraSettingToNewRGuid;
  if (earlierRole > 0 && earlierRole != getRoleRGuid()) {
    // Cleared so that the hand-over happens once; otherwise each read would undo what the new role
    // has chosen since.
    GlobalData::PassCameraSettingToNewRGuid = 0;
    SettingsStore::Set<int>(key,
                            SettingsStore::Get<int>(KeyOfRole("ViewAngle", earlierRole), kDefaultViewAngle));
  }
  return SettingsStore::Get<int>(key, kDefaultViewAngle);
}

void PlayerPrefsManager::SetViewAngle(int value) {
  PATCHABLE(this, value);
  // Only stores the angle; the overload without an argument brings the camera to it.
  SettingsStore::Set<int>(KeyOfRole("ViewAngle", getRoleRGuid()), value);
}

void PlayerPrefsManager::SetViewAngle() {
  PATCHABLE(this);
  int mode = ViewAngle();
  // The check relies on the order of the CameraMode values. A stored number outside the range
  // leaves the camera as it is and is never cast to a mode.
  if (mode >= CameraMode_25DLock && mode <= CameraMode_3D)
    CameraManager::Instance->ChangeCameraMode(CameraMode(mode), true);
}

std::string PlayerPrefsManager::RedShortCut() const {
  PATCHABLE(this);
  return SettingsStore::Get<std::string>(KeyOfRole("RedShort_"));
}

void PlayerPrefsManager::SetRedShortCut(const std::string& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>(KeyOfRole("RedShort_"), value);
}

std::string PlayerPrefsManager::BlueShortCut() const {
  PATCHABLE(this);
  return SettingsStore::Get<std::string>(KeyOfRole("BlueShort_"));
}

void PlayerPrefsManager::SetBlueShortCut(const std::string& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>(KeyOfRole("BlueShort_"), value);
}

std::string PlayerPrefsManager::RedSort() const {
  PATCHABLE(this);
  return SettingsStore::Get<std::string>(KeyOfRole("RedSort_"));
}

void PlayerPrefsManager::SetRedSort(const std::string& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>(KeyOfRole("RedSort_"), value);
  // Raised after the write, so that a listener who calls RedSort gets the new order.
  RaiseEvent(ClientEventDefine::SetRedMedicine);
}

std::string PlayerPrefsManager::BlueSort() const {
  PATCHABLE(this);
  return SettingsStore::Get<std::string>(KeyOfRole("BlueSort_"));
}

void PlayerPrefsManager::SetBlueSort(const std::string& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>(KeyOfRole("BlueSort_"), value);
  RaiseEvent(ClientEventDefine::SetBlueMedicine);
}

int PlayerPrefsManager::RedMed() const {
  PATCHABLE(this);
  // Unlike the shortcuts and sort orders, this key has no role id: all roles on the device share
  // the value, as they do that of BlueMed.
  return SettingsStore::Get<int>("RedMed", 1);
}

void PlayerPrefsManager::SetRedMed(int value) {
  PATCHABLE(this, value);
  LogManager::Log("RedMed:", value);
  SettingsStore::Set<int>("RedMed", value);
}

int PlayerPrefsManager::BlueMed() const {
  PATCHABLE(this);
  return SettingsStore::Get<int>("BlueMed", 1);
}

void PlayerPrefsManager::SetBlueMed(int value) {
  PATCHABLE(this, value);
  LogManager::Log("BlueMed:", value);
  SettingsStore::Set<int>("BlueMed", value);
}

}  // namespace game
