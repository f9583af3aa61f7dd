/*
 * Passes the game's requests on to one channel object, which OnCreated makes and which has to
 * exist before a request has an effect. A login goes in two steps: Login stores what was asked and
 * starts a timer, and LogInIfWaiting carries it out once the SDK reports its logout or the timer
 * runs out. ForgetLogin withdraws a login and marks later answers as late, which the login
 * callbacks look up through IsAnswerLate. OnFrame counts the time until stored orders are sent
 * again. Requests to the SDK don't wait for their outcome; it comes back through the callbacks.
 */
#include "platform/channel/ChannelMgr.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "platform/channel/MorvaneMgr.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

// Login adds the timer under this name, and LogInIfWaiting and ForgetLogin remove it by the same
// name, so the three have to go on sharing the constant.
static constexpr const char* kLoginTimer = "TimerID_ChannelMgr_Login";

void ChannelMgr::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  // This value and the class made on the next line describe the same channel and have to change
  // together, because GetDefPlatform answers from the field and doesn't ask the channel.
  mDefPlatform = DefPlatform::Morvane;
  _IChannel = Make<MorvaneMgr>();
}

void ChannelMgr::OnFrame() {
  PATCHABLE(this);
  constexpr float kResendSeconds = 30;
  mCheckReplyTime += float(Time::Delta());
  if (mCheckReplyTime < kResendSeconds) return;
  // Starts again from zero and drops what went over: 29.9 seconds plus a frame of 0.3 makes 30.2,
  // and the next wait is again a full 30. Resetting before the call also means that the orders
  // aren't sent again on the next frame.
  mCheckReplyTime = 0;
  AutoReplyOrder();
}

DefPlatform ChannelMgr::GetDefPlatform() {
  PATCHABLE(this);
  return mDefPlatform;
}

void ChannelMgr::Login(int loginType, const std::string& isNewLogin) {
  PATCHABLE(this, loginType, isNewLogin);
  constexpr float kLongestLogout = 2;  // seconds
  if (!_IChannel) return;
  // The request is stored before SwitchUser is called, because the SDK's logout leads through
  // OnThirdLogOut to LogInIfWaiting, which reads these fields. If they were set afterwards, a
  // quick logout would find no login waiting, or would use the values of the one before.
  mIsNewLogin = isNewLogin;
  mLoginType = loginType;
  mWaitLogin = true;
  // From here on answers count again, also after an earlier ForgetLogin or a finished binding.
  mIsLoginForgotten = false;
  // With another value, such as "1", no logout is asked for, and the login then follows when the
  // timer runs out after 2 seconds, unless OnThirdLogOut comes sooner.
  if (isNewLogin == "0") _IChannel->SwitchUser();
  // The callback ignores its argument list and reads the fields instead, so if Login is called
  // twice within the 2 seconds, the login is made with the second call's values.
  TimerManager::Instance->AddOnceTimer(kLoginTimer, kLongestLogout,
                                       {this, [this](const ValueList&) { LogInIfWaiting(); }},
                                       {loginType, isNewLogin});
}

// After the SDK's logout or the timer, whichever comes first.
void ChannelMgr::LogInIfWaiting() {
  PATCHABLE(this);
  // Reading and clearing the flag in one step makes the logout and the timer share a single login:
  // whichever comes second finds false and returns. Without a channel the flag is left as it was,
  // since the first test already ends the method.
  if (!_IChannel || !std::exchange(mWaitLogin, false)) return;
  // When the logout came first the timer is still running, and it could otherwise cut short the
  // wait of a later Login.
  TimerManager::Instance->RemoveTimer(kLoginTimer, true);
  _IChannel->Login(mLoginType, mIsNewLogin);
}

// Stops a login at each stage it may have reached: the flag and the timer hold back one that
// hasn't gone to the SDK yet, and mIsLoginForgotten turns away the answer to one that has.
void ChannelMgr::ForgetLogin() {
  PATCHABLE(this);
  mWaitLogin = false;
  mIsLoginForgotten = true;
  // Has to be zero for IsAnswerLate to be true; a binding left open here would let the forgotten
  // answer through.
  GlobalData::SaveBind = 0;
  TimerManager::Instance->RemoveTimer(kLoginTimer, true);
}

// A forgotten login is late just while no binding is open. After ForgetLogin SaveBind is 0 and the
// answer is dropped; if the player then starts a binding and SaveBind becomes 1, the next answer
// is let in although mIsLoginForgotten is still set.
bool ChannelMgr::IsAnswerLate() const {
  PATCHABLE(this);
  return mIsLoginForgotten && GlobalData::SaveBind == 0;
}

void ChannelMgr::Purchase(const std::string& productId, double amounts, const std::string& price,
                          int gameCoins, int currency, const std::string& productName,
                          const std::string& productDesc) {
  PATCHABLE(this, productId, amounts, price, gameCoins, currency, productName, productDesc);
  if (!_IChannel) return;
  // Just the product id goes to the log. Whether the purchase worked is learned later, from the
  // payment callbacks.
  Log::Information(productId);
  _IChannel->Purchase(productId, amounts, price, gameCoins, currency, productName, productDesc);
}

void ChannelMgr::SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId,
                                 const std::string& cdKey) {
  PATCHABLE(this, roleId, serverId, cdKey);
  if (!_IChannel) return;
  LogManager::Log("ChannelMgr.SdkGetCDKeyInfo");
  // Both ids are numbers turned into decimal text, so server 12 is sent as "12". The last argument
  // is the token held in GlobalData at the time of the call, which therefore has to be set before
  // a key is redeemed.
  _IChannel->SdkGetCDKeyInfo(std::to_string(RolePropQueryMgr::RGuid()),
                             std::to_string(PlayerPrefsManager::Instance->Server().server_id), cdKey,
                             GlobalData::QXRealToken);
}

void ChannelMgr::InitWithGameObject(const std::string& name) {
  PATCHABLE(this, name);
  if (_IChannel) _IChannel->InitWithGameObject(name);
}

void ChannelMgr::Init(bool debug, int language) {
  PATCHABLE(this, debug, language);
  if (_IChannel) _IChannel->Init(debug, language);
}

// False also stands for having no channel, so it doesn't prove that the SDK has logged the player
// out.
bool ChannelMgr::GetLoginState() {
  PATCHABLE(this);
  return _IChannel && _IChannel->GetLoginState();
}

// Unlike Login, this leaves mWaitLogin alone, so the logout it causes isn't followed by a login
// unless one was waiting already.
void ChannelMgr::SwitchUser() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->SwitchUser();
}

void ChannelMgr::SetUserInfo(int level, const std::string& roleId, const std::string& roleName,
                             const std::string& serverId, const std::string& serverName,
                             const std::string& serverType, int vipLevel) {
  PATCHABLE(this, level, roleId, roleName, serverId, serverName, serverType, vipLevel);
  // The names cross over here: this ends in the channel's SetRoleInfo, while SetQXUserInfo below
  // ends in the channel's SetUserInfo.
  if (_IChannel) _IChannel->SetRoleInfo(level, roleId, roleName, serverId, serverName, serverType, vipLevel);
}

void ChannelMgr::SetQXUserInfo(int userType, const std::string& roleId, const std::string& serverId) {
  PATCHABLE(this, userType, roleId, serverId);
  if (_IChannel) _IChannel->SetUserInfo(userType, roleId, serverId);
}

void ChannelMgr::RequestProducts(const std::string& sdkOpenId, const std::string& serverId,
                                 const std::string& roleId) {
  PATCHABLE(this, sdkOpenId, serverId, roleId);
  if (_IChannel) _IChannel->RequestProducts(sdkOpenId, serverId, roleId);
}

void ChannelMgr::InitShopInfo() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->InitShopInfo();
}

void ChannelMgr::LogEvent(const std::string& eventName, const Nullable<ValueMap>& param, int trackType) {
  PATCHABLE(this, eventName, param, trackType);
  if (_IChannel) _IChannel->LogEvent(eventName, param, trackType);
}

void ChannelMgr::Share(const std::string& content, const std::string& imgPath, const std::string& link,
                       const std::vector<std::string>& shareType) {
  PATCHABLE(this, content, imgPath, link, shareType);
  if (_IChannel) _IChannel->Share(content, imgPath, link, shareType);
}

void ChannelMgr::ShowFloat(bool show, int pos) {
  PATCHABLE(this, show, pos);
  if (_IChannel) _IChannel->ShowFloat(show, pos);
}

void ChannelMgr::QXSetAny() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->QXSetAny();
}

void ChannelMgr::QuorelSetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
  if (_IChannel) _IChannel->QuorelSetAny(funName, param);
}

Nullable<std::string> ChannelMgr::QuorelGetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(this, funName, param);
  // Without a channel the caller gets its own param back, which is also what IChannel answers by
  // default.
  return _IChannel ? _IChannel->QuorelGetAny(funName, param) : Nullable(param);
}

void ChannelMgr::DeleteLocalSignDataForOrderNo(const std::string& orderId) {
  PATCHABLE(this, orderId);
  if (_IChannel) _IChannel->DeleteLocalSignDataForOrderNo(orderId);
}

void ChannelMgr::SaveLocalOrder(const std::string& channel, const std::string& orderId,
                                const std::string& productId, const std::string& token, int tag) {
  PATCHABLE(this, channel, orderId, productId, token, tag);
  if (_IChannel) _IChannel->SaveLocalOrder(channel, orderId, productId, token, tag);
}

// OnFrame calls this, and other code may too. A direct call doesn't reset the frame counter, so
// one made at 29 seconds is followed by the timed one a second later.
void ChannelMgr::AutoReplyOrder() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->AutoReplyOrder();
}

void ChannelMgr::ShowUserCenter() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->ShowUserCenter();
}

std::string ChannelMgr::GetDeviceId() {
  PATCHABLE(this);
  // An empty id means that there is no channel or that the channel has none to give, so callers
  // have to test for it before using the id as a key.
  return _IChannel ? _IChannel->GetDeviceId() : "";
}

void ChannelMgr::GetBulletins(const std::string& openId, const std::string& language,
                              const std::string& region, int scene) {
  PATCHABLE(this, openId, language, region, scene);
  if (_IChannel) _IChannel->GetBulletins(openId, language, region, scene);
}

void ChannelMgr::GetServersAndRolesList(const std::string& openId, const std::string& accessToken,
                                        const std::string& gameVersion) {
  PATCHABLE(this, openId, accessToken, gameVersion);
  if (_IChannel) _IChannel->GetServersAndRolesList(openId, accessToken, gameVersion);
}

// Without a channel the callback isn't called at all, so a caller that goes on from the callback
// needs another way forward.
void ChannelMgr::CheckForceUpgrade(const CheckUpdateDelegate& callback) {
  PATCHABLE(this, callback);
  if (_IChannel) _IChannel->CheckForceUpgrade(callback);
}

void ChannelMgr::CheckGorvatchUpgrade(const CheckUpdateDelegate& callback) {
  PATCHABLE(this, callback);
  if (_IChannel) _IChannel->CheckGorvatchUpgrade(callback);
}

void ChannelMgr::LogSceneStart(const std::string& sceneName) {
  PATCHABLE(this, sceneName);
  if (_IChannel) _IChannel->LogSceneStart(sceneName);
}

void ChannelMgr::LogSceneLoaded() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->LogSceneLoaded();
}

void ChannelMgr::LogSceneEnd() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->LogSceneEnd();
}

bool ChannelMgr::LoginNeedProtection() {
  PATCHABLE(this);
  return _IChannel && _IChannel->LoginNeedProtection();
}

bool ChannelMgr::IsBSDK() {
  PATCHABLE(this);
  return _IChannel && _IChannel->IsBSDK();
}

bool ChannelMgr::SdkCheckHasAgreePrivacy() {
  PATCHABLE(this);
  // No channel counts as not agreed, the opposite of IChannel's default, which is true.
  return _IChannel && _IChannel->SdkCheckHasAgreePrivacy();
}

void ChannelMgr::SDKShowPrivacy() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->SDKShowPrivacy();
}

void ChannelMgr::SafeLandingSDKJudge() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->SafeLandingSDKJudge();
}

void ChannelMgr::OpenUrl(const std::string& url) {
  PATCHABLE(this, url);
  if (_IChannel) _IChannel->OpenUrl(url);
}

void ChannelMgr::trackEvent(const std::string& eventName, const std::string& param) {
  PATCHABLE(this, eventName, param);
  if (_IChannel) _IChannel->trackEvent(eventName, param);
}

void ChannelMgr::GetLocation() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->SdkGetLocation();
}

void ChannelMgr::SdkReportPoiData(const std::string& dataSet, const std::string& primaryKey,
                                  const std::string& property) {
  PATCHABLE(this, dataSet, primaryKey, property);
  if (_IChannel) _IChannel->SdkReportPoiData(dataSet, primaryKey, property);
}

void ChannelMgr::SdkGetNearPoiData(const std::string& dataSet, double maxDistance, double minDistance,
                                   int num) {
  PATCHABLE(this, dataSet, maxDistance, minDistance, num);
  if (_IChannel) _IChannel->SdkGetNearPoiData(dataSet, maxDistance, minDistance, num);
}

void ChannelMgr::SdkDeltePoiData(const std::string& dataSet, const std::vector<std::string>& primaryKeys) {
  PATCHABLE(this, dataSet, primaryKeys);
  if (_IChannel) _IChannel->SdkDeltePoiData(dataSet, primaryKeys);
}

void ChannelMgr::OnSDKLogout() {
  PATCHABLE(this);
  // Tells the channel and no more. The login that waits for a logout is started by OnThirdLogOut
  // instead.
  if (_IChannel) _IChannel->OnSDKLogout();
}

void ChannelMgr::OnSDKExitGame() {
  PATCHABLE(this);
  if (_IChannel) _IChannel->OnSDKExitGame();
}

CPlatform ChannelMgr::GetPlatform() {
  PATCHABLE(this);
  return _IChannel->GetPlatform();
}

int ChannelMgr::GetExtraVersion() {
  PATCHABLE(this);
  return _IChannel->GetExtraVersion();
}

// Answers without asking the channel, as do the methods after it, so a caller has to take false as
// the normal case and not as a passing failure.
bool ChannelMgr::OpenUserCenter() {
  PATCHABLE(this);
  return false;
}

bool ChannelMgr::GetPersonalCenter() {
  PATCHABLE(this);
  return false;
}

bool ChannelMgr::OpenFriendRecommend() {
  PATCHABLE(this);
  return false;
}

bool ChannelMgr::OpenFriendRequest() {
  PATCHABLE(this);
  return false;
}

bool ChannelMgr::PlayVideo(const std::string& downloadUrl, const std::string& poster,
                           const std::string& videoId, const std::string& uid) {
  PATCHABLE(this, downloadUrl, poster, videoId, uid);
  return false;
}

bool ChannelMgr::OpenOtherCenter(const std::string& serverId, const std::string& roleId) {
  PATCHABLE(this, serverId, roleId);
  return false;
}

void ChannelMgr::UpdateGameConfig(const std::string& roleId, const std::string& serverId,
                                  const std::string& roleName) {
  PATCHABLE(this, roleId, serverId, roleName);
}

void ChannelMgr::OpenGameCenter(const std::string& roleId, const std::string& serverId,
                                const std::string& roleName) {
  PATCHABLE(this, roleId, serverId, roleName);
}

// Stays false even while a channel exists, so it can't serve as a test for whether requests will
// be passed on.
bool ChannelMgr::isChannelValid() {
  PATCHABLE(this);
  return false;
}

void ChannelMgr::ApplFlyerPurchase(const std::string& id, int price) {
  // The method is static, so there is no object to list before the arguments as the other methods
  // do.
  PATCHABLE(id, price);
}

}  // namespace game
