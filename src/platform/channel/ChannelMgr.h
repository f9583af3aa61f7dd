#pragma once

#include "engine/scene/Component.h"
#include "platform/channel/IChannel.h"
#include "platform/login/MorvaneLoginManager.h"

namespace game {

// The one door between the game and the publisher's SDK. Requests go on to the channel; the SDK answers by
// calling the callbacks below by name.
class ChannelMgr : public Component {
 public:
  static inline Ref<ChannelMgr> Instance;
  static inline const std::string NativeLogEvent = "ShowNativeErrorLog";  // has the SDK's error text
  // The arguments of "SharePhotoSuccessEvent" and "SharePhotoFailEvent".
  static constexpr int kShared = 0, kNotShared = -2;

  Own<MorvaneLoginManager::Data> data;  // for scripts to keep the login in
  bool TakesLogins = true;              // that the SDK starts by itself; not while the player is in

  void OnCreated() override;
  void OnFrame() override;

  DefPlatform GetDefPlatform();
  // With `isNewLogin` "0" the SDK's user is logged out first.
  void Login(int loginType, const std::string& isNewLogin);
  void ForgetLogin();  // or a binding: the SDK may answer yet, which counts no more until the next Login
  void Purchase(const std::string& productId, double amounts, const std::string& price, int gameCoins,
                int currency, const std::string& productName, const std::string& productDesc);
  // Redeems the key for the local role, whichever role and server are given.
  void SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId, const std::string& cdKey);

  // These pass on to the channel; IChannel tells what they mean.
  void InitWithGameObject(const std::string& name);
  void Init(bool debug, int language);
  bool GetLoginState();
  void SwitchUser();
  void SetUserInfo(int level, const std::string& roleId, const std::string& roleName,
                   const std::string& serverId, const std::string& serverName, const std::string& serverType,
                   int vipLevel);
  void SetQXUserInfo(int userType, const std::string& roleId, const std::string& serverId);
  void RequestProducts(const std::string& sdkOpenId, const std::string& serverId, const std::string& roleId);
  void InitShopInfo();
  void LogEvent(const std::string& eventName, const Nullable<ValueMap>& param, int trackType);
  void Share(const std::string& content, const std::string& imgPath, const std::string& link,
             const std::vector<std::string>& shareType);
  void ShowFloat(bool show, int pos);
  void QXSetAny();
  void QuorelSetAny(const std::string& funName, const std::string& param);
  Nullable<std::string> QuorelGetAny(const std::string& funName, const std::string& param);
  void DeleteLocalSignDataForOrderNo(const std::string& orderId);
  void SaveLocalOrder(const std::string& channel, const std::string& orderId, const std::string& productId,
                      const std::string& token, int tag);
  void AutoReplyOrder();
  void ShowUserCenter();
  std::string GetDeviceId();
  void GetBulletins(const std::string& openId, const std::string& language, const std::string& region,
                    int scene);
  void GetServersAndRolesList(const std::string& openId, const std::string& accessToken,
                              const std::string& gameVersion);
  void CheckForceUpgrade(const CheckUpdateDelegate& callback);
  void CheckGorvatchUpgrade(const CheckUpdateDelegate& callback);
  void LogSceneStart(const std::string& sceneName);
  void LogSceneLoaded();
  void LogSceneEnd();
  bool LoginNeedProtection();
  bool IsBSDK();
  bool SdkCheckHasAgreePrivacy();
  void SDKShowPrivacy();
  void SafeLandingSDKJudge();
  void OpenUrl(const std::string& url);
  void trackEvent(const std::string& eventName, const std::string& param);
  void GetLocation();
  void SdkReportPoiData(const std::string& dataSet, const std::string& primaryKey,
                        const std::string& property);
  void SdkGetNearPoiData(const std::string& dataSet, double maxDistance, double minDistance, int num);
  void SdkDeltePoiData(const std::string& dataSet, const std::vector<std::string>& primaryKeys);
  void OnSDKLogout();
  void OnSDKExitGame();
  CPlatform GetPlatform();
  int GetExtraVersion();

  // What other publishers' channels offer; scripts still call it.
  bool OpenUserCenter();
  bool GetPersonalCenter();
  bool OpenFriendRecommend();
  bool OpenFriendRequest();
  bool PlayVideo(const std::string& downloadUrl, const std::string& poster, const std::string& videoId,
                 const std::string& uid);
  bool OpenOtherCenter(const std::string& serverId, const std::string& roleId);
  void UpdateGameConfig(const std::string& roleId, const std::string& serverId, const std::string& roleName);
  void OpenGameCenter(const std::string& roleId, const std::string& serverId, const std::string& roleName);
  bool isChannelValid();
  static void ApplFlyerPurchase(const std::string& id, int price);

  // The SDK's callbacks (ChannelMgrCallbacks.cpp). A reply that lacks a member raises an Error there.
  void OnLoginSuccessCallback(const std::string& json);
  void OnOppoLoginSuccessCallback(const std::string& json);
  void OnHuaweiLoginSuccessCallback(const std::string& json);
  void OnMiLoginCallback(const std::string& json);
  void OnUserInfoCallback(const std::string& json);
  void OnSwitchAccount(const std::string& json);
  void OnThirdLogOut(const std::string& result);
  void OnLoginError(const std::string& type);
  void OnShareCallback(const std::string& json);
  void OnQuerySuccessCallback(const std::string& json);
  void OnIOSQuerySuccessCallback(const std::string& json);
  void Message_Local_ProductsInfo(const std::string& text);
  void ShowNativeErrorLog(const std::string& error);
  // Of payments
  void OnPaySuccessCallback(const std::string& json);
  void OnHuaweiPayCallback(const std::string& json);
  void OnonApplePaySuccessCallback(const std::string& json);
  void OnVivoPayCallback(const std::string& json);
  void OnOppoPayCallback(const std::string& json);
  void OnMiPayCallback(const std::string& json);
  void OnonApplePayFailCallback(const std::string& json);
  // Taken, and ignored
  void OnPaymentCallback(const std::string& json);
  void OnLogoutCallback(const std::string& json);
  void OnonAppleLoginFailCallback(const std::string& json);
  void OnonFBLoginFailCallback(const std::string& json);
  void OnonGoogleLoginFailCallback(const std::string& json);

 private:
  OPEN_TO_SCRIPTS;

  void LogInIfWaiting();
  bool IsAnswerLate() const;
  void TakePayment(const std::string& channel, const std::string& orderId, const std::string& productId,
                   const std::string& token);

  DefPlatform mDefPlatform = DefPlatform::None;
  float mCheckReplyTime = 0;  // seconds since the stored orders were last sent
  Own<IChannel> _IChannel;
  // A login that waits for the SDK's logout.
  bool mWaitLogin = false;
  int mLoginType = 1;
  std::string mIsNewLogin = "0";
  bool mIsLoginForgotten = false;
};

}  // namespace game
