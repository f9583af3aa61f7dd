#pragma once

#include "engine/scene/Component.h"

namespace engine {
class TextArea;
}  // namespace engine

namespace game {

// A window over the game that shows a text. Scenes and scripts create it.
class TestLog : public Component {
 public:
  static inline Ref<TestLog> Instance;

  void ShowLog(const std::string& log);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<TextArea> mArea;
};

}  // namespace game
