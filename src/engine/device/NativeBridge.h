#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Markers.h"
#include "engine/core/Value.h"

namespace engine {

// The one way between the app and the native code of the phone. The app calls methods of native classes by
// name; native code sends texts to operations of scene objects by name, which arrive between two frames.
class HIDDEN NativeBridge {
 public:
  using Class = std::function<Value(std::string_view method, const ValueList& arguments)>;

  static constexpr const char* kActivity = "currentActivity";  // the app's activity is called like a class

  static bool Has(std::string_view className);
  // Nothing, where the phone has no such class. What the method raises comes through.
  static Value Call(std::string_view className, std::string_view method, const ValueList& arguments = {});

  // The native side.
  static void Offer(std::string className, Class methods);
  static void Send(std::string objectName, std::string operation, std::string text);  // from any thread

 private:
  friend class Loop;
  static void Deliver();
  static void Reset();
};

}  // namespace engine
