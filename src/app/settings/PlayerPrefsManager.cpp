/*
 * Reads and writes the settings that stay on the device, plain ones in SettingsStore and secrets
 * in ProtectedStore. PlayerPrefsManager.def generates the simple pairs of getter and setter, and
 * the ones written out here adjust a value, raise an event or keep it in memory only. Callers go
 * through Instance, which is set in OnCreated, so the component must have been created first.
 */
#include "app/settings/PlayerPrefsManager.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/SettingsStore.h"
#include "script/Patchable.h"

namespace game {

namespace {

// Earlier versions kept the secrets among the plain settings: the first use moves one over.
std::string ReadSecret(const char* key) {
  // The protected copy wins when both stores hold the key.
  if (ProtectedStore::Has(key)) return ProtectedStore::Get(key);
  std::string plain = SettingsStore::Get<std::string>(key);
  // The plain copy is removed only once the protected store has taken the secret. If that fails it
  // stays, the caller still gets it, and the next read tries again.
  if (!plain.empty() && ProtectedStore::Set(key, plain)) SettingsStore::Remove(key);
  return plain;
}

void WriteSecret(const char* key, const std::string& secret) {
  ProtectedStore::Set(key, secret);
  SettingsStore::Remove(key);
}

}  // namespace

// tools/patchable.py doesn't look into tables, so these lines are written here.
#define SETTING(type, name, key, initial)          \
  type PlayerPrefsManager::name() const {          \
    PATCHABLE(this);                               \
    return SettingsStore::Get<type>(key, initial); \
  }                                                \
  void PlayerPrefsManager::Set##name(type value) { \
    PATCHABLE(this, value);                        \
    SettingsStore::Set<type>(key, value);          \
  }
// The entry's name is also its storage key, so renaming one loses what players have stored. A
// SETTING has its key given separately.
#define SECRET(name)                                      \
  std::string PlayerPrefsManager::name() const {          \
    PATCHABLE(this);                                      \
    return ReadSecret(#name);                             \
  }                                                       \
  void PlayerPrefsManager::Set##name(std::string value) { \
    PATCHABLE(this, value);                               \
    WriteSecret(#name, value);                            \
  }
#include "app/settings/PlayerPrefsManager.def"

void PlayerPrefsManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

float PlayerPrefsManager::MusicVolume() const {
  PATCHABLE(this);
  // Full volume until the player has chosen one.
  return SettingsStore::Get<float>("MusicVolume", 1);
}

void PlayerPrefsManager::SetMusicVolume(float value) {
  PATCHABLE(this, value);
  // The cut is made before storing, so 0.02 is kept and read back as 0, while 0.5 stays as it is.
  SettingsStore::Set<float>("MusicVolume", value < 0.03 ? 0 : value);
}

bool PlayerPrefsManager::UserBangs() const {
  PATCHABLE(this);
  return SettingsStore::Get<bool>("UserBangs");
}

void PlayerPrefsManager::SetUserBangs(bool value) {
  PATCHABLE(this, value);
  SettingsStore::Set<bool>("UserBangs", value);
  // Raised after the value is stored, so that listeners who ask UserBangs get the new one. It is
  // raised even when nothing has changed.
  RaiseEvent(ClientEventDefine::SuitBangs);
}

bool PlayerPrefsManager::IsGoBlowRainState() const {
  PATCHABLE(this);
  return mIsGoBlowRainState;
}

void PlayerPrefsManager::SetIsGoBlowRainState(bool value) {
  PATCHABLE(this, value);
  mIsGoBlowRainState = value;
}

bool PlayerPrefsManager::FirstPlayIntroMovie() const {
  PATCHABLE(this);
  // The stored number has the opposite sense: 0 or a missing entry means that the film hasn't been
  // marked yet, and 1 that it has.
  return SettingsStore::Get<int>("FirstPlayIntroMovie") == 0;
}

void PlayerPrefsManager::SetFirstPlayIntroMovie(bool value) {
  PATCHABLE(this, value);
  // Setting true makes the getter return false from then on. Setting false does nothing, so it
  // doesn't bring the first time back.
  if (value) SettingsStore::Set<int>("FirstPlayIntroMovie", 1);
}

int PlayerPrefsManager::GetChatSettingType(const std::string& key) const {
  PATCHABLE(this, key);
  // The key is used as it comes and shares one space with the other settings: "MusicVolume" would
  // reach the volume's entry.
  return SettingsStore::Get<int>(key);
}

void PlayerPrefsManager::SetChatSettingType(const std::string& key, int value) {
  PATCHABLE(this, key, value);
  SettingsStore::Set<int>(key, value);
}

void PlayerPrefsManager::DeletePrefsKey(const std::string& key) {
  PATCHABLE(this, key);
  // Both stores are cleared because the key may be in either. A plain copy left behind would be
  // found by ReadSecret and bring the deleted secret back.
  SettingsStore::Remove(key);
  ProtectedStore::Remove(key);
}

}  // namespace game
