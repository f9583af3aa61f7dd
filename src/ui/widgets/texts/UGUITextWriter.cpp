/*
 * Runs a typing tween on the label: enabling clears it and starts, the first frame starts over
 * with the current text, and disabling clears it again.
 */
#include "ui/widgets/texts/UGUITextWriter.h"

#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/graphics/Text.h"

namespace game {

void UGUITextWriter::OnEnabled() {
  PATCHABLE(this);
  Erase();
  Write();
}

// A script may have given it the text since it was enabled.
void UGUITextWriter::OnFirstFrame() {
  PATCHABLE(this);
  // Ends the tween from OnEnabled, so that two don't write to one label.
  if (mText) Tweens::Kill(*mText);
  Write();
}

void UGUITextWriter::OnDisabled() {
  PATCHABLE(this);
  Erase();
}

void UGUITextWriter::Erase() {
  if (!mText) mText = GetSceneObject().Get<Text>();
  if (!mText) return;
  mText->SetContent("");
  Tweens::Kill(*mText);
}

void UGUITextWriter::Write() {
  // Five characters at 0.1 take half a second; one outside the basic plane counts as two.
  if (mText && !TextValue.empty())
    Tweens::Write(*mText, TextValue, float(ToUtf16(TextValue).size()) * DuringTime);
}

}  // namespace game
