/*
 * Gives each request to a channel a default body, so that a concrete channel overrides just what
 * its SDK offers. The defaults do no work: the void ones return without calling anyone back, and
 * the others return a fixed value or, in QuorelGetAny, the caller's own param. ChannelMgr calls
 * its channel through this interface, so a request that the channel doesn't override ends here
 * with no error to show for it.
 */
#include "platform/channel/IChannel.h"

namespace game {

void IChannel::InitWithGameObject(const std::string& name) {
  PATCHABLE(this, name);
}

// Doesn't go on to SetDebugMode or SetLanguage, so a channel that overrides those two also has to
// override this if the values are to reach them at the start.
void IChannel::Init(bool debug, int language) {
  PATCHABLE(this, debug, language);
}

void IChannel::SetDebugMode(bool debug) {
  PATCHABLE(this, debug);
}

void IChannel::SetLanguage(int language) {
  PATCHABLE(this, language);
}

void IChannel::InitShopInfo() {
  PATCHABLE(this);
}

void IChannel::Login(int loginType, const std::string& isNewLogin) {
  PATCHABLE(this, loginType, isNewLogin);
}

void IChannel::SetRoleInfo(int level, const std::string& roleId, const std::string& roleName,
                           const std::string& serverId, const std::string& serverName,
                           const std::string& serverType, int vipLevel) {
  PATCHABLE(this, level, roleId, roleName, serverId, serverName, serverType, vipLevel);
}

void IChannel::SetUserInfo(int userType, const std::string& roleId, const std::string& serverId) {
  PATCHABLE(this, userType, roleId, serverId);
}

bool IChannel::UpdateUserInfo(const std::string& strJson) {
  PATCHABLE(this, strJson);
  return false;
}

void IChannel::FlushUserInfo() {
  PATCHABLE(this);
}

// Asks for no logout. With this default, the timer in ChannelMgr::Login is what brings the login
// on.
void IChannel::SwitchUser() {
  PATCHABLE(this);
}

void IChannel::SetGameArea(const std::string& area) {
  PATCHABLE(this, area);
}

void IChannel::ShowFloat(bool bShow, int pos) {
  PATCHABLE(this, bShow, pos);
}

void IChannel::trackEvent(const std::string& eventName, const std::string& param) {
  PATCHABLE(this, eventName, param);
}

void IChannel::ShowUserCenter() {
  PATCHABLE(this);
}

// A channel that keeps this default reads as logged out even after its login has succeeded.
bool IChannel::GetLoginState() {
  PATCHABLE(this);
  return false;
}

void IChannel::RequestProducts(const std::string& sdkOpenId, const std::string& serverId,
                               const std::string& roleId) {
  PATCHABLE(this, sdkOpenId, serverId, roleId);
}

void IChannel::Purchase(const std::string& productId, double amounts, const std::string& price, int gameCoins,
                        int currency, const std::string& productName, const std::string& productDesc) {
  PATCHABLE(this, productId, amounts, price, gameCoins, currency, productName, productDesc);
}

void IChannel::Share(const std::string& content, const std::string& imgPath, const std::string& link,
                     const std::vector<std::string>& shareType) {
  PATCHABLE(this, content, imgPath, link, shareType);
}

void IChannel::LogEvent(const std::string& eventName, const Nullable<ValueMap>& param, int trackType) {
  PATCHABLE(this, eventName, param, trackType);
}

void IChannel::SafeLandingSDKJudge() {
  PATCHABLE(this);
}

void IChannel::OpenUrl(const std::string& url) {
  PATCHABLE(this, url);
}

void IChannel::QXSetAny() {
  PATCHABLE(this);
}

void IChannel::QuorelSetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
}

Nullable<std::string> IChannel::QuorelGetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
  return param;
}

// The callback is neither called nor kept, so a caller that goes on from it would wait for good.
// CheckGorvatchUpgrade below behaves the same way.
void IChannel::CheckForceUpgrade(const CheckUpdateDelegate& callback) {
  PATCHABLE(this, callback);
}

CPlatform IChannel::GetPlatform() {
  PATCHABLE(this);
  // None has the number 0, so a channel that doesn't override this is 0 wherever the platform's
  // number is used.
  return CPlatform::None;
}

int IChannel::GetExtraVersion() {
  PATCHABLE(this);
  return 0;
}

void IChannel::OnSDKLogout() {
  PATCHABLE(this);
}

void IChannel::OnSDKExitGame() {
  PATCHABLE(this);
}

// ChannelMgr passes the text on after checking that it is JSON with a "token" member, so an
// override can count on that much when it parses the text.
void IChannel::OnSwitchAccount(const std::string& strResult) {
  PATCHABLE(this, strResult);
}

std::string IChannel::GetDeviceId() {
  PATCHABLE(this);
  return "";
}

void IChannel::GetBulletins(const std::string& openId, const std::string& language, const std::string& region,
                            int scene) {
  PATCHABLE(this, openId, language, region, scene);
}

void IChannel::GetServersAndRolesList(const std::string& openId, const std::string& accessToken,
                                      const std::string& gameVersion) {
  PATCHABLE(this, openId, accessToken, gameVersion);
}

void IChannel::CheckGorvatchUpgrade(const CheckUpdateDelegate& callback) {
  PATCHABLE(this, callback);
}

// Goes with the empty recording methods that follow. A channel that overrides those has to
// override this too, or callers that ask first will pass them by.
bool IChannel::IsReplaySupport() {
  PATCHABLE(this);
  return false;
}

void IChannel::PrepareScreenRecord() {
  PATCHABLE(this);
}

void IChannel::StopScreenRecord() {
  PATCHABLE(this);
}

void IChannel::ProcessHighlightVideos(const std::string& processId, int fragmentModifyCount,
                                      int albumFragmentCollectCount, const std::string& gameInfoJson) {
  PATCHABLE(this, processId, fragmentModifyCount, albumFragmentCollectCount, gameInfoJson);
}

// Phrased as a question but returns nothing, so an override has to deliver its answer by another
// route.
void IChannel::IsExistHighlightVideo(const std::string& gameInfoJson) {
  PATCHABLE(this, gameInfoJson);
}

void IChannel::TriggerHighlightSpot(int level) {
  PATCHABLE(this, level);
}

void IChannel::ShareHighlightVideo(const std::string& localVideoPath, const std::string& aId,
                                   const std::string& shareId, const std::string& hashTag, int serverId,
                                   const std::string& roleId) {
  PATCHABLE(this, localVideoPath, aId, shareId, hashTag, serverId, roleId);
}

void IChannel::DeleteLocalSignDataForOrderNo(const std::string& orderId) {
  PATCHABLE(this, orderId);
}

// Works as a set with DeleteLocalSignDataForOrderNo and AutoReplyOrder. TakePayment counts on an
// override here to keep an order whose role isn't in the world.
void IChannel::SaveLocalOrder(const std::string& channel, const std::string& orderId,
                              const std::string& productId, const std::string& token, int tag) {
  PATCHABLE(this, channel, orderId, productId, token, tag);
}

// Called about every 30 seconds by ChannelMgr::OnFrame, so an override has to cope with having no
// orders and with orders that it has sent before.
void IChannel::AutoReplyOrder() {
  PATCHABLE(this);
}

void IChannel::SdkGetLocation() {
  PATCHABLE(this);
}

void IChannel::SdkReportPoiData(const std::string& dataSet, const std::string& primaryKey,
                                const std::string& property) {
  PATCHABLE(this, dataSet, primaryKey, property);
}

// The greatest distance comes before the least. Both are doubles, so swapped arguments would
// compile without complaint.
void IChannel::SdkGetNearPoiData(const std::string& dataSet, double maxDistance, double minDistance,
                                 int num) {
  PATCHABLE(this, dataSet, maxDistance, minDistance, num);
}

void IChannel::SdkDeltePoiData(const std::string& dataSet, const std::vector<std::string>& primaryKeys) {
  PATCHABLE(this, dataSet, primaryKeys);
}

// ChannelMgr fills in the role, server and token itself, with the two ids as decimal text, so an
// override doesn't see what its caller gave for role and server.
void IChannel::SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId,
                               const std::string& cdKey, const std::string& accessToken) {
  PATCHABLE(this, roleId, serverId, cdKey, accessToken);
}

void IChannel::LogSceneStart(const std::string& sceneName) {
  PATCHABLE(this, sceneName);
}

void IChannel::LogSceneLoaded() {
  PATCHABLE(this);
}

void IChannel::LogSceneEnd() {
  PATCHABLE(this);
}

bool IChannel::LoginNeedProtection() {
  PATCHABLE(this);
  return false;
}

bool IChannel::SdkCheckHasAgreePrivacy() {
  PATCHABLE(this);
  // True, so a channel without a privacy notice of its own doesn't count as refused.
  return true;
}

void IChannel::SDKShowPrivacy() {
  PATCHABLE(this);
}

bool IChannel::IsBSDK() {
  PATCHABLE(this);
  return false;
}

}  // namespace game
