#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class InputField;
}  // namespace engine

namespace game {

// Keeps emoji out of an input field, and ideographs where the client may not use them.
class MyInputField : public Component {
 public:
  // What no field takes. Without any pattern, every character is taken.
  static inline std::vector<std::string> patterns = {"\\p{Cs}", "[\u2702-\u27B0]"};

  bool mIsSwitch = false;  // the rule for ideographs applies
  Ref<InputField> input;   // absent: the one beside it
  std::string lastStr;

  void OnCreated() override;
  int MyOnValidateInput(const std::string& text, int charIndex, int addedChar);  // the character, or 0
  bool BEmoji(const std::string& s) const;
  void AddPatterns(const std::string& s);
  void ClearPatterns(const std::string& s);  // all of them
};

}  // namespace game
