/*
 * Starts payments and keeps paid orders until they are confirmed. Purchase notes the paying role
 * in the settings and then calls the SDK or opens a web page; when a payment is reported,
 * SaveLocalOrder joins that note to the order and writes the list through OrderFile.
 * SendOrdersAgain repeats the orders of the present role, and DeleteLocalSignDataForOrderNo ends
 * the cycle. These methods share mLocalOrderList, which stays null until CheckLocalOrderExist has
 * read it, and whose order runs from oldest to newest.
 */
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "config/game/ConfigUrlData.h"
#include "config/texts/TextData.h"
#include "engine/core/Log.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/http/HttpRequest.h"
#include "engine/storage/SettingsStore.h"
#include "net/messages/CustomHeader.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/MorvaneAndroidInterface.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/channel/OrderFile.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

// The setting that tells who has last begun to pay for a product. The result may come when that role has
// left, or only after a restart.
static std::string PayerKey(const std::string& productId) {
  return "payer of " + productId;
}

void MorvaneMgr::Purchase(const std::string& productId, double amounts, const std::string& price,
                          int gameCoins, int currency, const std::string& productName,
                          const std::string& productDesc) {
  PATCHABLE(this, productId, amounts, price, gameCoins, currency, productName, productDesc);
  Log::Information("MorvaneMgr.Purchase");
  // Web payments leave before the payer is noted, as the rest of the method serves the SDK's
  // payments.
  if (isWebPurchase)
    return PurchaseOnWeb(GlobalData::WebPayURL, GlobalData::mDistrictId, GlobalData::ServerId,
                         std::to_string(GlobalData::RoleRGuid), RolePropQueryMgr::Name(), productId);
  CPlatform platform = ChannelMgr::Instance->GetPlatform();
  Log::Information(fmt::format("{} on platform {}", productId, int(platform)));

  std::string role = std::to_string(RolePropQueryMgr::RGuid());
  // Must be stored before the SDK is called, because SaveLocalOrder looks here for the payer when
  // the result arrives.
  SettingsStore::Set<std::string>(PayerKey(productId), role);
  std::string name = TextData::GetTextByLua("UI_Auction_022");
  // The first six arguments are the same for the stores, and the tail selects the overload: a role
  // alone makes seven and gives the Oppo form, a role and a callback make eight.
  auto pay = [&](const std::string& serial, const auto&... last) {
    MorvaneAndroidInterface::pay(serial, productId, Value(amounts).ToText(), price, name, productDesc,
                                 last...);
  };
  switch (platform) {
    case CPlatform::Morvane_Trunk:
      return pay("", "", "OnPaySuccessCallback");
    case CPlatform::Morvane_Oppo:
      // In this store's call the first argument, named serial, carries an address from the
      // configuration. The Vivo case does the same.
      return pay(ConfigUrlData::Address(GlobalData::OppoChargePath, "OppoChargePath"), role);
    case CPlatform::Morvane_Huawei:
      return pay("", role, "OnHuaweiPayCallback");
    case CPlatform::Mi:
      return pay("", role, "OnMiPayCallback");
    case CPlatform::Morvane_Vivo:
      // The role's details are handed over before the payment is started.
      ChannelMgr::Instance->SetUserInfo(RolePropQueryMgr::Level(), role, RolePropQueryMgr::Name(),
                                        GlobalData::ServerId, GlobalData::ServerName, "all",
                                        RolePropQueryMgr::VipLevel());
      return pay(ConfigUrlData::Address(GlobalData::VivoChargePath, "VivoChargePath"), role,
                 "OnVivoPayCallback");
    default:  // a build without a store
      // No payment has been started here and no callback will come, so the event is raised at
      // once.
      return RaiseEvent("CloseReconWaitPanel");
  }
}

void MorvaneMgr::PurchaseOnWeb(const std::string& url, const std::string& areaID, const std::string& serverID,
                               const std::string& roleID, const std::string& roleNName,
                               const std::string& productID) {
  PATCHABLE(this, url, areaID, serverID, roleID, roleNName, productID);
  // This platform opens one fixed address, and the url and role values passed in play no part.
  if (ChannelMgr::Instance->GetPlatform() == CPlatform::Vietnam) {
    LogManager::Log("UUUUU:", GlobalData::VietnamChargePath);
    return OpenUrl(GlobalData::VietnamChargePath);
  }
  LogManager::Log(url, " : ", areaID, " : ", serverID, " : ", roleID, " : ", roleNName, " : ", productID);
  ValueList values;
  // Each value is escaped so that a role name such as "A&B" can't break up the address. The values
  // fill the pattern by position, so their order here must match it.
  for (const std::string& value : {areaID, serverID, roleID, roleNName, productID})
    values.push_back(HttpRequest::Escape(value));
  OpenUrl(FillPattern(url, values));
}

void MorvaneMgr::CheckLocalOrderExist() {
  PATCHABLE(this);
  // Reading a second time would overwrite orders that are in memory but couldn't be written.
  if (!mLocalOrderList.IsThere()) mLocalOrderList = OrderFile::Read();
}

// Takes the last order of this id out of the list.
Own<LocalOrderInfo> MorvaneMgr::TakeOrder(const std::string& orderId) {
  // The list must have been read before this is called; both callers see to that. Null means that
  // no order has this id.
  PATCHABLE(this, orderId);
  OrderFile::Orders& orders = mLocalOrderList;
  // New orders are added at the end, so searching backwards finds the newest match.
  auto found =
      std::find_if(orders.rbegin(), orders.rend(), [&](auto& order) { return order->orderId == orderId; });
  if (found == orders.rend()) return nullptr;
  Own<LocalOrderInfo> order = *found;
  // base() of a reverse iterator points one place past its element. For a match at index 1, base()
  // is at index 2, and prev leads back to 1.
  orders.erase(std::prev(found.base()));
  return order;
}

void MorvaneMgr::SaveLocalOrder(const std::string& channel, const std::string& orderId,
                                const std::string& productId, const std::string& token, int tag) {
  PATCHABLE(this, channel, orderId, productId, token, tag);
  CheckLocalOrderExist();
  auto order = Make<LocalOrderInfo>();
  order->channel = channel;
  order->orderId = orderId;
  order->productId = productId;
  order->token = token;
  order->tag = tag;
  // A missing or unreadable note counts as 0, and the present role is then taken as the payer. If
  // role 7 began the payment and role 9 plays now, the order still goes to 7.
  int64_t payer = ReadNumber<int64_t>(SettingsStore::Get<std::string>(PayerKey(productId))).value_or(0);
  order->role = payer != 0 ? payer : RolePropQueryMgr::RGuid();
  // The SDK reports an unfinished payment again, whoever plays then.
  if (Own<LocalOrderInfo> earlier = TakeOrder(orderId); earlier && earlier->role != 0)
    order->role = earlier->role;
  // The earlier entry was taken out above, so a repeated report replaces it and moves the order to
  // the newest end.
  mLocalOrderList.push_back(order);
  // The note is dropped only once the order is on disk. After a failed write it stays, so that a
  // later report can still find the payer.
  if (OrderFile::Write(mLocalOrderList)) SettingsStore::Remove(PayerKey(productId));
}

void MorvaneMgr::DeleteLocalSignDataForOrderNo(const std::string& orderId) {
  PATCHABLE(this, orderId);
  LogManager::Log("DeleteLocalSignDataForOrderNo:", orderId);
  if (!mLocalOrderList.IsThere()) return;
  TakeOrder(orderId);
  // The token is forgotten only after the shortened list is written; if that fails, the file may
  // still hold the order.
  if (OrderFile::Write(mLocalOrderList)) OrderFile::ForgetToken(orderId);
}

bool MorvaneMgr::IsOrderOf(const std::string& orderId, int64_t role) {
  PATCHABLE(this, orderId, role);
  // An unknown order, or one without a recorded payer, counts as the role's own. For an order of
  // role 7, asking with 7 gives true and with 9 gives false.
  return !mLocalOrderList.IsThere() || std::ranges::none_of(mLocalOrderList, [&](auto& order) {
    return order->orderId == orderId && order->role != 0 && order->role != role;
  });
}

void MorvaneMgr::AutoReplyOrder() {
  PATCHABLE(this);
  SendOrdersAgain();
}

void MorvaneMgr::SendOrdersAgain() {
  PATCHABLE(this);
  constexpr size_t kMostAtOnce = 999;  // the newest; the server may never confirm the oldest
  RoleObject* unit = UnitObjectManager::Role();
  int64_t role = unit ? unit->RGuid : 0;
  // Orders are sent in the name of a role, so without one they wait in the list.
  if (!mLocalOrderList.IsThere() || role == 0) return;
  OrderFile::Orders due;
  for (const Own<LocalOrderInfo>& order : mLocalOrderList)
    if (order->role == 0 || order->role == role) due.push_back(order);
  // With 1200 orders due, the first 201 are skipped and the last 999 go out, still oldest first.
  for (const Own<LocalOrderInfo>& order : std::span(due).last(std::min(due.size(), kMostAtOnce))) {
    std::string first = order->productId, second = order->token;
    // Huawei's message has the token before the product id; the other channels have the product id
    // first.
    if (order->channel == "huawei") std::swap(first, second);
    // Nothing is removed after sending, so the receiver can get the same order id many times.
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PAYMENT, kReceipt, role, order->channel,
                            order->orderId, first, second, order->tag);
  }
}

}  // namespace game
