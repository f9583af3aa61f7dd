#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// The settings that the player's device keeps: Instance->Music(), Instance->SetMusic(0).
class PlayerPrefsManager : public Component {
 public:
  static inline Ref<PlayerPrefsManager> Instance;

  // The address of a game server. Changing one changes nothing stored until it is set again.
  struct ServerInfo {
    std::string server_name;
    std::string server_ip;
    int server_port = 0;
    int server_id = 0;
    int district_id = 0;
  };

#define SETTING(type, name, key, initial) \
  PROPERTY type name() const;             \
  void Set##name(type value);
#include "app/PlayerPrefsManager.def"

  PROPERTY float MusicVolume() const;
  void SetMusicVolume(float value);           // below 0.03 it is silence
  PROPERTY bool FirstPlayIntroMovie() const;  // until it is set for the first time
  void SetFirstPlayIntroMovie(bool value);

  PROPERTY std::string Account() const;
  void SetAccount(const std::string& value);
  PROPERTY ServerInfo Server() const;
  void SetServer(const ServerInfo& value);
  PROPERTY ServerInfo FightServer() const;
  void SetFightServer(const ServerInfo& value);

  PROPERTY std::string GameOptions_Quality() const;
  void SetGameOptions_Quality(const std::string& value);
  PROPERTY int TargetFrameRate() const;
  void SetTargetFrameRate(int value);

  // A setting under a key of the caller's own.
  int GetChatSettingType(const std::string& key) const;
  void SetChatSettingType(const std::string& key, int value);
  void DeletePrefsKey(const std::string& key);

  HIDDEN void OnCreated() override;
};

}  // namespace game
