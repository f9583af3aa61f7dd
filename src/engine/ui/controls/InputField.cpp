/*
 * Turns key strokes and touches into edits of a text and tells listeners about them. While the
 * field is selected, OnUpdateSelected hands strokes to Take, which tries shortcuts or cursor moves
 * first, then erasing, Tab, Return and typing. Edits change mEdited and end in TakeEdited, which
 * brings mContent up to date, shows the text and calls onValueChanged; SetContent goes the same
 * way. Focus comes with OnSelect and goes with OnDeselect or OnDisabled.
 */
#include "engine/ui/controls/InputField.h"

#include "engine/core/text/Unicode.h"
#include "engine/device/Phone.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasWalk.h"
#include "engine/ui/events/EventSystem.h"

namespace engine {

void InputField::SetContent(const std::string& text) {
  std::u32string characters = ToCharacters(text);
  // The limit counts characters, not bytes of UTF-8, so no character is cut in half.
  if (characterLimit > 0 && characters.size() > size_t(characterLimit)) characters.resize(characterLimit);
  if (characters == mEdited.Characters()) return;
  mEdited.Set(std::move(characters));
  TakeEdited();
}

void InputField::TakeEdited() {
  std::string content = ToUtf8(mEdited.Characters());
  const bool isNew = content != mContent;
  // Stored before the listeners are called, so Content() already gives them the new text. They get
  // the local string, which stays as it is even if one of them sets the content again.
  if (isNew) mContent = content;
  ShowContent();
  if (isNew) onValueChanged(content);
}

void InputField::OnPointerDown(PointerEvent& event) {
  Selectable::OnPointerDown(event);
  // Focus is looked at only after the base call, so a press that selects the field also places the
  // cursor.
  if (!mFocused) return;
  mEdited.MoveTo(PlaceAt(event));
  ShowContent();
}

void InputField::OnDrag(PointerEvent& event) {
  if (!mFocused) return;
  mEdited.MoveTo(PlaceAt(event), true);
  ShowContent();
}

void InputField::OnSelect(PointerEvent&) {
  // A field that is not interactable may be selected, but takes no keys.
  mFocused = IsInteractable();
  ShowContent();
}

// A key may take the editing to another field, which gets the rest of them. While something lies over a
// field, nobody sees what he types there; with a panel that was moved away the editing ends.
void InputField::OnUpdateSelected(PointerEvent&) {
  Canvas* canvas = GetCanvas();
  if (!canvas || !CanvasWalk::Reaches(*canvas, GetTransform())) return EndEdit();
  // Goes over a copy, so that whatever a key sets off cannot disturb the loop.
  for (const KeyStroke& stroke : std::vector(Keyboard::Strokes())) {
    SceneObject* selected = EventSystem::Selected();
    InputField* field = selected ? selected->Get<InputField>() : nullptr;
    if (field && field->mFocused && EventSystem::CanBeTouched(*selected)) field->Take(stroke);
  }
  ShowEditing();
}

void InputField::OnDeselect(PointerEvent&) {
  if (!std::exchange(mFocused, false)) return;
  // Moving to where the cursor already is drops the selection.
  mEdited.MoveTo(mEdited.Cursor());
  ShowContent();
  // Passes a copy, because a listener may change mContent through SetContent while it still reads
  // its argument.
  onEndEdit(std::string(mContent));
}

void InputField::Take(const KeyStroke& stroke) {
  if (stroke.control ? TakeShortcut(stroke.key) : TakeMove(stroke)) return ShowContent();
  switch (stroke.key) {
    case KeyCode::Backspace:
    case KeyCode::Delete:
      mEdited.Erase(stroke.key == KeyCode::Delete ? 1 : -1);
      return TakeEdited();
    case KeyCode::Tab:
      return GoToNextField(stroke.shift);
    case KeyCode::Return:
      if (!multiLine) return PressReturn();
      Insert('\n');
      return TakeEdited();
    default:
      if (stroke.character < ' ') return;
      Insert(stroke.character);
      TakeEdited();
  }
}

bool InputField::TakeShortcut(KeyCode key) {
  switch (key) {
    case KeyCode::A:
      mEdited.SelectAll();
      return true;
    case KeyCode::C:
      Copy();
      return true;
    case KeyCode::X:
      // In a password field this leaves the clipboard alone, yet the selection is still erased.
      Copy();
      if (mEdited.HasSelection()) mEdited.Erase(0);
      TakeEdited();
      return true;
    case KeyCode::V:
      Paste();
      return true;
    default:
      return false;
  }
}

bool InputField::TakeMove(const KeyStroke& stroke) {
  switch (stroke.key) {
    case KeyCode::LeftArrow:
      mEdited.MoveBy(-1, stroke.shift);
      return true;
    case KeyCode::RightArrow:
      mEdited.MoveBy(1, stroke.shift);
      return true;
    case KeyCode::Home:
      mEdited.MoveTo(0, stroke.shift);
      return true;
    case KeyCode::End:
      mEdited.MoveTo(mEdited.Size(), stroke.shift);
      return true;
    default:
      return false;
  }
}

void InputField::Insert(char32_t character) {
  EditedText before = mEdited;
  // Goes first, so that the limit and the validation judge the text that the character would join:
  // with a limit of 5 and two of five characters selected, three remain and the new one fits.
  if (mEdited.HasSelection()) mEdited.Erase(0);
  if (characterLimit > 0 && mEdited.Size() >= size_t(characterLimit)) return;
  if (onValidateInput) {
    const std::string text = ToUtf8(mEdited.Characters());
    character = char32_t(onValidateInput(text, int32_t(mEdited.Cursor()), int32_t(character)));
  } else if (!Accepts(character)) {
    character = 0;
  }
  if (character == 0) {
    mEdited = std::move(before);  // a refused one replaces nothing
  } else {
    mEdited.Insert(character);
  }
}

bool InputField::Accepts(char32_t character) const {
  // The subtraction is unsigned, so characters below '0' wrap around to huge numbers and fail the
  // one comparison. A minus sign is accepted only at the very beginning.
  const bool ofInteger = character - '0' < 10 || (character == '-' && mEdited.Cursor() == 0);
  switch (contentType) {
    case ContentType::Integer:
      return ofInteger;
    case ContentType::Decimal:
      return ofInteger || (character == '.' && mEdited.Characters().find(U'.') == std::u32string::npos);
    case ContentType::Alphanumeric:
      // std::isalnum is defined only for values that fit an unsigned char, so larger code points
      // must be kept from it.
      return character < 0x80 && std::isalnum(int(character));
    default:
      return true;
  }
}

void InputField::Copy() const {
  if (mEdited.HasSelection() && contentType != ContentType::Password)
    Phone::clipboard = ToUtf8(mEdited.Selected());
}

// Line breaks become spaces, but for one at the end, which copied lines often have.
void InputField::Paste() {
  std::u32string text = ToCharacters(Phone::clipboard);
  while (!text.empty() && text.back() < ' ') text.pop_back();
  // Each character passes through Insert, so the limit and the validation hold here too: pasting
  // "1a2" into an empty Integer field without a validator gives "12". Listeners hear of the whole
  // paste once, through the TakeEdited after the loop.
  for (char32_t character : text)
    if (character >= ' ' || character == '\n' || character == '\t')
      Insert(character < ' ' && !multiLine ? ' ' : character);
  TakeEdited();
}

void InputField::PressReturn() {
  if (!submit) return EndEdit();
  // A button that cannot be touched is not pressed by Return either, and the editing goes on.
  if (!EventSystem::CanBeTouched(*submit)) return;
  Own<PointerEvent> event = Make<PointerEvent>();
  EventSystem::Deliver(submit.Get(), &ClickHandler::OnPointerClick, *event);
}

void InputField::GoToNextField(bool back) {
  std::vector<InputField*> fields;
  if (Canvas* canvas = GetCanvas()) fields = canvas->GetSceneObject().GetAll<InputField>();
  std::erase_if(fields, [](InputField* field) {
    return !field->IsInteractable() || !EventSystem::CanBeTouched(field->GetSceneObject());
  });
  if (back) std::ranges::reverse(fields);
  const auto own = std::ranges::find(fields, this);
  // This field was itself filtered out, so there is no place to go on from.
  if (own == fields.end()) return;
  // Goes round at the end: of three fields, the last leads to the first, and with the order
  // reversed the first leads to the last. A single field leads to itself.
  InputField& next = own + 1 == fields.end() ? *fields.front() : *own[1];
  next.Select();
  next.mEdited.SelectAll();
  // Shown again, because OnSelect shows the field before all of its text is selected.
  next.ShowContent();
}

void InputField::EndEdit() {
  // OnDisabled calls this for unselected fields as well, which must not end the editing of another
  // one.
  if (EventSystem::Selected() == &GetSceneObject()) EventSystem::SetSelected(nullptr);
}

void InputField::OnCopied(const Component& original) {
  mContent = static_cast<const InputField&>(original).mContent;
  // Rebuilt from the text, with the cursor at the end and no call to the listeners.
  mEdited.Set(ToCharacters(mContent));
}

void InputField::OnEnabled() {
  ShowContent();
}

void InputField::OnDisabled() {
  // Cleared before EndEdit, so that OnDeselect returns early and a field that is being disabled
  // does not call onEndEdit.
  mFocused = false;
  EndEdit();
}

}  // namespace engine
