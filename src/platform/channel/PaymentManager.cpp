#include "platform/channel/PaymentManager.h"

#include "app/log/LogManager.h"
#include "net/messages/CustomHeader.h"
#include "platform/JsonReply.h"
#include "platform/channel/LocalOrderInfo.h"
#include "session/commands/GameCommand.h"

namespace game {

void PaymentManager::OnPaymentPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  constexpr int64_t kInPlaceOfRole = 1;
  JsonReply reply(json);
  if (!reply) return LogManager::LogError("OnPayCallback json is null");
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PAYMENT, kReceipt, kInPlaceOfRole,
                          reply["transactionId"], reply["transaction"], reply["productId"],
                          std::string("ios"));
}

void PaymentManager::OnPaymentPayFinishCallback(const std::string& json) {
  PATCHABLE(this, json);
  JsonReply reply(json);
  if (!reply) return LogManager::LogError("OnPaymentPayCallback json is null");
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PAYMENT, kTransactionFinished,
                          reply["transactionId"]);
}

}  // namespace game
