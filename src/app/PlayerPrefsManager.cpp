/*
 * Reads and writes the player's settings through SettingsStore, which is asked anew on each read,
 * as no copy is kept here. Plain settings are generated from the .def list; those written out by
 * hand convert a value, span several keys or have a side effect. Some setters also update
 * GlobalData or the running loop, so go through them rather than writing to the store. The storage
 * keys differ from the method names in places, and changing a key loses what devices have stored
 * under it.
 */
#include "app/PlayerPrefsManager.h"

#include "app/GlobalData.h"
#include "engine/scene/Loop.h"
#include "engine/storage/SettingsStore.h"

namespace game {

// Each entry of the .def file becomes a getter and a setter on the same key. The header expands
// the same list into declarations, so an entry added there needs no other change.
#define SETTING(type, name, key, initial)          \
  type PlayerPrefsManager::name() const {          \
    return SettingsStore::Get<type>(key, initial); \
  }                                                \
  void PlayerPrefsManager::Set##name(type value) { \
    SettingsStore::Set<type>(key, value);          \
  }
#include "app/PlayerPrefsManager.def"

void PlayerPrefsManager::OnCreated() {
  Instance = this;
}

float PlayerPrefsManager::MusicVolume() const {
  return SettingsStore::Get<float>("MusicVolume", 1);
}

void PlayerPrefsManager::SetMusicVolume(float value) {
  // A slider left near the bottom becomes true silence: 0.02 is stored as 0, while 0.05 is kept.
  SettingsStore::Set<float>("MusicVolume", value < 0.03 ? 0 : value);
}

// The stored number means the opposite of the answer: 0 gives true, 1 gives false.
bool PlayerPrefsManager::FirstPlayIntroMovie() const {
  return SettingsStore::Get<int>("FirstPlayIntroMovie") == 0;
}

void PlayerPrefsManager::SetFirstPlayIntroMovie(bool value) {
  // Passing true marks the movie as played, after which the getter returns false. Passing false
  // changes nothing, so it can't bring the movie back.
  if (value) SettingsStore::Set<int>("FirstPlayIntroMovie", 1);
}

std::string PlayerPrefsManager::Account() const {
  return SettingsStore::Get<std::string>("Account");
}

void PlayerPrefsManager::SetAccount(const std::string& value) {
  SettingsStore::Set<std::string>("Account", value);
  // The running client reads the account from GlobalData, so both places are kept equal.
  GlobalData::UserAccount = value;
}

PlayerPrefsManager::ServerInfo PlayerPrefsManager::Server() const {
  return {.server_name = SettingsStore::Get<std::string>("Server_Name"),
          .server_ip = SettingsStore::Get<std::string>("Server_Ip"),
          .server_port = SettingsStore::Get<int>("Server_Port"),
          .server_id = SettingsStore::Get<int>("Server_Id"),
          .district_id = SettingsStore::Get<int>("District_Id")};
}

// The five keys are written one by one, and GlobalData gets the id as text: 12 becomes "12".
// District, address and port go to the store only.
void PlayerPrefsManager::SetServer(const ServerInfo& value) {
  GlobalData::ServerId = std::to_string(value.server_id);
  GlobalData::ServerName = value.server_name;
  SettingsStore::Set<std::string>("Server_Name", value.server_name);
  SettingsStore::Set<std::string>("Server_Ip", value.server_ip);
  SettingsStore::Set<int>("Server_Port", value.server_port);
  SettingsStore::Set<int>("Server_Id", value.server_id);
  SettingsStore::Set<int>("District_Id", value.district_id);
}

// Only name, address and port are stored for this server; server_id and district_id come back as 0
// from their defaults.
PlayerPrefsManager::ServerInfo PlayerPrefsManager::FightServer() const {
  return {.server_name = SettingsStore::Get<std::string>("FightServer_Name"),
          .server_ip = SettingsStore::Get<std::string>("FightServer_Ip"),
          .server_port = SettingsStore::Get<int>("FightServer_Port")};
}

void PlayerPrefsManager::SetFightServer(const ServerInfo& value) {
  SettingsStore::Set<std::string>("FightServer_Name", value.server_name);
  SettingsStore::Set<std::string>("FightServer_Ip", value.server_ip);
  SettingsStore::Set<int>("FightServer_Port", value.server_port);
}

// GlobalData::GetBuffEffectMax() compares this text with "High" and "Mid".
std::string PlayerPrefsManager::GameOptions_Quality() const {
  return SettingsStore::Get<std::string>("GameQuality");
}

void PlayerPrefsManager::SetGameOptions_Quality(const std::string& value) {
  SettingsStore::Set<std::string>("GameQuality", value);
}

// The 30 applies until a rate is stored; Main::OnCreated() passes the result to the loop at
// start-up.
int PlayerPrefsManager::TargetFrameRate() const {
  return SettingsStore::Get<int>("TargetFrameRate", 30);
}

// Takes effect at once and is stored for the next start.
void PlayerPrefsManager::SetTargetFrameRate(int value) {
  Loop::SetTargetFrameRate(value);
  SettingsStore::Set<int>("TargetFrameRate", value);
}

int PlayerPrefsManager::GetChatSettingType(const std::string& key) const {
  return SettingsStore::Get<int>(key);
}

void PlayerPrefsManager::SetChatSettingType(const std::string& key, int value) {
  SettingsStore::Set<int>(key, value);
}

// Expects the storage key, such as "GameQuality", not the name of the method. Copies in GlobalData
// or the loop keep their value.
void PlayerPrefsManager::DeletePrefsKey(const std::string& key) {
  SettingsStore::Remove(key);
}

}  // namespace game
