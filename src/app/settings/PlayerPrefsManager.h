#pragma once

#include <string>

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

class SettingInfo;

// The settings that the player's device keeps: Instance->Music(), Instance->SetMusic(0).
// PlayerPrefsManager.def lists the plain ones.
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
  READABLE type name() const;             \
  void Set##name(type value);
#define SECRET(name)                 \
  READABLE std::string name() const; \
  void Set##name(std::string value);
#include "app/settings/PlayerPrefsManager.def"

  // General (PlayerPrefsManager.cpp).
  READABLE float MusicVolume() const;
  void SetMusicVolume(float value);  // below 0.03 it is silence
  READABLE bool UserBangs() const;   // the layout keeps clear of the screen's notch
  void SetUserBangs(bool value);
  READABLE bool IsGoBlowRainState() const;  // while it is set, dragging doesn't turn the camera; not stored
  void SetIsGoBlowRainState(bool value);
  READABLE bool FirstPlayIntroMovie() const;  // until it is set for the first time
  void SetFirstPlayIntroMovie(bool value);
  // A setting under a key of the caller's own.
  int GetChatSettingType(const std::string& key) const;
  void SetChatSettingType(const std::string& key, int value);
  void DeletePrefsKey(const std::string& key);

  // Accounts and servers (PlayerPrefsManagerAccount.cpp).
  READABLE std::string Account() const;
  void SetAccount(const std::string& value);
  READABLE ServerInfo Server() const;
  void SetServer(const ServerInfo& value);
  READABLE ServerInfo FightServer() const;  // has no server_id and district_id
  void SetFightServer(const ServerInfo& value);
  // Whether this account has been through the guide battle and the other one on this server.
  READABLE bool GuideFight() const;
  void SetGuideFight(bool value);
  READABLE bool VantorFight() const;
  void SetVantorFight(bool value);

  // Quality and display (PlayerPrefsManagerQuality.cpp). A tier is "Low", "Mid" or "High"; some options also
  // take "None". A scene can force a light rendering, which is never stored.
  std::string GameOptions_High = "High";
  READABLE std::string GameOptions_DefaultQuality() const;  // what the device test has found
  void SetGameOptions_DefaultQuality(const std::string& value);
  READABLE std::string GameOptions_Quality() const;
  void SetGameOptions_Quality(const std::string& value);
  READABLE std::string EffectQuality() const;  // never "High"
  void SetEffectQuality(const std::string& value);
  READABLE std::string GameOptions_OtherQuality() const;  // of the effects of other players and NPCs
  READABLE std::string PerformCfg() const;
  void SetPerformCfg(const std::string& value);
  READABLE Nullable<std::string> ShadowPrecision() const;
  void SetShadowPrecision(const std::string& value);
  READABLE Nullable<std::string> RenderingPrecision() const;
  void SetRenderingPrecision(const std::string& value);
  READABLE bool Anti_Aliasing() const;
  void SetAnti_Aliasing(bool value);
  READABLE bool SceneProcess() const;  // post-processing of the main camera
  void SetSceneProcess(bool value);
  READABLE int ScreenPlayer() const;        // how many other players are shown with their models
  void SetScreenPlayer(int value);          // also tells the server
  HIDDEN void KeepScreenPlayer(int value);  // for what the server has just said
  READABLE bool BanOtherPlayerEffect() const;
  void SetBanOtherPlayerEffect(bool value);
  READABLE int TargetFrameRate() const;
  void SetTargetFrameRate(int value);
  READABLE int ScreenWidth() const;
  void SetScreenWidth(int value);
  READABLE int ScreenHeight() const;
  void SetScreenHeight(int value);
  READABLE std::string Camera3DPlus() const;  // options joined by commas, or "None"
  void SetCamera3DPlus(const std::string& value);
  READABLE std::string Camera3D() const;
  void SetCamera3D(const std::string& value);
  SettingInfo* GetSettingConf() const;  // the preset of the device's tier; null when the table lacks it
  void synchScreenPlayerNum(int count);
  void SetAutoRender(bool low);

  // Of the local role (PlayerPrefsManagerRole.cpp).
  int64_t getRoleRGuid() const;    // 0 before there is one
  READABLE int ViewAngle() const;  // camera mode: 1 2.5D locked, 2 2.5D, 3 3D
  void SetViewAngle(int value);
  void SetViewAngle();  // applies it
  READABLE std::string RedShortCut() const;
  void SetRedShortCut(const std::string& value);
  READABLE std::string BlueShortCut() const;
  void SetBlueShortCut(const std::string& value);
  READABLE std::string RedSort() const;
  void SetRedSort(const std::string& value);
  READABLE std::string BlueSort() const;
  void SetBlueSort(const std::string& value);
  READABLE int RedMed() const;
  void SetRedMed(int value);
  READABLE int BlueMed() const;
  void SetBlueMed(int value);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  bool mIsGoBlowRainState = false;

  // Read once; empty and -1 until then.
  mutable std::string mGameDefaultQuality;
  mutable std::string mGameOptions_Quality;
  mutable int mScreenPlayer = -1;
  mutable int mBanOtherPlayerEffect = -1;

  // What the scene forces; empty and -1 when it forces nothing.
  std::string mAutoSceneGameOptions_Quality;
  std::string mAutoScenePerformCfg;
  std::string mAutoSceneShadowPrecision;
  std::string mAutoSceneRenderingPrecision;
  std::string mAutoSceneEffectQuality;
  int mAutoSceneAnti_Aliasing = -1;
  int mAutoSceneScreenPlayer = -1;
};

}  // namespace game
