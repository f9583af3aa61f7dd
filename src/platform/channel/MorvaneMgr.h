#pragma once

#include "engine/core/Nullable.h"
#include "platform/channel/IChannel.h"
#include "platform/channel/LocalOrderInfo.h"

namespace game {

// The channel of the publisher's Android SDK, which serves the builds for several stores.
class MorvaneMgr : public IChannel {
 public:
  static inline CPlatform m_CurrentPlatform = CPlatform::None;  // until it is first asked for
  static inline bool isWebPurchase = false;                     // the build pays on a web page

  void InitWithGameObject(const std::string& name) override;
  void Init(bool debug, int language) override;
  void SetDebugMode(bool debug) override;
  void InitShopInfo() override;
  void Login(int loginType, const std::string& isNewLogin) override;
  void SetRoleInfo(int level, const std::string& roleId, const std::string& roleName,
                   const std::string& serverId, const std::string& serverName, const std::string& serverType,
                   int vipLevel) override;
  bool UpdateUserInfo(const std::string& strJson) override;
  void FlushUserInfo() override;
  void SwitchUser() override;
  void trackEvent(const std::string& eventName, const std::string& param) override;
  void Share(const std::string& content, const std::string& imgPath, const std::string& link,
             const std::vector<std::string>& shareType) override;
  void OpenUrl(const std::string& url) override;
  void QuorelSetAny(const std::string& funName,
                    const std::string& param) override;  // and sends the orders again
  Nullable<std::string> QuorelGetAny(const std::string& funName, const std::string& param) override;
  void CheckForceUpgrade(const CheckUpdateDelegate& callback) override;  // answers before it returns
  CPlatform GetPlatform() override;
  void SdkGetCDKeyInfo(const std::string& roleId, const std::string& serverId, const std::string& cdKey,
                       const std::string& token) override;

  // Purchases (MorvaneMgrPurchases.cpp). A paid order is stored, and sent again and again, until the role's
  // record "ChargeRewardRec" shows it.
  void Purchase(const std::string& productId, double amounts, const std::string& price, int gameCoins,
                int currency, const std::string& productName, const std::string& productDesc) override;
  void PurchaseOnWeb(const std::string& url, const std::string& areaID, const std::string& serverID,
                     const std::string& roleID, const std::string& roleNName, const std::string& productID);
  void CheckLocalOrderExist();  // reads the stored orders, once
  void SaveLocalOrder(const std::string& channel, const std::string& orderId, const std::string& productId,
                      const std::string& token, int tag) override;
  void DeleteLocalSignDataForOrderNo(const std::string& orderId) override;
  void AutoReplyOrder() override;
  bool IsOrderOf(const std::string& orderId, int64_t role);  // false when another role has paid for it

 private:
  OPEN_TO_SCRIPTS;

  Own<LocalOrderInfo> TakeOrder(const std::string& orderId);
  void SendOrdersAgain();

  Nullable<std::vector<Own<LocalOrderInfo>>> mLocalOrderList;
};

}  // namespace game
