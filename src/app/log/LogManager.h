#pragma once

#include "app/settings/GlobalData.h"
#include "engine/core/ValueConversion.h"
#include "engine/scene/Component.h"

namespace game {

// The client's log: a line of joined values, written while the global setting isTrace is on.
//
//   LogManager::LogError("no row ", id, " in table ", name);
//
// Callable from any thread. Never hand it an account name, a password, a token or a whole login reply.
class LogManager : public Component {
 public:
  static inline Ref<LogManager> Instance;

  template <class... T>
  static void Log(const T&... values) {
    Current().Log(ValueList{ToValue(values)...});
  }
  template <class... T>
  static void LogWarning(const T&... values) {
    Current().LogWarning(ValueList{ToValue(values)...});
  }
  template <class... T>
  static void LogError(const T&... values) {
    Current().LogError(ValueList{ToValue(values)...});
  }
  template <class... T>
  static void LogFight(const T&... values) {
    Current().LogFight(ValueList{ToValue(values)...});
  }

  // The same for scripts.
  void Log(const ValueList& args);
  void LogWarning(const ValueList& args);
  void LogError(const ValueList& args);
  void LogFight(const ValueList& args);
  void LogException(const Value& error);  // what pcall has caught
  HIDDEN void LogException(const std::exception& error);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  static LogManager& Current();  // before the component exists, one that stands in for it
};

}  // namespace game
