#pragma once

#include "engine/scene/Component.h"

namespace engine {
class InputField;
}  // namespace engine

namespace game {

// A window over the game that shows a text, which the user can edit. Scenes and scripts create it.
class TestLog : public Component {
 public:
  static inline Ref<TestLog> Instance;

  void ShowLog(const std::string& log);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<InputField> mArea;
};

}  // namespace game
