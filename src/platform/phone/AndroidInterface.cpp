#include "platform/phone/AndroidInterface.h"

namespace game {

void AndroidInterface::Init(const std::string& name) {
  PATCHABLE(name);
  aj.Call("init", name);
}

std::string AndroidInterface::CollectMobileNetworkType() {
  PATCHABLE();
  return aj.Ask<std::string>("collectMobileNetworkType");
}

std::string AndroidInterface::CollectMobileOperator() {
  PATCHABLE();
  return aj.Ask<std::string>("collectMobileOperator");
}

std::string AndroidInterface::GetDeviceLanguage() {
  PATCHABLE();
  return aj.Ask<std::string>("getDeviceLanguage");
}

std::string AndroidInterface::GetDeviceCurrency() {
  PATCHABLE();
  return aj.Ask<std::string>("getDeviceCurrency");
}

std::string AndroidInterface::GetDeviceCurrencySymbol() {
  PATCHABLE();
  return aj.Ask<std::string>("getDeviceCurrencySymbol");
}

std::string AndroidInterface::GetCpuName() {
  PATCHABLE();
  return aj.Ask<std::string>("getCpuName");
}

float AndroidInterface::GetAvailableMemorySize() {
  PATCHABLE();
  return aj.Ask<float>("getAvailableMemorySize");
}

int64_t AndroidInterface::GetLeftMemory() {
  PATCHABLE();
  return aj.Ask<int64_t>("getAvailMemory");
}

int64_t AndroidInterface::GetUsedMemory() {
  PATCHABLE();
  return aj.Ask<int64_t>("getCurrentProcessMemory");
}

bool AndroidInterface::GetisNotch() {
  PATCHABLE();
  return aj.Ask<bool>("isNotch");
}

int AndroidInterface::GetNotchSize() {
  PATCHABLE();
  return aj.Ask<int>("getNotchSize");
}

bool AndroidInterface::GetGoogleServiceFlag() {
  PATCHABLE();
  return aj.Ask<bool>("GetGoogleServiceFlag");
}

bool AndroidInterface::GetIsSimulator() {
  PATCHABLE();
  return aj.Ask<bool>("IsSimulator");
}

std::string AndroidInterface::GetIp() {
  PATCHABLE();
  return aj.Ask<std::string>("getIPAddress");
}

std::string AndroidInterface::GetGateWay() {
  PATCHABLE();
  return aj.Ask<std::string>("getPsdnIp");
}

std::string AndroidInterface::GetDNS() {
  PATCHABLE();
  return aj.Ask<std::string>("getLocalDNS");
}

std::string AndroidInterface::GetResourceServerIp() {
  PATCHABLE();
  return aj.Ask<std::string>("getResourceServerIp");
}

std::string AndroidInterface::GetResourceBakServerIp() {
  PATCHABLE();
  return aj.Ask<std::string>("getResourceBakServerIp");
}

std::string AndroidInterface::GetServerRes() {
  PATCHABLE();
  return aj.Ask<std::string>("getServerRes");
}

std::string AndroidInterface::GetChannelName() {
  PATCHABLE();
  return aj.Ask<std::string>("getChannelName");
}

std::string AndroidInterface::GetChannelId() {
  PATCHABLE();
  return aj.Ask<std::string>("getChannelId");
}

void AndroidInterface::GetHeightOfKeyboard() {
  PATCHABLE();
  aj.Call("getHeightOfKeyboard");
}

void AndroidInterface::RemoveKeyboardListener() {
  PATCHABLE();
  aj.Call("removeKeyboardListener");
}

void AndroidInterface::PlayCGVideo(const std::string& videoPath) {
  PATCHABLE(videoPath);
  aj.Call("playCGVideo", videoPath);
}

void AndroidInterface::CopyTextToClipboard(const std::string& input) {
  PATCHABLE(input);
  aj.Call("CopyTextToClipboard", input);
}

void AndroidInterface::SetImageWithUserInfo(const std::string& account, const std::string& password,
                                            const std::string& desc) {
  PATCHABLE(account, password, desc);
  aj.Call("setImageWithUserInfo", account, password, desc);
}

void AndroidInterface::ClearAllNotifications() {
  PATCHABLE();
  aj.Call("clearAllNotifications");
}

void AndroidInterface::RemoveLocalNotification(int64_t notificationId) {
  PATCHABLE(notificationId);
  aj.Call("removeLocalNotification", notificationId);
}

void AndroidInterface::AddLocalNotification(int64_t broadcastTime, const std::string& content,
                                            int64_t notificationId, const std::string& title) {
  PATCHABLE(broadcastTime, content, notificationId, title);
  aj.Call("addLocalNotification", broadcastTime, content, notificationId, title);
}

bool AndroidInterface::GetPermissionGranted(int permissionIndex) {
  PATCHABLE(permissionIndex);
  return aj.Ask<bool>("getPermissionGranted", permissionIndex);
}

void AndroidInterface::RequestPermission(int permissionIndex, const std::string& desc) {
  PATCHABLE(permissionIndex, desc);
  aj.Call("requestPermission", permissionIndex, desc);
}

void AndroidInterface::CheckPermissionDenied(int permission, const std::string& desc, const std::string& yes,
                                             const std::string& no) {
  PATCHABLE(permission, desc, yes, no);
  aj.Call("checkPermissionDenied", permission, desc, yes, no);
}

std::string AndroidInterface::getAPPVersionName() {
  PATCHABLE();
  return "";
}

bool AndroidInterface::GetActionState() {
  PATCHABLE();
  return false;
}

void AndroidInterface::OnGameExit(const std::string& roleInfo) {
  PATCHABLE(roleInfo);
}

void AndroidInterface::OnCreateRole(const std::string& roleInfo) {
  PATCHABLE(roleInfo);
}

void AndroidInterface::OnRoleLevelUp(const std::string& roleInfo) {
  PATCHABLE(roleInfo);
}

void AndroidInterface::OnEnterGame(const std::string& roleInfo) {
  PATCHABLE(roleInfo);
}

void AndroidInterface::OnRoleLogout(const std::string& roleInfo) {
  PATCHABLE(roleInfo);
}

}  // namespace game
