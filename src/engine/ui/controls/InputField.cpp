#include "engine/ui/controls/InputField.h"

#include "engine/core/text/Unicode.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Text.h"

namespace engine {

namespace {

int32_t CountCharacters(std::string_view text) {
  int32_t count = 0;
  for (; !text.empty(); ++count) TakeCharacter(text);
  return count;
}

std::string FirstCharacters(std::string_view text, int32_t count) {
  std::string first;
  while (!text.empty() && count-- > 0) AppendCharacter(first, TakeCharacter(text));
  return first;
}

}  // namespace

void InputField::SetContent(const std::string& text) {
  std::string content = FirstCharacters(text, characterLimit > 0 ? characterLimit : INT32_MAX);
  if (content == mContent) return;
  mContent = content;
  ShowContent();
  onValueChanged(content);
}

void InputField::OnSelect(PointerEvent&) {
  mFocused = IsInteractable();
}

void InputField::OnUpdateSelected(PointerEvent&) {
  for (std::string_view typed = Keyboard::Typed(); mFocused && !typed.empty();) Type(TakeCharacter(typed));
}

void InputField::OnDeselect(PointerEvent&) {
  if (std::exchange(mFocused, false)) onEndEdit(std::string(mContent));
}

void InputField::Type(char32_t character) {
  int32_t count = CountCharacters(mContent);
  if (character == '\b') return SetContent(FirstCharacters(mContent, count - 1));
  if (character == '\n' && !multiLine) return EndEdit();
  if (character < ' ' && character != '\n') return;
  if (onValidateInput) {
    character = char32_t(onValidateInput(mContent, count, int32_t(character)));
  } else if (!Accepts(character)) {
    character = 0;
  }
  if (character == 0) return;
  std::string content = mContent;
  AppendCharacter(content, character);
  SetContent(content);
}

bool InputField::Accepts(char32_t character) const {
  bool ofInteger = character - '0' < 10 || (character == '-' && mContent.empty());
  switch (contentType) {
    case ContentType::Integer:
      return ofInteger;
    case ContentType::Decimal:
      return ofInteger || (character == '.' && mContent.find('.') == mContent.npos);
    case ContentType::Alphanumeric:
      return character < 0x80 && std::isalnum(int(character));
    default:
      return true;
  }
}

void InputField::EndEdit() {
  if (EventSystem::Selected() == &GetSceneObject()) EventSystem::SetSelected(nullptr);
}

void InputField::ShowContent() {
  if (placeholder) placeholder->SetEnabled(mContent.empty());
  if (!label) return;
  label->SetRichText(false);
  bool secret = contentType == ContentType::Password;
  label->SetContent(secret ? std::string(size_t(CountCharacters(mContent)), '*') : mContent);
  if (!multiLine) KeepEndInView();
}

void InputField::KeepEndInView() {
  const float width = label->GetRectTransform().Rect().width;
  const std::string whole = label->Content();
  std::string_view end = whole;
  while (width > 0 && !end.empty() && label->PreferredWidth() > width) {
    TakeCharacter(end);
    label->SetContent(std::string(end));
  }
}

void InputField::OnCopied(const Component& original) {
  mContent = static_cast<const InputField&>(original).mContent;
}

void InputField::OnEnabled() {
  ShowContent();
}

void InputField::OnDisabled() {
  mFocused = false;
  EndEdit();
}

}  // namespace engine
