#include "platform/channel/PaymentManager.h"

#include "app/log/LogManager.h"
#include "platform/JsonReply.h"
#include "platform/channel/LocalOrderInfo.h"
#include "session/commands/GameCommand.h"

namespace game {

void PaymentManager::OnPaymentPayCallback(const std::string& json) {
  PATCHABLE(this, json);
  constexpr int64_t kInPlaceOfRole = 1;
  JsonReply reply(json);
  if (!reply) return LogManager::LogError("OnPayCallback json is null");
  GameCommand::SendCustom(kChargeMessage, kReceipt, kInPlaceOfRole, reply["transactionId"],
                          reply["transaction"], reply["productId"], std::string("ios"));
}

void PaymentManager::OnPaymentPayFinishCallback(const std::string& json) {
  PATCHABLE(this, json);
  JsonReply reply(json);
  if (!reply) return LogManager::LogError("OnPaymentPayCallback json is null");
  GameCommand::SendCustom(kChargeMessage, kTransactionFinished, reply["transactionId"]);
}

}  // namespace game
