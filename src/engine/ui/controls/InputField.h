#pragma once

#include <string>

#include "engine/core/Delegate.h"
#include "engine/input/KeyCode.h"
#include "engine/ui/controls/EditedText.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

class Graphic;
struct KeyStroke;
class Text;

// A text that the player edits while it is the selected object, with the keys that text fields have
// everywhere. Tab goes to the next field of its canvas.
class InputField : public Selectable, public DragHandler {
 public:
  enum class ContentType { Standard, Integer, Decimal, Alphanumeric, Password };

  Ref<Text> label;                 // shows the text, and never as markup
  Ref<Graphic> placeholder;        // shown while the text is empty
  Ref<Graphic> frame;              // shown while it is edited
  Ref<Graphic> cursor, selection;  // below the label, and hanging on the middle of its left side
  Ref<SceneObject> submit;         // the button that Return presses
  ContentType contentType = ContentType::Standard;
  int32_t characterLimit = 0;  // 0: none
  bool multiLine = false;      // Return begins a line; otherwise, without a button, it ends the editing
  // Asked for each typed character, in place of the content type, with the text so far, the character's index
  // and its code point. Gives the one to insert, or 0.
  Delegate<int32_t(const std::string&, int32_t, int32_t)> onValidateInput;
  Delegate<void(const std::string&)> onValueChanged;
  Delegate<void(const std::string&)> onEndEdit;

  READABLE const std::string& Content() const { return mContent; }
  void SetContent(const std::string& text);  // cut to the limit
  READABLE bool IsFocused() const { return mFocused; }

  HIDDEN void OnPointerDown(PointerEvent& event) override;
  HIDDEN void OnDrag(PointerEvent& event) override;
  HIDDEN void OnSelect(PointerEvent& event) override;
  HIDDEN void OnUpdateSelected(PointerEvent& event) override;
  HIDDEN void OnDeselect(PointerEvent& event) override;
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  void Take(const KeyStroke& stroke);
  bool TakeShortcut(KeyCode key);
  bool TakeMove(const KeyStroke& stroke);
  void Insert(char32_t character);
  bool Accepts(char32_t character) const;
  void Copy() const;
  void Paste();
  void TakeEdited();  // tells what has changed
  void PressReturn();
  void GoToNextField(bool back);
  void EndEdit();

  // InputFieldLook.cpp
  std::u32string Shown() const;
  void ShowContent();
  void ShowEditing();
  void KeepCursorInView(std::u32string_view text);  // of a line that is longer than its label
  size_t PlaceAt(const PointerEvent& event) const;

  EditedText mEdited;
  std::string mContent;  // the same
  size_t mFirstShown = 0;
  std::vector<float> mEdges;  // of the characters that are shown, from the label's left side
  double mMovedAt = 0;        // since when the cursor blinks
  bool mFocused = false;
};

}  // namespace engine
