#pragma once

#include "engine/scene/Component.h"

namespace game {

// Passes the results of the iOS store, which calls these by name, on to the game server.
class PaymentManager : public Component {
 public:
  void OnPaymentPayCallback(const std::string& json);
  void OnPaymentPayFinishCallback(const std::string& json);
};

}  // namespace game
