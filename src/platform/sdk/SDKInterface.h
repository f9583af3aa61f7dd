/*
 * Lays down the calls that the game can make to a publisher's SDK, as pure virtual methods behind
 * one shared object. Callers go through Instance and needn't know which class does the work. Only
 * getUserInfo and getChannelInfo give a result at once; the other calls return nothing to their
 * caller.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/core/Delegate.h"
#include "platform/login/LoginResult.h"

namespace game {

using LogininSucHandler = Delegate<void(const Own<LoginResult>& data)>;
using Logouthandler = Delegate<void()>;

// The second way to a publisher's SDK, beside ChannelMgr: for one that lives in the app's activity. Its
// answers come to SDKCallback.
class SDKInterface : public Object {
 public:
  READABLE static SDKInterface& Instance();

  // A handler gets a const reference to the result's owner: it can read the result but not take it
  // over.
  LogininSucHandler OnLoginSuc;
  Logouthandler OnLogout;

  virtual void initSdk(bool isSandbox, const std::string& language) = 0;
  virtual void login() = 0;
  virtual void switchAccount() = 0;
  virtual void setLanguage(const std::string& language) = 0;
  // Five texts stand in a row here, so the compiler won't notice two that are swapped. Keep to
  // this order in callers and overrides.
  virtual void setSDKUserInfo(const std::string& serverID, const std::string& serverName,
                              const std::string& serverType, const std::string& roleID,
                              const std::string& roleName, int level, int vipLevel) = 0;
  virtual void showMenu(bool isShow, int position) = 0;
  virtual void setArea(const std::string& area) = 0;
  // Has no value when there is nothing to tell, which callers must check before use.
  virtual std::optional<std::string> getUserInfo() = 0;
  virtual void showPersonalCenterPage() = 0;
  virtual void purchaseProduct(const std::string& productID, double amounts, int gameCoins,
                               const std::string& currencyCode) = 0;
  virtual void setExtendValue(const std::string& extendValue) = 0;
  virtual void showBBS() = 0;
  virtual void showCustomerServicePage() = 0;
  virtual void showFeedBackPage() = 0;
  virtual void shareLinkToFacebook(const std::string& link) = 0;
  virtual void shareImageToFacebook(const std::string& imgPath) = 0;
  virtual void connectFacebook() = 0;
  virtual void shareByTwitter(const std::string& content, const std::string& imagePath,
                              const std::string& url) = 0;
  virtual void trackEvent(int trackType, const std::string& eventName, const std::string& eventParams) = 0;
  virtual void showLine() = 0;
  virtual void showVK() = 0;
  virtual std::optional<std::string> getChannelInfo() = 0;
  virtual void sendRequest(int actionType, const std::string& objectID, const std::string& uids,
                           const std::string& message) = 0;
  virtual void getFriendsList(int type, int limit, bool isNext, bool fromBegin) = 0;

 private:
  OPEN_TO_SCRIPTS;

  // Empty until the first call of Instance, then the owner of the implementation.
  static inline Own<SDKInterface> _instance;
};

}  // namespace game
