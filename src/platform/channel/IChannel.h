/*
 * Declares the calls the game can make on a publisher's SDK, so that callers needn't know which
 * store the build is for. Control goes from the game through a channel into its SDK, and many
 * results arrive later by other ways: at the object named in InitWithGameObject, or through a
 * delegate. MorvaneMgr shows how the calls join up. Role information passes through UpdateUserInfo
 * and is then flushed, while a payment started by Purchase is stored by SaveLocalOrder, repeated
 * by AutoReplyOrder and dropped by DeleteLocalSignDataForOrderNo.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "platform/channel/CPlatform.h"
#include "update/UpdateCallbacks.h"

namespace game {

// What a publisher's SDK can do for the game. A channel overrides what its SDK has; the rest does nothing,
// and calls no callback.
class IChannel : public Object {
 public:
  // The keys of the role's information.
  static inline const std::string USER_INFO_ID = "USER_INFO_ID";
  static inline const std::string USER_INFO_NAME = "USER_INFO_NAME";
  // MorvaneMgr::SetRoleInfo writes this and the VIP level as decimal text, so level 12 goes out as
  // "12" and not as a JSON number.
  static inline const std::string USER_INFO_LEVEL = "USER_INFO_LEVEL";
  static inline const std::string USER_INFO_VIP_LEVEL = "USER_INFO_VIP_LEVEL";
  static inline const std::string USER_INFO_BALANCE = "USER_INFO_BALANCE";
  static inline const std::string USER_INFO_GUILD_NAME = "USER_INFO_GUILD_NAME";
  static inline const std::string USER_INFO_SERVER_ID = "USER_INFO_SERVER_ID";
  static inline const std::string USER_INFO_SERVER_NAME = "USER_INFO_SERVER_NAME";
  static inline const std::string USER_INFO_CREATE_ROLE_TIME = "USER_INFO_CREATE_ROLE_TIME";

  // The SDK will answer to the object of this name.
  virtual void InitWithGameObject(const std::string& name);
  virtual void Init(bool debug, int language);
  virtual void SetDebugMode(bool debug);
  virtual void SetLanguage(int language);
  virtual void InitShopInfo();
  // MorvaneMgr takes loginType 1 for Google, 2 for Facebook and 4 for Huawei; another number
  // becomes an empty provider name.
  virtual void Login(int loginType, const std::string& isNewLogin);
  virtual void SetRoleInfo(int level, const std::string& roleId, const std::string& roleName,
                           const std::string& serverId, const std::string& serverName,
                           const std::string& serverType, int vipLevel);
  virtual void SetUserInfo(int userType, const std::string& roleId, const std::string& serverId);
  // strJson is a whole JSON object as text. In MorvaneMgr the result is the SDK's own answer, and
  // FlushUserInfo has to follow as a separate call.
  virtual bool UpdateUserInfo(const std::string& strJson);
  virtual void FlushUserInfo();
  virtual void SwitchUser();
  virtual void SetGameArea(const std::string& area);
  virtual void ShowFloat(bool bShow, int pos);
  virtual void trackEvent(const std::string& eventName, const std::string& param);
  virtual void ShowUserCenter();
  virtual bool GetLoginState();
  virtual void RequestProducts(const std::string& sdkOpenId, const std::string& serverId,
                               const std::string& roleId);
  // Returns nothing about the payment, because a store answers later. A caller must not take the
  // return of this call for a paid order.
  virtual void Purchase(const std::string& productId, double amounts, const std::string& price, int gameCoins,
                        int currency, const std::string& productName, const std::string& productDesc);
  virtual void Share(const std::string& content, const std::string& imgPath, const std::string& link,
                     const std::vector<std::string>& shareType);
  // param can be null, so an override has to test it before reading it.
  virtual void LogEvent(const std::string& eventName, const Nullable<ValueMap>& param, int trackType);
  virtual void SafeLandingSDKJudge();
  virtual void OpenUrl(const std::string& url);
  virtual void QXSetAny();
  virtual void QuorelSetAny(const std::string& funName, const std::string& param);
  // The result can be null. MorvaneMgr gives param itself back when the SDK class isn't there, so
  // param serves as the default answer.
  virtual Nullable<std::string> QuorelGetAny(const std::string& funName, const std::string& param);
  // The callback may run inside this call, as it does in MorvaneMgr, so a caller must have its
  // state ready beforehand. True means that the running version is older than the required one.
  virtual void CheckForceUpgrade(const CheckUpdateDelegate& callback);
  // May do more than return a value: in MorvaneMgr the first call reads the configuration and also
  // settles whether the build pays on a web page.
  virtual CPlatform GetPlatform();
  virtual int GetExtraVersion();
  virtual void OnSDKLogout();
  virtual void OnSDKExitGame();
  virtual void OnSwitchAccount(const std::string& strResult);
  virtual std::string GetDeviceId();
  virtual void GetBulletins(const std::string& openId, const std::string& language, const std::string& region,
                            int scene);
  virtual void GetServersAndRolesList(const std::string& openId, const std::string& accessToken,
                                      const std::string& gameVersion);
  virtual void CheckGorvatchUpgrade(const CheckUpdateDelegate& callback);

  // Recording the screen
  virtual bool IsReplaySupport();
  virtual void PrepareScreenRecord();
  virtual void StopScreenRecord();
  virtual void ProcessHighlightVideos(const std::string& processId, int fragmentModifyCount,
                                      int albumFragmentCollectCount, const std::string& gameInfoJson);
  virtual void IsExistHighlightVideo(const std::string& gameInfoJson);
  virtual void TriggerHighlightSpot(int level);
  virtual void ShareHighlightVideo(const std::string& localVideoPath, const std::string& aId,
                                   const std::string& shareId, const std::string& hashTag, int serverId,
                                   const std::string& roleId);

  // Paid orders that the game server hasn't confirmed
  virtual void DeleteLocalSignDataForOrderNo(const std::string& orderId);
  // The same orderId may be saved again. MorvaneMgr then replaces the earlier entry and keeps the
  // payer it had recorded.
  virtual void SaveLocalOrder(const std::string& channel, const std::string& orderId,
                              const std::string& productId, const std::string& token, int tag);
  // Sending doesn't remove an order in MorvaneMgr; it stays stored until
  // DeleteLocalSignDataForOrderNo is called for it.
  virtual void AutoReplyOrder();

  // Places
  virtual void SdkGetLocation();
  virtual void SdkReportPoiData(const std::string& dataSet, const std::string& primaryKey,
                                const std::string& property);
  virtual void SdkGetNearPoiData(const std::string& dataSet, double maxDistance, double minDistance, int num);
  virtual void SdkDeltePoiData(const std::string& dataSet, const std::vector<std::string>& primaryKeys);

  // MorvaneMgr doesn't ask the SDK for this. It sends cdKey in a custom game message, so no answer
  // comes from the call itself.
  virtual void SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId,
                               const std::string& cdKey, const std::string& accessToken);
  virtual void LogSceneStart(const std::string& sceneName);
  virtual void LogSceneLoaded();
  virtual void LogSceneEnd();
  virtual bool LoginNeedProtection();
  virtual bool SdkCheckHasAgreePrivacy();
  virtual void SDKShowPrivacy();
  virtual bool IsBSDK();
};

}  // namespace game
