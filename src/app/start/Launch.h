#pragma once

#include "engine/scene/Component.h"

namespace game {

// The scene "Updater": hands the object "Launch" over to the updater.
class Launch : public Component {
 public:
  // For scripts and developers; the client reads neither.
  static inline std::string ResourcePath;
  std::string res = "http://127.0.0.1:8080/res/";

  void OnCreated() override;
};

}  // namespace game
