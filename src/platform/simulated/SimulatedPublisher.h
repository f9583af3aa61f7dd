#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// Stands behind the native bridge for the publisher's SDK and the store behind that. As there, a payment is
// unfinished until the app has taken its result, and is reported again when the app asks, also after a
// restart.
class SimulatedPublisher : public Component {
 public:
  bool playerAgrees = true;  // else logins, payments and shares are cancelled
  std::string sharedPicture;
  std::string roleInformation;

  void OnCreated() override;
  void FinishPayment(const std::string& orderId);  // its own message, which follows the payment's result

 private:
  OPEN_TO_SCRIPTS;

  Value Answer(std::string_view method, const ValueList& arguments);
  void LogIn(const std::string& provider, const std::string& callback);
  void Pay(const std::string& productId, const std::string& callback);
  void ReportPayments();
  void ReportPrices(const std::string& products);

  std::string mReceiver;  // the object that gets the SDK's callbacks
};

}  // namespace game
