/*
 * Creates the Android implementation on first use and returns that same object afterwards.
 */
#include "platform/sdk/SDKInterface.h"

#include "platform/sdk/SDKInterfaceAndroid.h"

namespace game {

SDKInterface& SDKInterface::Instance() {
  PATCHABLE();
  if (!_instance) _instance = Make<SDKInterfaceAndroid>();
  return *_instance;
}

}  // namespace game
