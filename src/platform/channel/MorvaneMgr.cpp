/*
 * Carries the channel's calls to MorvaneAndroidInterface, except for purchases, and adds what the
 * SDK doesn't do: choosing the provider, building the role's JSON, comparing versions and sending
 * gift keys. The platform is read from the configuration on first use and kept in static members
 * that the purchase code also reads. InitWithGameObject should come early, because it also loads
 * the stored orders that QuorelSetAny later sends again.
 */
#include "platform/channel/MorvaneMgr.h"

#include "app/log/LogManager.h"
#include "platform/JsonReply.h"
#include "platform/channel/CPluginConfig.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/MorvaneAndroidInterface.h"
#include "render/quality/QualityManager.h"
#include "session/commands/GameCommand.h"
#include "update/DottedVersion.h"
#include "update/web/ForceUpdateInfo.h"

namespace game {

void MorvaneMgr::InitWithGameObject(const std::string& name) {
  PATCHABLE(this, name);
  MorvaneAndroidInterface::initGameObject(name);
  // Sending orders again does nothing until the list has been read, so it is loaded at the start.
  CheckLocalOrderExist();
}

void MorvaneMgr::Init(bool debug, int language) {
  PATCHABLE(this, debug, language);
}

void MorvaneMgr::SetDebugMode(bool debug) {
  PATCHABLE(this, debug);
  MorvaneAndroidInterface::setDebugMode(debug);
}

void MorvaneMgr::InitShopInfo() {
  PATCHABLE(this);
}

void MorvaneMgr::Login(int loginType, const std::string& isNewLogin) {
  PATCHABLE(this, loginType, isNewLogin);
  constexpr int kGoogle = 1, kFacebook = 2, kHuawei = 4;
  // The SDK knows providers by name, not by number: 2 gives "facebook", while 3 matches nothing
  // and gives an empty name, with which login is still called.
  const char* provider = loginType == kHuawei     ? "huawei"
                         : loginType == kFacebook ? "facebook"
                         : loginType == kGoogle   ? "google"
                                                  : "";
  MorvaneAndroidInterface::login(provider, isNewLogin);
}

void MorvaneMgr::SetRoleInfo(int level, const std::string& roleId, const std::string& roleName,
                             const std::string& serverId, const std::string& serverName,
                             const std::string& serverType, int vipLevel) {
  PATCHABLE(this, level, roleId, roleName, serverId, serverName, serverType, vipLevel);
  // The numbers are turned into text first, so that each value in the object is a string.
  UpdateUserInfo(JsonOf({{USER_INFO_SERVER_ID, serverId},
                         {USER_INFO_ID, roleId},
                         {USER_INFO_SERVER_NAME, serverName},
                         {USER_INFO_NAME, roleName},
                         {USER_INFO_LEVEL, std::to_string(level)},
                         {USER_INFO_VIP_LEVEL, std::to_string(vipLevel)}}));
  // The update has to come first, so that the flush works on the new values.
  FlushUserInfo();
}

bool MorvaneMgr::UpdateUserInfo(const std::string& strJson) {
  PATCHABLE(this, strJson);
  return MorvaneAndroidInterface::updateUserInfo(strJson);
}

void MorvaneMgr::FlushUserInfo() {
  PATCHABLE(this);
  MorvaneAndroidInterface::freshUserInfo();
}

void MorvaneMgr::SwitchUser() {
  PATCHABLE(this);
  LogManager::Log("SwitchUser");
  MorvaneAndroidInterface::logout();
}

void MorvaneMgr::trackEvent(const std::string& eventName, const std::string& param) {
  PATCHABLE(this, eventName, param);
  MorvaneAndroidInterface::trackEvent(eventName, param);
}

void MorvaneMgr::Share(const std::string& content, const std::string& imgPath, const std::string& link,
                       const std::vector<std::string>& shareType) {
  PATCHABLE(this, content, imgPath, link, shareType);
  MorvaneAndroidInterface::ShowShare(imgPath);
}

void MorvaneMgr::OpenUrl(const std::string& url) {
  PATCHABLE(this, url);
  MorvaneAndroidInterface::OpenUrl(url);
}

void MorvaneMgr::QuorelSetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
  MorvaneAndroidInterface::QuorelSetAny(funName, param);
  // A call here also serves as an occasion to repeat unconfirmed orders. It has no effect before
  // the list is read or while no role is present.
  SendOrdersAgain();
}

Nullable<std::string> MorvaneMgr::QuorelGetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
  return MorvaneAndroidInterface::QuorelGetAny(funName, param);
}

void MorvaneMgr::CheckForceUpgrade(const CheckUpdateDelegate& callback) {
  PATCHABLE(this, callback);
  // The records are keyed by the platform's number as text, so a platform numbered 7 is looked up
  // as "7".
  const ForceUpdateInfo* record =
      QualityManager::Instance->GetForceUpdateInfo(std::to_string(int(ChannelMgr::Instance->GetPlatform())));
  // Without a record, or with its update switched off, the answer is no, and the versions aren't
  // looked at.
  if (!record || !record->mUpdate) return callback(false);
  // Either version may fail to parse. The tests before the comparison then stop it from reading an
  // empty value and make the answer false, so a malformed version doesn't force an upgrade.
  auto required = DottedVersion(record->mVersion), running = DottedVersion(GlobalData::AppVersion());
  callback(required && running && *required > *running);
}

CPlatform MorvaneMgr::GetPlatform() {
  PATCHABLE(this);
  // None marks a value not yet read. If the configuration itself yields None, the next call reads
  // it again.
  if (m_CurrentPlatform == CPlatform::None) {
    m_CurrentPlatform = CPlatform(CPluginConfig::getInstance().GetConfigInt("MorvanePlatform", 0));
    // Settled together with the platform, so GetPlatform has to run before Purchase tests this
    // flag; until then it is false.
    isWebPurchase = m_CurrentPlatform == CPlatform::Vietnam || m_CurrentPlatform == CPlatform::Morvane_Self;
  }
  return m_CurrentPlatform;
}

void MorvaneMgr::SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId,
                                 const std::string& cdKey, const std::string& token) {
  PATCHABLE(this, roleId, serverId, cdKey, token);
  constexpr int kRedeemKeyMessage = 474;
  LogManager::Log("MorvaneMgr.SdkGetCDKeyInfo");
  // The message carries just the key; the role, server and token stay out of it.
  GameCommand::SendCustom(kRedeemKeyMessage, 0, cdKey);
}

}  // namespace game
