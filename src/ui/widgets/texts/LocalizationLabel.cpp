/*
 * Looks up Key in the table that the type selects and writes the result into the label, once, on
 * the first frame. A later change of type or Key therefore doesn't show by itself.
 */
#include "ui/widgets/texts/LocalizationLabel.h"

#include "app/settings/GlobalData.h"
#include "camera/story/CaptionsData.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"

namespace game {

static std::string LocalizedText(LocalizationLabel::FromType source, const std::string& key) {
  using enum LocalizationLabel::FromType;
  switch (source) {
    case UIString:
      return TextData::GetTextByLua(key);
    case CharacterString:
      return TextData::GetCharacterText(key);
    case QuestString:
      return TextData::GetQuestByLua(key);
    case CaptionString:
      // This lookup may find nothing, and the label then becomes empty.
      return CaptionsData::GetItemText(key).value_or("");
    case UIStringCSharp:
      return TextData::GetText(key);
    case InitString:
      return GlobalData::GetInitString(key);
  }
  // Reached only by a value outside the enum, such as a bad number in a template.
  return "";
}

void LocalizationLabel::OnFirstFrame() {
  PATCHABLE(this);
  if (auto* label = GetSceneObject().Get<Text>()) label->SetContent(LocalizedText(type, Key));
}

}  // namespace game
