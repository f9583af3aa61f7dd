#include "platform/phone/PluginsManager.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "audio/WwiseAudioManager.h"
#include "engine/core/text/Text.h"
#include "engine/device/Application.h"
#include "engine/device/Phone.h"
#include "platform/JsonReply.h"
#include "platform/phone/AndroidInterface.h"

namespace game {

namespace {

constexpr int kAssumedMegabytes = 1024;  // where nobody can be asked

std::vector<std::string> Roots(const std::string& joined) {
  std::vector<std::string_view> roots = Split(joined, '|');
  return {roots.begin(), roots.end()};
}

}  // namespace

void PluginsManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void PluginsManager::Init(const std::string& name) {
  PATCHABLE(this, name);
  if (GlobalData::isAndroid()) AndroidInterface::Init(name);
}

bool PluginsManager::GetPermissionGranted(PERMISSIONS permission) {
  PATCHABLE(this, permission);
  return AndroidInterface::GetPermissionGranted(int(permission));
}

void PluginsManager::RequestPermission(PERMISSIONS permission, const std::string& desc,
                                       const OnRequestPermissionCallback& cb) {
  PATCHABLE(this, permission, desc, cb);
  mOnRequestPermissionCallback = cb;
  AndroidInterface::RequestPermission(int(permission), desc);
}

void PluginsManager::CheckPermissionDenied(PERMISSIONS permission, const std::string& desc,
                                           const std::string& yes, const std::string& no) {
  PATCHABLE(this, permission, desc, yes, no);
  AndroidInterface::CheckPermissionDenied(int(permission), desc, yes, no);
}

std::string PluginsManager::CollectMobileNetworkType() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::CollectMobileNetworkType() : "";
}

std::string PluginsManager::CollectMobileOperator() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::CollectMobileOperator() : "";
}

std::string PluginsManager::GetDeviceType() {
  PATCHABLE(this);
  return "0";
}

std::string PluginsManager::GetBuildVersion() {
  PATCHABLE(this);
  return "0";
}

std::string PluginsManager::GetDeviceCurrency() {
  PATCHABLE(this);
  return AndroidInterface::GetDeviceCurrency();
}

std::string PluginsManager::GetDeviceCurrencySymbol() {
  PATCHABLE(this);
  return AndroidInterface::GetDeviceCurrencySymbol();
}

std::string PluginsManager::GetCpuName() {
  PATCHABLE(this);
  return AndroidInterface::GetCpuName();
}

std::string PluginsManager::GetDeviceLanguage() {
  PATCHABLE(this);
  std::string code = GlobalData::isAndroid()  ? AndroidInterface::GetDeviceLanguage()
                     : GlobalData::isiPhone() ? ""
                                              : "en";
  return code == "in" ? "id" : code == "th" ? "tl" : code == "vi" ? "vl" : code;
}

float PluginsManager::GetAvailableMemorySize() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::GetAvailableMemorySize() : kAssumedMegabytes;
}

int64_t PluginsManager::GetLeftMemory() {
  PATCHABLE(this);
  if (GlobalData::isAndroid()) return AndroidInterface::GetLeftMemory();
  return GlobalData::isiPhone() ? 0 : 2 * kAssumedMegabytes;
}

int64_t PluginsManager::GetUsedMemory() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::GetUsedMemory() : kAssumedMegabytes;
}

bool PluginsManager::GetisNotch() {
  PATCHABLE(this);
  return GlobalData::isAndroid() && AndroidInterface::GetisNotch();
}

int PluginsManager::GetNotchSize() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::GetNotchSize() : 0;
}

bool PluginsManager::GetIsSimulator() {
  PATCHABLE(this);
  return AndroidInterface::GetIsSimulator();
}

bool PluginsManager::GetGoogleServiceFlag() {
  PATCHABLE(this);
  return AndroidInterface::GetGoogleServiceFlag();
}

std::string PluginsManager::GetDeviceUDIDInKeychain() {
  PATCHABLE(this);
  return SystemFacts::Current().UniqueId();
}

std::string PluginsManager::GetAppVersion() {
  PATCHABLE(this);
  return GlobalData::isAndroid() ? AndroidInterface::getAPPVersionName() : Application::Version();
}

std::string PluginsManager::GetChannelName() {
  PATCHABLE(this);
  if (GlobalData::isAndroid()) return AndroidInterface::GetChannelName();
  return GlobalData::isiPhone() ? "iOS" : GlobalData::isStandalone() ? "Windows" : "Editor";
}

bool PluginsManager::IsWifiConnect() {
  PATCHABLE(this);
  return !GlobalData::isMobile() || SystemFacts::Current().network == NetworkKind::LocalArea;
}

bool PluginsManager::Is4GConnect() {
  PATCHABLE(this);
  return GlobalData::isMobile() && SystemFacts::Current().network == NetworkKind::Carrier;
}

bool PluginsManager::IsUnConnect() {
  PATCHABLE(this);
  return SystemFacts::Current().network == NetworkKind::None;
}

std::string PluginsManager::GetIp() {
  PATCHABLE(this);
  return AndroidInterface::GetIp();
}

std::string PluginsManager::GetGateWay() {
  PATCHABLE(this);
  return AndroidInterface::GetGateWay();
}

std::string PluginsManager::GetDNS() {
  PATCHABLE(this);
  return AndroidInterface::GetDNS();
}

Nullable<std::string> PluginsManager::GetIPv6(const std::string& mHost, const std::string& mPort) {
  PATCHABLE(this, mHost, mPort);
  return mHost;
}

std::vector<std::string> PluginsManager::GetResourceServerMain() {
  PATCHABLE(this);
  return Roots(GlobalData::isAndroid() ? AndroidInterface::GetResourceServerIp() : DevelopmentRoot);
}

std::vector<std::string> PluginsManager::GetResServer() {
  PATCHABLE(this);
  return Roots(GlobalData::isAndroid() ? AndroidInterface::GetServerRes() : DevelopmentRoot);
}

void PluginsManager::SetBangs(int bangs) {
  PATCHABLE(this, bangs);
  mIsBangs = bangs > 0;
  if (mIsBangs) PlayerPrefsManager::Instance->SetUserBangs(true);
}

bool PluginsManager::IsBangs() {
  PATCHABLE(this);
  return mIsBangs;
}

void PluginsManager::SetSuitIpad(bool suit) {
  PATCHABLE(this, suit);
  mSuitIpad = suit;
}

bool PluginsManager::IsSuitIpad() {
  PATCHABLE(this);
  return mSuitIpad;
}

void PluginsManager::SetSuitIphoneX(bool suit) {
  PATCHABLE(this, suit);
  mSuitIphoneX = suit;
}

bool PluginsManager::IsSuitIphoneX() {
  PATCHABLE(this);
  return mSuitIphoneX;
}

void PluginsManager::SetSuitAndroidS(bool suit) {
  PATCHABLE(this, suit);
  mSuitAndroidS = suit;
}

bool PluginsManager::IsSuitAndroidS() {
  PATCHABLE(this);
  return mSuitAndroidS;
}

void PluginsManager::GetHeightOfKeyboard() {
  PATCHABLE(this);
  if (GlobalData::isAndroid()) AndroidInterface::GetHeightOfKeyboard();
}

void PluginsManager::RemoveKeyboardListener() {
  PATCHABLE(this);
  if (GlobalData::isAndroid()) AndroidInterface::RemoveKeyboardListener();
}

void PluginsManager::CopyTextToClipboard(const std::string& text) {
  PATCHABLE(this, text);
  if (GlobalData::isAndroid()) return AndroidInterface::CopyTextToClipboard(text);
  if (!GlobalData::isiPhone()) Phone::clipboard = text;
}

void PluginsManager::SetImageWithUserInfo(const std::string& account, const std::string& password,
                                          const std::string& desc) {
  PATCHABLE(this, account, password, desc);
  AndroidInterface::SetImageWithUserInfo(account, password, desc);
}

void PluginsManager::ClearAllNotifications() {
  PATCHABLE(this);
  AndroidInterface::ClearAllNotifications();
}

void PluginsManager::RemoveLocalNotification(int64_t notificationId) {
  PATCHABLE(this, notificationId);
  AndroidInterface::RemoveLocalNotification(notificationId);
}

void PluginsManager::AddLocalNotification(int64_t broadcastTime, const std::string& content,
                                          int64_t notificationId, const std::string& title) {
  PATCHABLE(this, broadcastTime, content, notificationId, title);
  LogManager::Log("AddLocalNotification:", broadcastTime, " - ", content, " - ", notificationId, " - ",
                  title);
  AndroidInterface::AddLocalNotification(broadcastTime, content, notificationId, title);
}

void PluginsManager::OnKeyboardHeightCallback(const std::string& json) {
  PATCHABLE(this, json);
  if (!mOnKeyboardHeightCallback) return;
  JsonReply report(json);
  if (!report) return LogManager::LogError("mOnKeyboardHeightCallback json is null");
  mOnKeyboardHeightCallback(GameTools::IntParse(report["keyboard"]), GameTools::IntParse(report["rootview"]));
}

void PluginsManager::OnPlayCGVideoCallback(const std::string& json) {
  PATCHABLE(this, json);
  mOnCGVideoPlayCompleteCallback(json);
  if (GlobalData::PlayStartCG && WwiseAudioManager::Instance)
    WwiseAudioManager::Instance->SetGlobalAudioLitener(true);
  GlobalData::PlayStartCG = false;
}

void PluginsManager::OnPermissionResultCallback(const std::string& result) {
  PATCHABLE(this, result);
  OnRequestPermissionCallback callback = mOnRequestPermissionCallback;
  callback(result == "1");
}

bool PluginsManager::AppOpenMarketUrl(int type, const std::string& json) {
  PATCHABLE(this, type, json);
  return false;
}

void PluginsManager::OpenGameCenter(const std::string& roleId, const std::string& serverId,
                                    const std::string& roleName) {
  PATCHABLE(this, roleId, serverId, roleName);
}

bool PluginsManager::GetPersonalCenter() {
  PATCHABLE(this);
  return true;
}

void PluginsManager::UpdateGameConfig(const std::string& roleId, const std::string& serverId,
                                      const std::string& roleName) {
  PATCHABLE(this, roleId, serverId, roleName);
}

void PluginsManager::OnGameExit(const std::string& roleInfo) {
  PATCHABLE(this, roleInfo);
}

void PluginsManager::OnCreateRole(const std::string& roleInfo) {
  PATCHABLE(this, roleInfo);
}

void PluginsManager::OnRoleLevelUp(const std::string& roleInfo) {
  PATCHABLE(this, roleInfo);
}

void PluginsManager::OnEnterGame(const std::string& roleInfo) {
  PATCHABLE(this, roleInfo);
}

void PluginsManager::OnRoleLogout(const std::string& roleInfo) {
  PATCHABLE(this, roleInfo);
}

bool PluginsManager::GetActionState() {
  PATCHABLE(this);
  return false;
}

}  // namespace game
