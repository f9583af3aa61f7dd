/*
 * Carries the SDK calls over to the app's activity, by method name. They take two routes: jo.Call
 * passes the arguments separately with their own types, while SDKCall goes through Ask, which
 * catches exceptions, and packs any arguments into one JSON text made by ForceParams. The
 * activity's method must fit the route, so moving a call from one to the other changes what it
 * receives.
 */
#include "platform/sdk/SDKInterfaceAndroid.h"

#include "engine/core/Log.h"
#include "platform/sdk/ForceParams.h"

namespace game {

SDKInterfaceAndroid::SDKInterfaceAndroid() {
  Log::Information("SDKInterfaceAndroid 安卓");
  PATCHABLE_CONSTRUCTOR(this);
}

// Drops Ask's answer, so to the caller a failed call looks the same as one that went through.
void SDKInterfaceAndroid::SDKCall(const std::string& method, const ValueList& param) {
  PATCHABLE(this, method, param);
  Log::Information("安卓SDKCall方法 ");
  Ask(method, param);
}

Value SDKInterfaceAndroid::Ask(const std::string& method, const ValueList& param) {
  PATCHABLE(this, method, param);
  try {
    return NativeBridge::Call(NativeBridge::kActivity, method, param);
  } catch (const std::exception& error) {
    Log::Error(error.what());
    // The caller can't tell a failure from a method that answered with nothing; only the log shows
    // the difference.
    return {};
  }
}

void SDKInterfaceAndroid::initSdk(bool isSandbox, const std::string& language) {
  PATCHABLE(this, isSandbox, language);
  // Passes a bool and a text as two arguments. This class catches nothing on this route, unlike in
  // SDKCall.
  jo.Call("initSdk", isSandbox, language);
}

void SDKInterfaceAndroid::login() {
  PATCHABLE(this);
  SDKCall("login", {});
}

void SDKInterfaceAndroid::switchAccount() {
  PATCHABLE(this);
  // The activity's name for this is switchLogin. These texts have to match the activity, not the
  // C++ names, so renaming a method here must leave them alone.
  SDKCall("switchLogin", {});
}

void SDKInterfaceAndroid::setLanguage(const std::string& language) {
  PATCHABLE(this, language);
  // The activity gets one argument: for "en" it is {"language":"en"}.
  SDKCall("setLanguage", {ForceParams::TextOf({{"language", language}})});
}

void SDKInterfaceAndroid::setSDKUserInfo(const std::string& serverID, const std::string& serverName,
                                         const std::string& serverType, const std::string& roleID,
                                         const std::string& roleName, int level, int vipLevel) {
  PATCHABLE(this, serverID, serverName, serverType, roleID, roleName, level, vipLevel);
  // Seven separate arguments, matched by position, so their order is part of the agreement with
  // the activity.
  jo.Call("setUserInfo", serverID, serverName, serverType, roleID, roleName, level, vipLevel);
}

void SDKInterfaceAndroid::showMenu(bool isShow, int position) {
  PATCHABLE(this, isShow, position);
  jo.Call("showMenu", isShow, position);
}

void SDKInterfaceAndroid::setArea(const std::string& area) {
  PATCHABLE(this, area);
  SDKCall("setArea", {ForceParams::TextOf({{"area", area}})});
}

std::optional<std::string> SDKInterfaceAndroid::getUserInfo() {
  PATCHABLE(this);
  // Goes to Ask directly because the answer is needed; SDKCall would throw it away.
  return Ask("getUserInfo", {}).As<std::optional<std::string>>();
}

void SDKInterfaceAndroid::showPersonalCenterPage() {
  PATCHABLE(this);
  SDKCall("showAccountCenter", {});
}

void SDKInterfaceAndroid::purchaseProduct(const std::string& productID, double amounts, int gameCoins,
                                          const std::string& currencyCode) {
  PATCHABLE(this, productID, amounts, gameCoins, currencyCode);
  // The numbers travel as texts too, so 60 gameCoins arrive as "60". The values are told apart by
  // key, and these keys must stay as the activity expects them.
  SDKCall("purchaseProduct", {ForceParams::TextOf({{"productID", productID},
                                                   {"amounts", amounts},
                                                   {"gameCoins", gameCoins},
                                                   {"currencyCode", currencyCode}})});
}

// Accepts the value without passing anything to the activity.
void SDKInterfaceAndroid::setExtendValue(const std::string& extendValue) {
  PATCHABLE(this, extendValue);
}

void SDKInterfaceAndroid::showBBS() {
  PATCHABLE(this);
  SDKCall("showBBS", {});
}

void SDKInterfaceAndroid::showCustomerServicePage() {
  PATCHABLE(this);
  SDKCall("showCustomService", {});
}

void SDKInterfaceAndroid::showFeedBackPage() {
  PATCHABLE(this);
  SDKCall("showFeedBack", {});
}

void SDKInterfaceAndroid::shareLinkToFacebook(const std::string& link) {
  PATCHABLE(this, link);
  SDKCall("shareLinkToFB", {ForceParams::TextOf({{"link", link}})});
}

void SDKInterfaceAndroid::shareImageToFacebook(const std::string& imgPath) {
  PATCHABLE(this, imgPath);
  SDKCall("shareImageToFB", {ForceParams::TextOf({{"imgPath", imgPath}})});
}

void SDKInterfaceAndroid::connectFacebook() {
  PATCHABLE(this);
  SDKCall("connectFB", {});
}

void SDKInterfaceAndroid::shareByTwitter(const std::string& content, const std::string& imagePath,
                                         const std::string& url) {
  PATCHABLE(this, content, imagePath, url);
  SDKCall("shareTwitter",
          {ForceParams::TextOf({{"content", content}, {"imagePath", imagePath}, {"url", url}})});
}

void SDKInterfaceAndroid::trackEvent(int trackType, const std::string& eventName,
                                     const std::string& eventParams) {
  PATCHABLE(this, trackType, eventName, eventParams);
  // Logged before the call, so the event's name and type are in the log even if the call raises an
  // exception.
  Log::Information(
      fmt::format("准备调用Activity中的trackEvent，事件名={}  事件类型={}", eventName, trackType));
  // The order differs from this method's own: trackType moves from first to last.
  jo.Call("trackEvent", eventName, eventParams, trackType);
}

void SDKInterfaceAndroid::showLine() {
  PATCHABLE(this);
  jo.Call("showLine");
}

void SDKInterfaceAndroid::showVK() {
  PATCHABLE(this);
  jo.Call("showVK");
}

std::optional<std::string> SDKInterfaceAndroid::getChannelInfo() {
  PATCHABLE(this);
  return Ask("getChannelInfo", {}).As<std::optional<std::string>>();
}

void SDKInterfaceAndroid::sendRequest(int actionType, const std::string& objectID, const std::string& uids,
                                      const std::string& message) {
  PATCHABLE(this, actionType, objectID, uids, message);
  // Sent under the name setAppRequest, with actionType turned into a text like the other three.
  SDKCall("setAppRequest",
          {ForceParams::TextOf(
              {{"actionType", actionType}, {"objectID", objectID}, {"uids", uids}, {"message", message}})});
}

void SDKInterfaceAndroid::getFriendsList(int type, int limit, bool isNext, bool fromBegin) {
  PATCHABLE(this, type, limit, isNext, fromBegin);
  // Bools become digits: type 1, limit 20, isNext true and fromBegin false are sent as "1", "20",
  // "1" and "0". The friends aren't returned here; SDKCallback has getFriendsListCallBack for
  // them.
  SDKCall("getFriendsList",
          {ForceParams::TextOf(
              {{"type", type}, {"limit", limit}, {"isNext", isNext}, {"fromBegin", fromBegin}})});
}

}  // namespace game
