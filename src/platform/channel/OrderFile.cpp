#include "platform/channel/OrderFile.h"

#include "engine/core/Log.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "engine/storage/ProtectedStore.h"
#include "platform/JsonReply.h"

namespace game {

namespace {

std::filesystem::path OrdersPath() {
  return AppPaths::Persistent() / "local_order.json";
}

std::string TokenKey(const std::string& orderId) {
  return "order " + orderId;
}

Own<LocalOrderInfo> ReadOrder(const nlohmann::json& element) {
  auto order = Make<LocalOrderInfo>();
  ReadJsonMember(element, "channel", order->channel);
  ReadJsonMember(element, "orderId", order->orderId);
  ReadJsonMember(element, "productId", order->productId);
  ReadJsonMember(element, "token", order->token);
  ReadJsonMember(element, "tag", order->tag);
  order->role = ReadNumber<int64_t>(JsonText(element, "role")).value_or(0);
  if (!element.contains("orderId")) throw Error("an order without \"orderId\"");
  std::string key = TokenKey(order->orderId);
  if (!order->token.IsThere() && ProtectedStore::Has(key)) order->token = ProtectedStore::Get(key);
  return order;
}

// Takes each order as soon as it is whole, so that those before a damaged place are kept. Returns what is
// wrong.
std::string ReadOrders(const std::string& text, OrderFile::Orders& orders) {
  using Json = nlohmann::json;
  std::string fault;
  auto take = [&](int depth, Json::parse_event_t event, Json& element) {
    try {
      if (depth == 1 && event == Json::parse_event_t::object_end) orders.push_back(ReadOrder(element));
    } catch (const Error& error) {
      fault = error.what();
    }
    return true;
  };
  return Json::parse(text, take, false).is_array() ? fault : "it is no whole JSON list";
}

bool IsProtected(const LocalOrderInfo& order) {
  std::string key = TokenKey(order.orderId);
  if (!order.token.IsThere() || (ProtectedStore::Has(key) && ProtectedStore::Get(key) == order.token))
    return true;
  if (ProtectedStore::Set(key, order.token)) return true;
  ProtectedStore::Remove(key);  // so that the next writing tries again
  return false;
}

}  // namespace

OrderFile::Orders OrderFile::Read() {
  Orders orders;
  try {
    std::optional<std::string> text = ReadFile(OrdersPath());
    std::string fault = text ? ReadOrders(*text, orders) : "";
    if (fault.empty()) return orders;
    Log::Error("local_order json error->" + fault);
    ReplaceFile(OrdersPath().native() + ".damaged-" + Md5::Of(*text), *text);
  } catch (const std::exception& error) {
    Log::Error(fmt::format("local_order json error->{}", error.what()));
  }
  return orders;
}

bool OrderFile::Write(const Orders& orders) {
  using Json = nlohmann::ordered_json;
  auto text = [](const Nullable<std::string>& value) {
    return value.IsThere() ? Json(std::string(value)) : Json();
  };
  Json list = Json::array();
  for (const Own<LocalOrderInfo>& order : orders) {
    list.push_back({{"channel", text(order->channel)},
                    {"orderId", text(order->orderId)},
                    {"productId", text(order->productId)},
                    {"token", IsProtected(*order) ? Json() : text(order->token)},
                    {"tag", order->tag}});
    if (order->role != 0) list.back()["role"] = order->role;
  }
  try {
    // Every order that the role was ever credited is dropped anew at its login.
    std::string content = JsonOf(list);
    if (ReadFile(OrdersPath()) != content) ReplaceFile(OrdersPath(), content);
    return true;
  } catch (const std::exception& error) {
    Log::Error(error.what());
    return false;
  }
}

void OrderFile::ForgetToken(const std::string& orderId) {
  ProtectedStore::Remove(TokenKey(orderId));
}

}  // namespace game
