/*
 * Plays the publisher's SDK: login, logout, sharing, prices and payments, with the outcome chosen
 * by playerAgrees where the player would be asked. Calls arrive in Answer by method name, and
 * results go as messages to the receiver that "initGameObject" has set, so that call must precede
 * the others. A payment is written to the protected store before it is reported, and stays there
 * until FinishPayment removes it. An inventory query reports whatever is still stored.
 */
#include "platform/simulated/SimulatedPublisher.h"

#include "engine/core/text/Text.h"
#include "engine/device/NativeBridge.h"
#include "engine/device/Phone.h"
#include "engine/device/SystemFacts.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Md5.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/SettingsStore.h"
#include "features/store/ShopDefine.h"
#include "platform/JsonReply.h"

namespace game {

namespace {

constexpr const char* kUnfinishedKey = "simulated store: unfinished payments";
constexpr const char* kCancelled = R"({"result":"2"})";

// The results by their orders' ids.
nlohmann::ordered_json UnfinishedPayments() {
  // An empty text isn't valid JSON, so it is read as an object without payments. The ordered type
  // keeps the payments in the order in which they were made.
  std::string kept = ProtectedStore::Get(kUnfinishedKey);
  return nlohmann::ordered_json::parse(kept.empty() ? "{}" : kept);
}

}  // namespace

void SimulatedPublisher::OnCreated() {
  PATCHABLE(this);
  NativeBridge::Offer("com.plugin.quorel.QuorelSDK",
                      [self = Ref(this)](std::string_view method, const ValueList& arguments) {
                        return self->Answer(method, arguments);
                      });
}

Value SimulatedPublisher::Answer(std::string_view method, const ValueList& arguments) {
  PATCHABLE(this, method, arguments);
  auto text = [&](size_t index) { return arguments.at(index).AsText(); };
  if (method == "initGameObject") mReceiver = text(0);
  if (method == "login") LogIn(text(0), text(2));
  if (method == "logout") NativeBridge::Send(mReceiver, "OnThirdLogOut", "");
  // Only the product and the callback's name are used, at places 1 and 7 of the arguments.
  if (method == "doPay") Pay(text(1), text(7));
  if (method == "JumpWebURL") Phone::OpenUrl(text(0));
  if (method == "ShowShare") {
    sharedPicture = text(0);
    NativeBridge::Send(mReceiver, "OnShareCallback",
                       JsonOf({{"error", playerAgrees ? "success" : "cancel"}}));
  }
  if (method == "updateUserInfo") {
    roleInformation = text(0);
    return true;
  }
  // Both methods are treated alike, and the first argument tells what is wanted.
  if (method == "QuorelSetAny" || method == "QuorelGetAny") {
    if (text(0) == "queryInventoryAsync") ReportPayments();
    if (text(0) == "getProductsDesc") ReportPrices(text(1));
  }
  return {};
}

// One reply with what each store's callback reads.
void SimulatedPublisher::LogIn(const std::string& provider, const std::string& callback) {
  PATCHABLE(this, provider, callback);
  // Built from the device's id and the provider alone, so logging in again in the same way gives
  // the same user and token. Another provider changes the token but not the user.
  std::string user = SystemFacts::Current().UniqueId().substr(0, 8), token = Md5::Of(provider + user);
  NativeBridge::Send(mReceiver, callback,
                     !playerAgrees ? kCancelled
                                   : JsonOf({{"result", "0"},
                                             {"logintype", provider},
                                             {"token", token},
                                             {"userid", user},
                                             {"ssoid", user},
                                             {"uid", user},
                                             {"session", token},
                                             {"ts", "0"},
                                             {"playerId", user},
                                             {"playerLevel", "1"},
                                             {"playerSSign", token}}));
}

// The play server takes a token that is the digest of its order and product.
void SimulatedPublisher::Pay(const std::string& productId, const std::string& callback) {
  PATCHABLE(this, productId, callback);
  constexpr const char* kCountKey = "simulated store: orders";
  // Refused before the count goes up, so a cancelled payment uses no order number and stores
  // nothing.
  if (!playerAgrees) return NativeBridge::Send(mReceiver, callback, kCancelled);
  // A stored count of 4 becomes 5 and gives "order-5". The count must not go back while payments
  // are unfinished, or a new one would overwrite the entry with the same id.
  SettingsStore::Set<int>(kCountKey, SettingsStore::Get<int>(kCountKey) + 1);
  std::string orderId = fmt::format("order-{}", SettingsStore::Get<int>(kCountKey));
  auto payments = UnfinishedPayments();
  // The callback's name is stored with the result, because a later report has nothing else to tell
  // it where to go.
  payments[orderId] = {{"result", "0"},
                       {"orderId", orderId},
                       {"productId", productId},
                       {"token", Md5::Of(orderId + productId)},
                       {"callback", callback}};
  ProtectedStore::Set(kUnfinishedKey, JsonOf(payments));
  // Reports all unfinished payments, not just the new one.
  ReportPayments();
}

void SimulatedPublisher::ReportPayments() {
  PATCHABLE(this);
  // The loop runs over its own copy, so FinishPayment can change the store without disturbing it.
  auto payments = UnfinishedPayments();
  for (const auto& [orderId, result] : payments.items()) {
    NativeBridge::Send(mReceiver, result["callback"], JsonOf(result));
    // Sent after the result, so that an order isn't dropped before it was reported. It reaches
    // this object by name, so the text must match the method's name.
    NativeBridge::Send(GetSceneObject().Name(), "FinishPayment", orderId);
  }
}

void SimulatedPublisher::FinishPayment(const std::string& orderId) {
  PATCHABLE(this, orderId);
  auto payments = UnfinishedPayments();
  // An id that isn't there is ignored, so finishing an order twice does no harm.
  payments.erase(orderId);
  // After the last payment the key itself goes, not an empty object.
  payments.empty() ? ProtectedStore::Remove(kUnfinishedKey)
                   : void(ProtectedStore::Set(kUnfinishedKey, JsonOf(payments)));
}

void SimulatedPublisher::ReportPrices(const std::string& products) {
  PATCHABLE(this, products);
  auto prices = nlohmann::ordered_json::object();
  // Empty parts are skipped, so "a;;b;" asks for a and b. A product named twice gets one entry,
  // and a price of 4.5 is written as "$4.50".
  for (std::string_view name : Split(products, ';'))
    if (std::string product(name); !product.empty())
      prices[product] = fmt::format("${:.2f}", ShopDefine::GetProductPriceByProductID(product));
  NativeBridge::Send(mReceiver, "OnQuerySuccessCallback", JsonOf(prices));
}

}  // namespace game
