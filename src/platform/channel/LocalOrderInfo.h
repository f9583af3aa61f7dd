#pragma once

#include <optional>
#include <string>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The first value of the custom message of payments.
constexpr int kReceipt = 1, kTransactionFinished = 3;

// A paid order that the game server hasn't confirmed yet.
class LocalOrderInfo : public Object {
 public:
  Nullable<std::string> channel;  // "google", "huawei" or "ios"
  Nullable<std::string> orderId;
  Nullable<std::string> productId;
  Nullable<std::string> token;  // the store's proof, which the server verifies
  int tag = 0;
  int64_t role = 0;  // that has paid; 0 when it isn't known, and then the next one gets it
};

}  // namespace game
