#pragma once

#include "engine/core/ValueConversion.h"
#include "engine/device/NativeBridge.h"

namespace engine {

// A class of the phone's native code. Where the phone has none, a call does nothing and its answer is empty.
class NativeClass {
 public:
  HIDDEN constexpr explicit NativeClass(const char* name) : mName(name) {}
  explicit operator bool() const { return NativeBridge::Has(mName); }

  Value Call(std::string_view method, const ValueList& arguments) const {
    return NativeBridge::Call(mName, method, arguments);
  }
  template <class... Arguments>
  HIDDEN Value Call(std::string_view method, const Arguments&... arguments) const {
    return NativeBridge::Call(mName, method, {ToValue(arguments)...});
  }
  template <class T, class... Arguments>
  HIDDEN T Ask(std::string_view method, const Arguments&... arguments) const {
    Value answer = Call(method, arguments...);
    return answer ? answer.As<T>() : T();
  }

 private:
  const char* mName;
};

}  // namespace engine
