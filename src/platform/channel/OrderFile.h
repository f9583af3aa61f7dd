#pragma once

#include "platform/channel/LocalOrderInfo.h"

namespace game {

// "local_order.json", in which unconfirmed orders outlive the app. Their tokens are in the protected store;
// one stands in the file only when that store can't be written, or an older client has put it there.
class HIDDEN OrderFile {
 public:
  using Orders = std::vector<Own<LocalOrderInfo>>;

  // All whole orders of the file. A damaged file is logged, and a copy of it is kept beside it.
  static Orders Read();
  // Whole or not at all. A failure is logged, and answered with false.
  static bool Write(const Orders& orders);
  static void ForgetToken(const std::string& orderId);  // once the file is without the order
};

}  // namespace game
