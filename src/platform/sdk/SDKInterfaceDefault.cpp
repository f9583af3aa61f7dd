/*
 * Answers the same calls as SDKInterfaceAndroid without reaching an SDK. Actions end here and
 * queries report that there is no value, so the game can run through its SDK calls with no
 * activity behind them. A few methods still leave log lines that show what was asked for.
 * setExtendValue is the exception, as it raises an Error.
 */
#include "platform/sdk/SDKInterfaceDefault.h"

#include "engine/core/Log.h"
#include "platform/sdk/ForceParams.h"

namespace game {

SDKInterfaceDefault::SDKInterfaceDefault() {
  Log::Information("SDKInterfaceDefault 默认");
  PATCHABLE_CONSTRUCTOR(this);
}

void SDKInterfaceDefault::SDKCall(const std::string& method, const ValueList& param) {
  PATCHABLE(this, method, param);
}

// The empty Value is also what the Android class gives after a failed call, so code that copes
// with that copes with this.
Value SDKInterfaceDefault::Ask(const std::string& method, const ValueList& param) {
  PATCHABLE(this, method, param);
  return {};
}

void SDKInterfaceDefault::initSdk(bool isSandbox, const std::string& language) {
  PATCHABLE(this, isSandbox, language);
}

void SDKInterfaceDefault::login() {
  PATCHABLE(this);
  // Nothing but this line happens: OnLoginSuc isn't raised here, so a caller that waits for it
  // gets no result.
  Log::Information("-- default call Login -- ");
}

void SDKInterfaceDefault::switchAccount() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::setLanguage(const std::string& language) {
  PATCHABLE(this, language);
}

void SDKInterfaceDefault::setSDKUserInfo(const std::string& serverID, const std::string& serverName,
                                         const std::string& serverType, const std::string& roleID,
                                         const std::string& roleName, int level, int vipLevel) {
  PATCHABLE(this, serverID, serverName, serverType, roleID, roleName, level, vipLevel);
}

void SDKInterfaceDefault::showMenu(bool isShow, int position) {
  PATCHABLE(this, isShow, position);
  // Shows the JSON that ForceParams makes of the arguments: isShow true and position 2 become the
  // texts "1" and "2".
  Log::Information("string = " + ForceParams::TextOf({{"isShow", isShow}, {"position", position}}));
}

void SDKInterfaceDefault::setArea(const std::string& area) {
  PATCHABLE(this, area);
}

std::optional<std::string> SDKInterfaceDefault::getUserInfo() {
  PATCHABLE(this);
  // Stands for no user at all, which differs from a user whose data is an empty text.
  return std::nullopt;
}

void SDKInterfaceDefault::showPersonalCenterPage() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::purchaseProduct(const std::string& productID, double amounts, int gameCoins,
                                          const std::string& currencyCode) {
  PATCHABLE(this, productID, amounts, gameCoins, currencyCode);
  // The text itself is dropped. What remains is the log, where ForceParams notes the kind of each
  // key and value; no purchase is started and no callback follows.
  ForceParams::TextOf({{"productID", productID},
                       {"amounts", amounts},
                       {"gameCoins", gameCoins},
                       {"currencyCode", currencyCode}});
}

void SDKInterfaceDefault::setExtendValue(const std::string& extendValue) {
  PATCHABLE(this, extendValue);
  // Callers need to be ready for this Error, since the Android class takes the same call quietly.
  throw Error("SDKInterfaceDefault.setExtendValue is not implemented");
}

void SDKInterfaceDefault::showBBS() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::showCustomerServicePage() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::showFeedBackPage() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::shareLinkToFacebook(const std::string& link) {
  PATCHABLE(this, link);
}

void SDKInterfaceDefault::shareImageToFacebook(const std::string& imgPath) {
  PATCHABLE(this, imgPath);
}

void SDKInterfaceDefault::connectFacebook() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::shareByTwitter(const std::string& content, const std::string& imagePath,
                                         const std::string& url) {
  PATCHABLE(this, content, imagePath, url);
}

void SDKInterfaceDefault::trackEvent(int trackType, const std::string& eventName,
                                     const std::string& eventParams) {
  // The event is dropped without a log line, whereas the Android class logs its name and type.
  PATCHABLE(this, trackType, eventName, eventParams);
}

void SDKInterfaceDefault::showLine() {
  PATCHABLE(this);
}

void SDKInterfaceDefault::showVK() {
  PATCHABLE(this);
}

std::optional<std::string> SDKInterfaceDefault::getChannelInfo() {
  PATCHABLE(this);
  return std::nullopt;
}

void SDKInterfaceDefault::sendRequest(int actionType, const std::string& objectID, const std::string& uids,
                                      const std::string& message) {
  PATCHABLE(this, actionType, objectID, uids, message);
}

// No list is fetched and no callback is made, so nothing should wait on an answer from this class.
void SDKInterfaceDefault::getFriendsList(int type, int limit, bool isNext, bool fromBegin) {
  PATCHABLE(this, type, limit, isNext, fromBegin);
}

}  // namespace game
