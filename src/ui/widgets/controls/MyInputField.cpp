/*
 * Filters what is typed into an input field, one character at a time. OnCreated hooks
 * MyOnValidateInput into the field, and its result is the character to keep or 0 to drop it. The
 * patterns are static, so adding or clearing them through one field changes the filter of every
 * other.
 */
#include "ui/widgets/controls/MyInputField.h"

#include "app/settings/GlobalData.h"
#include "engine/core/text/Regex.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/InputField.h"

namespace game {

void MyInputField::OnCreated() {
  PATCHABLE(this);
  if (!input) input = GetSceneObject().Get<InputField>();
  input->onValidateInput = {this, &MyInputField::MyOnValidateInput};
}

int MyInputField::MyOnValidateInput(const std::string& text, int charIndex, int addedChar) {
  PATCHABLE(this, text, charIndex, addedChar);
  constexpr int kFirstIdeograph = 0x4E00, kLastIdeograph = 0x9FBB;
  // This comes before the rule for ideographs, so clearing the patterns switches that rule off
  // too.
  if (patterns.empty()) return addedChar;
  if (mIsSwitch && addedChar >= kFirstIdeograph && addedChar <= kLastIdeograph && !GlobalData::CanUseChinese)
    return 0;
  std::string added;
  // The patterns match strings, so the code point is first turned into a string of one character.
  AppendCharacter(added, char32_t(addedChar));
  return BEmoji(added) ? 0 : addedChar;
}

bool MyInputField::BEmoji(const std::string& s) const {
  PATCHABLE(this, s);
  return std::ranges::any_of(patterns, [&](const std::string& pattern) { return Regex(pattern).IsMatch(s); });
}
void MyInputField::AddPatterns(const std::string& s) {
  PATCHABLE(this, s);
  patterns.push_back(s);
}
void MyInputField::ClearPatterns(const std::string& s) {
  PATCHABLE(this, s);
  patterns.clear();
}

}  // namespace game
