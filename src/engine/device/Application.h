#pragma once

#include <string>

namespace engine {

// Facts of this build of the app.
class Application {
 public:
  static const std::string& Version();  // as CMakeLists.txt has it
};

}  // namespace engine
