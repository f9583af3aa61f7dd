/*
 * Forwards the game's requests to the Java class behind aj, by method name and with mostly text
 * arguments. Login and payment don't return their outcome: each passes the name of a callback,
 * chosen here by platform or given by the caller. The method and callback names are plain strings
 * that the compiler can't check, so they must stay equal to the names used on the other side.
 */
#include "platform/channel/MorvaneAndroidInterface.h"

#include "engine/core/Log.h"
#include "platform/channel/ChannelMgr.h"

namespace game {

// Picks the callback that gets the login result. Four platforms share one name, while Oppo, Huawei
// and Mi each have their own, so a new platform needs a case here before login does anything for
// it.
static const char* LoginCallbackOf(CPlatform platform) {
  switch (platform) {
    case CPlatform::Morvane_Trunk:
    case CPlatform::Morvane_Self:
    case CPlatform::Vietnam:
    case CPlatform::Morvane_Vivo:
      return "OnLoginSuccessCallback";
    case CPlatform::Morvane_Oppo:
      return "OnOppoLoginSuccessCallback";
    case CPlatform::Morvane_Huawei:
      return "OnHuaweiLoginSuccessCallback";
    case CPlatform::Mi:
      return "OnMiLoginCallback";
    // Null tells login that this platform has no SDK login.
    default:
      return nullptr;
  }
}

void MorvaneAndroidInterface::initGameObject(const std::string& name) {
  PATCHABLE(name);
  aj.Call("initGameObject", name);
}

void MorvaneAndroidInterface::setDebugMode(bool debug) {
  PATCHABLE(debug);
  aj.Call("setDebugModel");
}

void MorvaneAndroidInterface::login(const std::string& type, const std::string& isNewLogin) {
  PATCHABLE(type, isNewLogin);
  // The condition both stores the name and tests it. For a platform without one, such as None, the
  // SDK isn't called at all and no login answer will follow.
  if (const char* callback = LoginCallbackOf(ChannelMgr::Instance->GetPlatform()))
    aj.Call("login", type, isNewLogin, callback);
}

void MorvaneAndroidInterface::logout() {
  PATCHABLE();
  aj.Call("logout", "");
}

void MorvaneAndroidInterface::pay(const std::string& serial, const std::string& productId,
                                  const std::string& amount, const std::string& price,
                                  const std::string& productName, const std::string& productDesc,
                                  const std::string& roleId, const std::string& callback) {
  PATCHABLE(serial, productId, amount, price, productName, productDesc, roleId, callback);
  // Without the SDK class the payment ends here with a log entry, and no callback is requested.
  if (!aj) return Log::Information("com.plugin.quorel.QuorelSDK not found");
  aj.Call("doPay", serial, productId, amount, price, productName, productDesc, roleId, callback);
}

void MorvaneAndroidInterface::pay(const std::string& serial, const std::string& productId,
                                  const std::string& amount, const std::string& price,
                                  const std::string& productName, const std::string& productDesc,
                                  const std::string& roleId) {
  PATCHABLE(serial, productId, amount, price, productName, productDesc, roleId);
  // The overloads of pay differ only in the number of text arguments: seven here, eight with a
  // callback, eleven in the longest form. Adding or dropping an argument at a call can therefore
  // silently select another overload, and with it another callback.
  aj.Call("doPay", serial, productId, amount, price, productName, productDesc, roleId, "OnOppoPayCallback");
}

void MorvaneAndroidInterface::pay(const std::string& serial, const std::string& productId,
                                  const std::string& amount, const std::string& price,
                                  const std::string& productName, const std::string& productDesc,
                                  const std::string& serverName, const std::string& serverID,
                                  const std::string& roleName, const std::string& roleId,
                                  const std::string& roleLevel) {
  PATCHABLE(serial, productId, amount, price, productName, productDesc, serverName, serverID, roleName,
            roleId, roleLevel);
  aj.Call("doPay", serial, productId, amount, price, productName, productDesc, roleId, "OnVivoPayCallback");
}

void MorvaneAndroidInterface::ShowShare(const std::string& path) {
  PATCHABLE(path);
  aj.Call("ShowShare", path);
}

void MorvaneAndroidInterface::trackEvent(const std::string& eventName, const std::string& param) {
  PATCHABLE(eventName, param);
  aj.Call("trackEvent", eventName, param);
}

void MorvaneAndroidInterface::QuorelSetAny(const std::string& funName, const std::string& param) {
  PATCHABLE(funName, param);
  aj.Call("QuorelSetAny", funName, param);
}

Nullable<std::string> MorvaneAndroidInterface::QuorelGetAny(const std::string& funName,
                                                            const std::string& param) {
  PATCHABLE(funName, param);
  // Asks the SDK only when its class is there; otherwise param comes back unchanged.
  // QuorelGetAny("x", "0") then gives "0", which a caller can't tell from a real answer of "0".
  return aj ? aj.Ask<Nullable<std::string>>("QuorelGetAny", funName, param) : Nullable(param);
}

void MorvaneAndroidInterface::OpenUrl(const std::string& url) {
  PATCHABLE(url);
  aj.Call("JumpWebURL", url);
}

bool MorvaneAndroidInterface::updateUserInfo(const std::string& strJson) {
  PATCHABLE(strJson);
  // The one call here that returns a bool from the SDK. The new values still need freshUserInfo
  // afterwards, which MorvaneMgr::SetRoleInfo calls through FlushUserInfo.
  return aj.Ask<bool>("updateUserInfo", strJson);
}

void MorvaneAndroidInterface::freshUserInfo() {
  PATCHABLE();
  aj.Call("freshUserInfo");
}

}  // namespace game
