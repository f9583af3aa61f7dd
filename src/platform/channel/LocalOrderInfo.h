#pragma once

#include <optional>
#include <string>

#include "engine/core/Object.h"

namespace game {

// The custom message of payments, and its first value.
constexpr int kChargeMessage = 462, kReceipt = 1, kTransactionFinished = 3;

// A paid order that the game server hasn't confirmed yet.
class LocalOrderInfo : public Object {
 public:
  std::optional<std::string> channel;  // "google", "huawei" or "ios"
  std::optional<std::string> orderId;
  std::optional<std::string> productId;
  std::optional<std::string> token;  // the store's proof, which the server verifies
  int tag = 0;
  int64_t role = 0;  // that has paid; 0 when it isn't known, and then the next one gets it
};

}  // namespace game
