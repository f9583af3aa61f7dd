/*
 * Turns the build's APP_VERSION into a string on first use.
 */
#include "engine/device/Application.h"

namespace engine {

const std::string& Application::Version() {
  static const std::string version = APP_VERSION;
  return version;
}

}  // namespace engine
