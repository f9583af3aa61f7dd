// The accounts and servers of the last login.
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/text/Text.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/storage/SettingsStore.h"

namespace game {

namespace {

// A file whose presence is the setting, one for each server and account.
std::filesystem::path MarkerPath(const std::string& word, const PlayerPrefsManager& settings) {
  // The temporary UID names the file when there is one, and the temporary account otherwise. Both
  // come from the settings object at the time of the call, so the path follows a change of account
  // at once.
  std::string account = settings.TempUID().empty() ? settings.TempAccount() : settings.TempUID();
  ReplaceAll(account, "/", "%2F");  // an account names a file here, never a folder
  // For the word "GuideFight_", server 12 and account "a/b" the name is "GuideFight_12_a%2Fb.txt".
  // The word "VantorFight" has no underscore at its end, so its files begin "VantorFight12_". A
  // changed word or pattern would lose sight of the markers already on the device.
  return AppPaths::Persistent() /
         fmt::format("{}{}_{}.txt", word, SettingsStore::Get<int>("Server_Id"), account);
}

// The overload with an error code reports a failure through it instead of throwing, so a path that
// can't be examined counts as not set.
bool HasMarker(const std::filesystem::path& path) {
  std::error_code ignored;
  return std::filesystem::exists(path, ignored);
}

// The path names the account, so no error may show it.
void SetMarker(const std::filesystem::path& path, bool value) {
  // The disk is touched only when the state has to change, so setting the same value twice writes
  // nothing.
  if (HasMarker(path) == value) return;
  try {
    if (value) {
      ReplaceFile(path, "1\n");
    } else {
      std::filesystem::remove(path);
    }
  } catch (const std::exception&) {
    // The exception's own text is left out because a filesystem error usually quotes its path. The
    // caller isn't told of the failure, and the getters go on reporting what is on the disk.
    LogManager::LogError("a marker file can't be changed");
  }
}

}  // namespace

std::string PlayerPrefsManager::Account() const {
  PATCHABLE(this);
  return SettingsStore::Get<std::string>("Account");
}

void PlayerPrefsManager::SetAccount(const std::string& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>("Account", value);
  // The copy in memory is kept in step with the stored account, so a new value has to go through
  // this setter.
  GlobalData::UserAccount = value;
}

PlayerPrefsManager::ServerInfo PlayerPrefsManager::Server() const {
  PATCHABLE(this);
  return {.server_name = SettingsStore::Get<std::string>("Server_Name"),
          .server_ip = SettingsStore::Get<std::string>("Server_Ip"),
          .server_port = SettingsStore::Get<int>("Server_Port"),
          .server_id = SettingsStore::Get<int>("Server_Id"),
          .district_id = SettingsStore::Get<int>("District_Id")};
}

void PlayerPrefsManager::SetServer(const ServerInfo& value) {
  PATCHABLE(this, value);
  // The id is kept as text in memory, 12 as "12", and as a number in the store. Address, port and
  // district go to the store alone.
  GlobalData::ServerId = std::to_string(value.server_id);
  GlobalData::ServerName = value.server_name;
  SettingsStore::Set<std::string>("Server_Name", value.server_name);
  SettingsStore::Set<std::string>("Server_Ip", value.server_ip);
  SettingsStore::Set<int>("Server_Port", value.server_port);
  // The marker paths read this key, so from here on the fight markers are those of the new server.
  SettingsStore::Set<int>("Server_Id", value.server_id);
  SettingsStore::Set<int>("District_Id", value.district_id);
}

PlayerPrefsManager::ServerInfo PlayerPrefsManager::FightServer() const {
  PATCHABLE(this);
  // The id and district are not stored for a fight server, so these two fields keep the defaults
  // of ServerInfo.
  return {.server_name = SettingsStore::Get<std::string>("FightServer_Name"),
          .server_ip = SettingsStore::Get<std::string>("FightServer_Ip"),
          .server_port = SettingsStore::Get<int>("FightServer_Port")};
}

void PlayerPrefsManager::SetFightServer(const ServerInfo& value) {
  PATCHABLE(this, value);
  SettingsStore::Set<std::string>("FightServer_Name", value.server_name);
  SettingsStore::Set<std::string>("FightServer_Ip", value.server_ip);
  SettingsStore::Set<int>("FightServer_Port", value.server_port);
}

bool PlayerPrefsManager::GuideFight() const {
  PATCHABLE(this);
  bool done = HasMarker(MarkerPath("GuideFight_", *this));
  LogManager::LogError("是否经过新手战斗: ", done);
  return done;
}

void PlayerPrefsManager::SetGuideFight(bool value) {
  PATCHABLE(this, value);
  SetMarker(MarkerPath("GuideFight_", *this), value);
}

bool PlayerPrefsManager::VantorFight() const {
  PATCHABLE(this);
  return HasMarker(MarkerPath("VantorFight", *this));
}

void PlayerPrefsManager::SetVantorFight(bool value) {
  PATCHABLE(this, value);
  SetMarker(MarkerPath("VantorFight", *this), value);
}

}  // namespace game
