#include "platform/reporting/AppTrackManager.h"

#include <random>

#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/game/ConfigUrlData.h"
#include "engine/device/Screen.h"
#include "platform/JsonReply.h"
#include "platform/channel/CPluginConfig.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/phone/PluginsManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "update/http/SafeHttpManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using TrackRecord = nlohmann::ordered_json;

constexpr const char* kPingTimer = "CollectPingDataTimer";
constexpr size_t kRoleEventValues = 9;

Routine SendReport(std::string url, std::string vertify, HttpRequest::Form form) {
  constexpr int kTimeoutSeconds = 300;
  Own<HttpRequest> request = SafeHttpManager::Instance().Post(url, vertify, form, kTimeoutSeconds);
  co_await request->Answer();
}

std::string Or(const std::string& value, const char* whenEmpty) {
  return value.empty() ? whenEmpty : value;
}

std::string Resolution() {
  return fmt::format("{} x {} @ {}Hz", Screen::Width(), Screen::Height(), SystemFacts::Current().refreshRate);
}

int64_t TrackTime() {
  return int64_t(GameTools::GetTotalSeconds());
}

// None unless it is a list of that many.
std::vector<std::string> TextsOf(const Value& list, size_t count) {
  std::vector<std::string> texts;
  try {
    for (const Value& value : list.AsList()) texts.push_back(value.ToText());
  } catch (const Error&) {  // no list
  }
  return texts.size() == count ? texts : std::vector<std::string>();
}

std::string RoleEvent(const std::vector<std::string>& values, const char* timeKey, const std::string& type,
                      const std::string& lifeSpan) {
  return JsonOf({{"deviceID", GlobalData::DeviceUID()},
                 {"account", values[0]},
                 {"serverId", values[1]},
                 {"serverName", values[2]},
                 {"roleName", values[3]},
                 {"RGUID", GameTools::LongParse(values[4])},
                 {"career", GameTools::IntParse(values[5])},
                 {"sex", GameTools::IntParse(values[6])},
                 {"level", GameTools::IntParse(values[7])},
                 {"scene", GameTools::IntParse(values[8])},
                 {timeKey, TrackTime()},
                 {"dataType", type},
                 {"lifeSpan", lifeSpan}});
}

std::string NewGuid() {
  std::random_device random;
  std::string guid = "xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx";
  for (char& digit : guid)
    if (digit == 'x') digit = "0123456789abcdef"[random() % 16];
  return guid;
}

std::string CollectAddress(const char* path) {
  return ConfigUrlData::Address(GlobalData::LoginServerPath, "loginserver") + path;
}

}  // namespace

void AppTrackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void AppTrackManager::RegisterAllEvent() {
  PATCHABLE(this);
  ClientEventManager& events = *ClientEventManager::Instance;
  events.AddEventListener("AppTrack_DeviceActive", {this, &AppTrackManager::OnAppTrackDeviceActive});
  events.AddEventListener("AppTrack_LoginGame", {this, &AppTrackManager::AppLoginCollectData});
  events.AddEventListener("AppTrack_CollectPing", {this, &AppTrackManager::AppCollectPingData});
  events.AddEventListener("AppTrack_LevelUp", {this, &AppTrackManager::OnAppTrackLevelUp});
  Start(GetGlobalIP());
}

void AppTrackManager::AppTraceStart() {
  PATCHABLE(this);
}

void AppTrackManager::OnAppTrackDeviceActive(const Value& o) {
  PATCHABLE(this, o);
  SendAppTrackInfo(JsonOf({{"deviceID", GlobalData::DeviceUID()},
                           {"deviceType", GlobalData::sDevicePlatform()},
                           {"deviceModel", GlobalData::DeviceModel()},
                           {"operators", PluginsManager::Instance->CollectMobileOperator()},
                           {"network", PluginsManager::Instance->CollectMobileNetworkType()},
                           {"resolution", Resolution()},
                           {"system", GlobalData::DeviceOperatingSystem()},
                           {"activaTime", TrackTime()},
                           {"dataType", AppTrackDefine::AppTrackDataType_DeviceActive}}));
}

void AppTrackManager::OnAppTrackRegister(const Value& o) {
  PATCHABLE(this, o);
  std::vector<std::string> values = TextsOf(o, 2);
  if (values.empty()) return;
  SendAppTrackInfo(JsonOf({{"deviceID", GlobalData::DeviceUID()},
                           {"account", values[0]},
                           {"mail", values[1]},
                           {"registerTime", TrackTime()},
                           {"dataType", AppTrackDefine::AppTrackDataType_Register}}));
}

void AppTrackManager::OnAppTrackLogin(const Value& o) {
  PATCHABLE(this, o);
  std::vector<std::string> values = TextsOf(o, kRoleEventValues);
  if (values.empty()) return;
  mGUID = NewGuid();
  SendAppTrackInfo(RoleEvent(values, "loginTime", AppTrackDefine::AppTrackDataType_Login, mGUID));
}

void AppTrackManager::OnAppTrackLogout(const Value& o) {
  PATCHABLE(this, o);
  std::vector<std::string> values = TextsOf(o, kRoleEventValues);
  if (!values.empty())
    SendAppTrackInfo(RoleEvent(values, "logoutTime", AppTrackDefine::AppTrackDataType_Logout, mGUID));
}

void AppTrackManager::OnAppTrackLevelUp(const Value& o) {
  PATCHABLE(this, o);
  ChannelMgr::Instance->LogEvent(fmt::format("lv{}", o.AsInt()), {}, 1);
}

void AppTrackManager::OnAppTrackCharge(const Value& o) {
  PATCHABLE(this, o);
}

void AppTrackManager::SendAppTrackInfo(const std::string& json) {
  PATCHABLE(this, json);
  Start(Post(ConfigUrlData::Address(GlobalData::AppTrackPath, "AppTrackPath") + HttpRequest::Escape(json)));
}

Routine AppTrackManager::Post(std::string url) {
  PATCHABLE_ROUTINE(this, url);
  co_await SendReport(url, "collectdata", {});
}

void AppTrackManager::AppCollectPingData(const Value& o) {
  PATCHABLE(this, o);
  if (GlobalData::CollectPingDuring <= 0) return;
  TimerManager::Instance->AddRepeatTimer(kPingTimer, float(GlobalData::CollectPingDuring), -1,
                                         {this, [this](const ValueList&) { CollectPingDataTimer({}); }});
}

void AppTrackManager::CollectPingDataTimer(const Value& o) {
  PATCHABLE(this, o);
  Start(CollectPost());
}

Routine AppTrackManager::CollectPost() {
  PATCHABLE_ROUTINE(this);
  const RoleObject* role = UnitObjectManager::Role();
  if (!role) co_return;
  if (pingCount++ > GlobalData::CollectPingCount) co_return TimerManager::Instance->RemoveTimer(kPingTimer);

  HttpRequest::Form form;
  std::string vertify;
  auto add = [&](const char* key, const std::string& value, const char* whenEmpty = "") {
    form[key] = Or(value, whenEmpty);
    vertify += value;
  };
  add("deviceid", GlobalData::DeviceUID(), "deviceidNULL");
  add("devicetype", GlobalData::sDevicePlatform(), "deviceTypeNULL");
  add("devicemodel", GlobalData::DeviceModel(), "deviceModelNULL");
  add("operators", PluginsManager::Instance->CollectMobileOperator(), "operatorsNULL");
  add("network", PluginsManager::Instance->CollectMobileNetworkType(), "networkNULL");
  add("resolution", Resolution());
  add("system", GlobalData::DeviceOperatingSystem(), "systemNULL");
  form["roleid"] = std::to_string(role->RGuid);
  vertify += std::to_string(int32_t(role->RGuid));  // the service signs its low half only
  add("rolename", role->Name(), "rolenameNULL");
  form["sceneid"] = std::to_string(GameSceneManager::Instance->SceneId);
  add("ping", std::to_string(GameTools::GetPingTimeMS()));
  add("ip", ipAddress, "ipNULL");
  co_await SendReport(ConfigUrlData::Address(GlobalData::CollectPingUrl, "CollectPingUrl"), vertify, form);
}

void AppTrackManager::AppStartCollectData() {
  PATCHABLE(this);
  Start(SendCollectStartData());
}

Routine AppTrackManager::SendCollectStartData() {
  PATCHABLE_ROUTINE(this);
  HttpRequest::Form form{
      {"deviceID", Or(GlobalData::DeviceUID(), "deviceIDNULL")},
      {"deviceType", Or(GlobalData::sDevicePlatform(), "deviceTypeNULL")},
      {"deviceModel", Or(GlobalData::DeviceModel(), "deviceModelNULL")},
      {"cpuType", Or(GlobalData::DeviceProcessorType(), "cpuTypeNULL")},
      {"cpuCore", std::to_string(GlobalData::DeviceProcessorCount())},
      {"cpuFrequency", std::to_string(SystemFacts::Current().megahertz)},
      {"memory", Value(GlobalData::DeviceMemory()).ToText()},
      {"resolution", Resolution()},
      {"system", Or(GlobalData::DeviceOperatingSystem(), "systemNULL")},
      {"operators", Or(PluginsManager::Instance->CollectMobileOperator(), "operatorsNULL")},
      {"network", Or(PluginsManager::Instance->CollectMobileNetworkType(), "networkNULL")}};
  std::string url = CollectAddress("/collect/start");
  LogManager::Log("collect:", url);
  co_await SendReport(url, GlobalData::DeviceUID(), form);
}

void AppTrackManager::AppLoginCollectData(const Value& o) {
  PATCHABLE(this, o);
  Start(SendCollectEntryData());
}

Routine AppTrackManager::SendCollectEntryData() {
  PATCHABLE_ROUTINE(this);
  HttpRequest::Form form{{"deviceID", GlobalData::DeviceUID()}};
  co_await SendReport(CollectAddress("/collect/entry"), GlobalData::DeviceUID(), form);
}

void AppTrackManager::AppDataReport(const std::string& event_id, const ValueMap& property) {
  PATCHABLE(this, event_id, property);
  Start(SendCollectStartData(event_id, property));
}

Routine AppTrackManager::SendCollectStartData(Nullable<std::string> event_id, ValueMap property) {
  PATCHABLE_ROUTINE(this, event_id, property);
  HttpRequest::Form form{{"deviceID", Or(GlobalData::DeviceUID(), "deviceIDNULL")}};
  if (!event_id.empty()) {
    form["event_id"] = event_id;
    for (const auto& [key, value] : property) form.insert({key.ToText(), value.ToText()});
  }
  std::string url = ConfigUrlData::Address(GlobalData::DataReportPath, "datareport") + "/report/start";
  LogManager::Log("report:", url);
  co_await SendReport(url, GlobalData::DeviceUID(), form);
}

// The service that answers with the caller's address is a setting of the app's package.
Routine AppTrackManager::GetGlobalIP() {
  PATCHABLE_ROUTINE(this);
  Own<HttpRequest> request =
      HttpRequest::Get(CPluginConfig::getInstance().GetConfigString("IpEchoUrl", "").value_or(""));
  co_await request->Answer();
  ipAddress = request->Body();
}

std::string AppTrackManager::GetIpAddress() {
  PATCHABLE(this);
  constexpr size_t kLongest = 50;  // a longer reply is some page
  return ipAddress.empty() || ipAddress.size() > kLongest ? "unknown" : ipAddress;
}

std::string AppTrackManager::GetGateWay() {
  PATCHABLE(this);
  return PluginsManager::Instance ? PluginsManager::Instance->GetGateWay() : "";
}

std::string AppTrackManager::GetDNS() {
  PATCHABLE(this);
  return PluginsManager::Instance ? PluginsManager::Instance->GetDNS() : "";
}

}  // namespace game
