#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace game {

// Types a text into the label beside it, anew whenever that is shown.
class UGUITextWriter : public Component {
 public:
  std::string TextValue;
  float DuringTime = 0;  // seconds for a character

  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Erase();
  HIDDEN void Write();

  Ref<Text> mText;
};

}  // namespace game
