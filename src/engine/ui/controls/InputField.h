#pragma once

#include <string>

#include "engine/core/Delegate.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

class Graphic;
class Text;

// A text that the player edits while it is the selected object. What is typed is added at its end.
class InputField : public Selectable {
 public:
  enum class ContentType { Standard, Integer, Decimal, Alphanumeric, Password };

  Ref<Text> label;           // shows the text, and never as markup
  Ref<Graphic> placeholder;  // shown while the text is empty
  ContentType contentType = ContentType::Standard;
  int32_t characterLimit = 0;  // 0: none
  bool multiLine = false;      // otherwise Return ends the editing
  // Asked for each typed character, in place of the content type, with the text so far, the character's index
  // and its code point. Gives the one to insert, or 0.
  Delegate<int32_t(const std::string&, int32_t, int32_t)> onValidateInput;
  Delegate<void(const std::string&)> onValueChanged;
  Delegate<void(const std::string&)> onEndEdit;

  READABLE const std::string& Content() const { return mContent; }
  void SetContent(const std::string& text);  // cut to the limit
  READABLE bool IsFocused() const { return mFocused; }

  HIDDEN void OnSelect(PointerEvent& event) override;
  HIDDEN void OnUpdateSelected(PointerEvent& event) override;
  HIDDEN void OnDeselect(PointerEvent& event) override;
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  void Type(char32_t character);
  bool Accepts(char32_t character) const;
  void EndEdit();
  void ShowContent();
  void KeepEndInView();  // of a line that is longer than its label

  std::string mContent;
  bool mFocused = false;
};

}  // namespace engine
