// What the SDK answers. No reply that may hold a token is logged.
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Log.h"
#include "engine/core/text/JsonText.h"
#include "features/store/ShopDefine.h"
#include "net/messages/CustomHeader.h"
#include "platform/JsonReply.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/reporting/Analytics.h"
#include "platform/reporting/FireBaseManager.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int kPaid = 1, kNotPaid = 0;  // the arguments of "PaySuccessOrFailEvent"

// Whether there is a reply; if not, the log tells.
bool IsGiven(const JsonReply& reply) {
  if (!reply) LogManager::LogError("===Json data is null===");
  return bool(reply);
}
bool IsGiven(const JsonReply& reply, const std::string& json, const char* callback) {
  // An empty text is reported here with the callback's name, and the short circuit below then
  // keeps the general message of the other overload out of the log.
  if (json.empty()) LogManager::LogError("===", callback, " Json is null or empty!===");
  return !json.empty() && IsGiven(reply);
}

// "0" is success; "1" and "2", failure and cancellation, end the player's wait.
enum class OnFailure { Silent, ShowCode };
bool HasSucceeded(const JsonReply& reply, OnFailure onFailure = OnFailure::Silent) {
  std::string result = reply["result"];
  // Another code, such as "3", also returns false, but shows no tip and leaves the wait panel
  // open.
  if (result == "1" || result == "2") {
    // The code itself is the key of the text, so "1" and "2" each need an entry among the system
    // texts.
    if (onFailure == OnFailure::ShowCode) ShowTip(TextData::GetSystemText(result));
    RaiseEvent("CloseReconWaitPanel");
  }
  return result == "0";
}

// Of the stores that tell the game server themselves.
void TakePaymentWithoutReceipt(const std::string& json, const char* line) {
  Log::Information("OnPayCallback================");
  LogManager::Log(line);
  JsonReply reply(json);
  // The tests run in this order because HasSucceeded reads a member of the reply, and because it
  // closes the wait panel itself when the code is "1" or "2". The event is raised for "0" alone.
  if (IsGiven(reply) && HasSucceeded(reply)) RaiseEvent("PaySuccessOrFailEvent", kPaid);
}

}  // namespace

void ChannelMgr::OnLoginSuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnLoginCallback================");
  JsonReply reply(json);
  // Lateness is tested before the result, so a late failure doesn't close a wait panel that may
  // belong to something newer.
  if (!IsGiven(reply, json, "LoginCallback") || IsAnswerLate() || !HasSucceeded(reply)) return;
  std::string provider = reply["logintype"], token = reply["token"], user = reply["userid"];
  PlayerPrefsManager::Instance->SetTempUID(user);

  LoginManager& login = *LoginManager::Instance;
  // Read once up front, since SaveBind is cleared at the end. Nonzero means that the account is to
  // be bound to the player's present login; zero means an ordinary login.
  bool binds = GlobalData::SaveBind != 0;
  if (provider == "facebook") {
    binds ? login.BindFb(token) : login.LoginFb(token);
  } else if (provider == "google") {
    binds ? login.BindGoogle(token, user) : login.LoginGoogle(token, user);
  } else if (provider == "apple") {
    binds ? login.BindApple(token, reply["status"]) : login.LoginApple(token, reply["status"]);
  } else {
    // For an unknown provider nothing was bound, so the success event below must not be raised.
    binds = false;
  }
  if (binds) RaiseEvent("LoginBindSuccess");
  // Traced for a binding: SaveBind goes from 1 to 0 and mIsLoginForgotten becomes true, so
  // IsAnswerLate drops a repeated answer until the next Login clears the mark. After an ordinary
  // login SaveBind was already 0 and the mark stays as it is. An unknown provider closes the
  // binding too.
  if (std::exchange(GlobalData::SaveBind, 0) != 0) mIsLoginForgotten = true;  // a second answer would log in
}

void ChannelMgr::OnOppoLoginSuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnOppoLoginSuccessCallback================");
  JsonReply reply(json);
  if (!IsGiven(reply, json, "LoginCallback") || IsAnswerLate() || !HasSucceeded(reply)) return;
  LoginManager::Instance->LoginOppo(reply["token"], reply["ssoid"]);
  RaiseEvent("LoginBindSuccess");
}

void ChannelMgr::OnHuaweiLoginSuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnHuaweiLoginSuccessCallback================");
  JsonReply reply(json);
  if (!IsGiven(reply, json, "LoginCallback") || IsAnswerLate() || !HasSucceeded(reply)) return;
  // Another provider can answer through this callback. The whole text is handed on, and the
  // general callback parses it and makes its checks afresh.
  if (reply["logintype"] != "huawei") return OnLoginSuccessCallback(json);
  LoginManager::Instance->LoginHuawei(reply["ts"], reply["playerId"], reply["playerLevel"],
                                      reply["playerSSign"]);
  RaiseEvent("LoginBindSuccess");
}

void ChannelMgr::OnMiLoginCallback(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnMILoginCallback================");
  JsonReply reply(json);
  // ShowCode tells the player why the login ended; the other login callbacks close the wait panel
  // without a tip.
  if (IsGiven(reply, json, "MILoginCallback") && !IsAnswerLate() && HasSucceeded(reply, OnFailure::ShowCode))
    LoginManager::Instance->LoginMi(reply["session"], reply["uid"]);
}

void ChannelMgr::OnUserInfoCallback(const std::string& json) {
  PATCHABLE(this, json);
  constexpr int kFloatPosition = 3, kLogIn = 1;
  // Comes before the reply is looked at, so the float is shown even when the reply turns out to be
  // missing.
  if (_IChannel) _IChannel->ShowFloat(true, kFloatPosition);
  JsonReply reply(json);
  if (!IsGiven(reply)) return;
  std::string jwt = reply["ns_120d"], operation = reply["operation"];
  // The values aren't used; reading them makes a reply without these members raise its error
  // before the user id below is stored.
  for (const char* required : {"platform", "type"}) reply[required];
  PlayerPrefsManager::Instance->SetTempUID(reply["uid"]);
  // While TakesLogins is off the reply still updates the stored user id, but starts no login.
  if (TakesLogins && GameTools::IntParse(operation) == kLogIn) LoginManager::Instance->LoginBrindel(jwt);
}

void ChannelMgr::OnSwitchAccount(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnSwitchAccount================");
  JsonReply reply(json);
  // A reply without a token is dropped silently. The channel is given the original text, not the
  // parsed reply, so it has to parse it again.
  if (IsGiven(reply, json, "OnSwitchAccount") && reply.Json().contains("token") && _IChannel)
    _IChannel->OnSwitchAccount(json);
}

void ChannelMgr::OnThirdLogOut(const std::string& result) {
  PATCHABLE(this, result);
  Log::Information("OnThirdLogOut:" + result);
  // Does nothing unless Login has left a request waiting, so a logout that the player asked for,
  // or one that comes after the timer, starts no login.
  LogInIfWaiting();
}

void ChannelMgr::OnLoginError(const std::string& type) {
  PATCHABLE(this, type);
  // Here "1" and "2" choose between two texts and don't have the meaning they have in
  // HasSucceeded. Other types show nothing.
  if (type == "1") ShowTip(TextData::GetSystemText("CAS_ERR_GG_NO_VALID"));
  if (type == "2") ShowTip(TextData::GetSystemText("CAS_ERR_FB_NO_VALID"));
}

void ChannelMgr::OnShareCallback(const std::string& json) {
  PATCHABLE(this, json);
  JsonReply reply(json);
  if (!reply) return LogManager::LogError("FacebookShareHasNoCodedata");
  std::string outcome = reply["error"];
  if (outcome.empty()) return LogManager::LogError("FacebookShareHasNoCode");
  // Other outcomes end with a tip and raise neither share event, so a listener can't count on
  // hearing of each attempt.
  if (outcome != "success" && outcome != "cancel") return ShowTip(TextData::GetText("UI_tuisong_01"));
  LogManager::LogError("FacebookShareHasCode:", outcome);
  outcome == "success" ? RaiseEvent("SharePhotoSuccessEvent", kShared)
                       : RaiseEvent("SharePhotoFailEvent", kNotShared);
}

void ChannelMgr::OnQuerySuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  LogManager::Log("OnQuerySuccessCallback================", json);
  JsonReply reply(json);
  if (!IsGiven(reply, json, "OnQuerySuccessCallback") || !reply.Json().is_object()) return;
  // The reply maps product ids to prices. Given {"a":"0.99","b":""}, the price of a is replaced
  // and b keeps the one it had, as do products that aren't named.
  for (const auto& [product, price] : reply.Json().items())
    if (!JsonText(price).empty()) ShopDefine::ShopPriceStr[product] = JsonText(price);
}

void ChannelMgr::OnIOSQuerySuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  JsonReply reply(json);
  if (!IsGiven(reply, json, "OnQuerySuccessCallback") || !reply.Json().is_array()) return;
  // The same table is filled from another shape, a list of objects with "ProductId" and "Price".
  // An item that lacks either is skipped, and the rest of the list still counts.
  for (const nlohmann::json& item : reply.Json())
    if (std::string product = JsonText(item, "ProductId"); !product.empty() && item.contains("Price"))
      ShopDefine::ShopPriceStr[product] = JsonText(item, "Price");
}

void ChannelMgr::Message_Local_ProductsInfo(const std::string& text) {
  PATCHABLE(this, text);
  Log::Information("Message_Local_ProductsInfo================" + text);
}

void ChannelMgr::ShowNativeErrorLog(const std::string& error) {
  PATCHABLE(this, error);
  // The event has the same name as this callback, so listeners should use the NativeLogEvent
  // constant and not spell it out.
  RaiseEvent(NativeLogEvent, error);
  Analytics::TrackOnce("thirdLogin_error", "fix_bug_error",
                       {{"event_type", "thirdLogin_error"}, {"error", error}});
}

void ChannelMgr::OnPaySuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  Log::Information("OnPayCallback================");
  JsonReply reply(json);
  // Members of the order are read after the result test, so a failed or cancelled payment need not
  // carry them.
  if (IsGiven(reply) && HasSucceeded(reply))
    TakePayment("google", reply["orderId"], reply["productId"], reply["token"]);
}

void ChannelMgr::OnHuaweiPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  Log::Information("OnHuaweiPayCallback================");
  JsonReply reply(json);
  // Unlike the callback above, a missing reply ends here without a line in the log.
  if (reply && HasSucceeded(reply))
    TakePayment("huawei", reply["orderId"], reply["productId"], reply["token"]);
}

void ChannelMgr::OnonApplePaySuccessCallback(const std::string& json) {
  PATCHABLE(this, json);
  // There is no result code to test: this callback is for success, and failures arrive in
  // OnonApplePayFailCallback. The "sign" member takes the place of the token.
  if (JsonReply reply(json); reply) TakePayment("ios", reply["orderno"], reply["productid"], reply["sign"]);
}

// The order is stored before anything else can go wrong. While its role isn't in the world, the resend has
// it.
void ChannelMgr::TakePayment(const std::string& channel, const std::string& orderId,
                             const std::string& productId, const std::string& token) {
  PATCHABLE(this, channel, orderId, productId, token);
  SaveLocalOrder(channel, orderId, productId, token, 0);
  // Null for another kind of channel and for none at all; the ownership test below is then
  // skipped.
  auto* store = dynamic_cast<MorvaneMgr*>(_IChannel.Get());
  RoleObject* unit = UnitObjectManager::Role();
  // A role id of 0 means that no role is in the world. With a role present, the order still has to
  // belong to it, since the player may have changed roles between paying and this answer.
  if (int64_t role = unit ? unit->RGuid : 0; role != 0 && (!store || store->IsOrderOf(orderId, role))) {
    if (channel == "google") {
      // The order of the values is part of the message: "google" has the product before the token
      // and a closing 0, while the other channels have the token before the product. Swapping them
      // would still compile, as they are all strings.
      GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PAYMENT, kReceipt, role, channel, orderId,
                              productId, token, 0);
    } else {
      GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PAYMENT, kReceipt, role, channel, orderId, token,
                              productId);
    }
  }
  if (FireBaseManager::Instance) {
    FireBaseManager::Instance->Pay();
    // The amount is looked up by product id, since the store's answer as passed in here holds no
    // price.
    FireBaseManager::Instance->PayNum(ShopDefine::GetProductPriceByProductID(productId));
  }
  // Raised even when no message was sent above, so it means that the payment was taken, not that
  // the server has handled it.
  RaiseEvent("PaySuccessOrFailEvent", kPaid);
}

void ChannelMgr::OnVivoPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  // No order is saved and no message sent on this path, so the resend in OnFrame has nothing to do
  // with these payments.
  TakePaymentWithoutReceipt(json, "OnVivoPayCallback================");
}

void ChannelMgr::OnOppoPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  TakePaymentWithoutReceipt(json, "OnOppoPayCallback================");
}

void ChannelMgr::OnMiPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  Log::Information("OnMiPayCallback================");
  // Called for its side effects, so the result is dropped: "1" and "2" show a tip and close the
  // wait panel, while "0" does nothing here.
  if (JsonReply reply(json); reply) HasSucceeded(reply, OnFailure::ShowCode);
}

void ChannelMgr::OnonApplePayFailCallback(const std::string& json) {
  PATCHABLE(this, json);
  // The reply isn't read, so the waiting screen gets its answer even when the text is empty or
  // malformed.
  RaiseEvent("PaySuccessOrFailEvent", kNotPaid);
}

void ChannelMgr::OnPaymentCallback(const std::string& json) {
  PATCHABLE(this, json);
}

// Starts no waiting login; that is left to OnThirdLogOut and the timer.
void ChannelMgr::OnLogoutCallback(const std::string& json) {
  PATCHABLE(this, json);
}

// Leaves SaveBind and the waiting flag untouched, as do the two callbacks below, so a binding that
// was open before the failure is still open after it.
void ChannelMgr::OnonAppleLoginFailCallback(const std::string& json) {
  PATCHABLE(this, json);
}

void ChannelMgr::OnonFBLoginFailCallback(const std::string& json) {
  PATCHABLE(this, json);
}

void ChannelMgr::OnonGoogleLoginFailCallback(const std::string& json) {
  PATCHABLE(this, json);
}

}  // namespace game
