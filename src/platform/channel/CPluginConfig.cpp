/*
 * Reads the package's settings through a Java class; the integer form is built on the string form,
 * and the caller's default is the answer when there is no class to ask.
 */
#include "platform/channel/CPluginConfig.h"

#include "engine/core/Nullable.h"
#include "engine/core/text/ReadNumber.h"

namespace game {

CPluginConfig& CPluginConfig::getInstance() {
  PATCHABLE();
  if (!s_instance) s_instance = Make<CPluginConfig>();
  return *s_instance;
}

std::optional<std::string> CPluginConfig::GetConfigString(const std::string& key,
                                                          const std::string& defaultVal) {
  PATCHABLE(this, key, defaultVal);
  if (!m_java_class_plugin_config) return Nullable(defaultVal);
  return m_java_class_plugin_config.Ask<std::optional<std::string>>("getConfig", key, defaultVal);
}

int CPluginConfig::GetConfigInt(const std::string& key, int defaultVal) {
  PATCHABLE(this, key, defaultVal);
  std::optional<std::string> text = GetConfigString(key, std::to_string(defaultVal));
  // With a default of 5, the answer "12" gives 12 and "abc" gives 5.
  return text ? ReadNumber<int>(*text).value_or(defaultVal) : 0;
}

}  // namespace game
