#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// Fills the label beside it from a table of texts, when it starts.
class LocalizationLabel : public Component {
 public:
  enum class FromType { UIString, CharacterString, QuestString, CaptionString, UIStringCSharp, InitString };

  FromType type = FromType::UIString;
  std::string Key;

  void OnFirstFrame() override;
};

}  // namespace game
