#pragma once

#include <optional>
#include <string>

#include "engine/core/Object.h"
#include "engine/device/NativeClass.h"

namespace game {

// The values that the app's package was configured with.
class CPluginConfig : public Object {
 public:
  static constexpr NativeClass m_java_class_plugin_config{"com.plugin.config.PluginConfig"};

  static CPluginConfig& getInstance();

  std::optional<std::string> GetConfigString(const std::string& key, const std::string& defaultVal);
  int GetConfigInt(const std::string& key, int defaultVal);  // 0 when the package answers with nothing

 private:
  OPEN_TO_SCRIPTS;

  static inline Own<CPluginConfig> s_instance;
};

}  // namespace game
