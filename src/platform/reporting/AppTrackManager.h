#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

// The kinds of tracking records.
struct AppTrackDefine {
  static inline std::string AppTrackDataType_DeviceActive = "10001";
  static inline std::string AppTrackDataType_Login = "10002";
  static inline std::string AppTrackDataType_Logout = "10003";
  static inline std::string AppTrackDataType_Register = "10004";
  static inline std::string AppTrackDataType_LevelUp = "10005";
};

// Sends the client's own usage reports to the maker's services. No reply is read, and nothing is sent twice.
class AppTrackManager : public Component {
 public:
  static inline Ref<AppTrackManager> Instance;

  void OnCreated() override;

  void RegisterAllEvent();  // once in a run; also looks up the device's public address
  void AppTraceStart();

  // Tracking records. One whose list has another length isn't sent.
  void OnAppTrackDeviceActive(const Value& o);
  void OnAppTrackRegister(const Value& o);  // account, mail
  // Account, server id, server name, role name, role id, career, sex, level, scene.
  void OnAppTrackLogin(const Value& o);
  void OnAppTrackLogout(const Value& o);
  void OnAppTrackLevelUp(const Value& o);
  void OnAppTrackCharge(const Value& o);
  void SendAppTrackInfo(const std::string& json);

  void AppCollectPingData(const Value& o);  // begins the samples of the latency
  void CollectPingDataTimer(const Value& o);
  void AppStartCollectData();
  void AppLoginCollectData(const Value& o);
  void AppDataReport(const std::string& event_id, const ValueMap& property);

  std::string GetIpAddress();  // "unknown" until it is known
  std::string GetGateWay();
  std::string GetDNS();

 private:
  OPEN_TO_SCRIPTS;

  Routine Post(std::string url);
  Routine CollectPost();
  Routine SendCollectStartData();
  Routine SendCollectStartData(Nullable<std::string> event_id, ValueMap property);
  Routine SendCollectEntryData();
  Routine GetGlobalIP();

  int pingCount = 0;
  std::string ipAddress;  // the lookup's reply, as it came
  std::string mGUID;      // of the play between a login record and its logout
};

}  // namespace game
