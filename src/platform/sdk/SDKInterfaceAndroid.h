/*
 * Declares the implementation of SDKInterface that SDKInterface::Instance creates. It holds no
 * state of its own: each call is translated and sent to the activity at once. Calls leave either
 * through jo or through the pair SDKCall and Ask, and the choice decides how arguments are packed
 * and whether an exception reaches the caller.
 */
#pragma once

#include "engine/device/NativeClass.h"
#include "platform/sdk/SDKInterface.h"

namespace game {

// Calls the methods of the app's activity.
class SDKInterfaceAndroid : public SDKInterface {
 public:
  // A compile-time constant, so defining it calls nothing in the activity; that happens only when
  // Call is used.
  static constexpr NativeClass jo{NativeBridge::kActivity};

  // Public because SDKInterface::Instance builds the object through Make.
  SDKInterfaceAndroid();

  // These two log what the method raises; Ask then answers with nothing.
  void SDKCall(const std::string& method, const ValueList& param);
  // Use this one when the answer matters and SDKCall when it doesn't; SDKCall is built on it.
  Value Ask(const std::string& method, const ValueList& param);

  void initSdk(bool isSandbox, const std::string& language) override;
  void login() override;
  void switchAccount() override;
  void setLanguage(const std::string& language) override;
  void setSDKUserInfo(const std::string& serverID, const std::string& serverName,
                      const std::string& serverType, const std::string& roleID, const std::string& roleName,
                      int level, int vipLevel) override;
  void showMenu(bool isShow, int position) override;
  void setArea(const std::string& area) override;
  std::optional<std::string> getUserInfo() override;
  void showPersonalCenterPage() override;
  void purchaseProduct(const std::string& productID, double amounts, int gameCoins,
                       const std::string& currencyCode) override;
  void setExtendValue(const std::string& extendValue) override;
  void showBBS() override;
  void showCustomerServicePage() override;
  void showFeedBackPage() override;
  void shareLinkToFacebook(const std::string& link) override;
  void shareImageToFacebook(const std::string& imgPath) override;
  void connectFacebook() override;
  void shareByTwitter(const std::string& content, const std::string& imagePath,
                      const std::string& url) override;
  void trackEvent(int trackType, const std::string& eventName, const std::string& eventParams) override;
  void showLine() override;
  void showVK() override;
  std::optional<std::string> getChannelInfo() override;
  void sendRequest(int actionType, const std::string& objectID, const std::string& uids,
                   const std::string& message) override;
  void getFriendsList(int type, int limit, bool isNext, bool fromBegin) override;
};

}  // namespace game
