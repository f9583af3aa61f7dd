/*
 * Keeps a toggle's state, its check mark and its group's choice in step: SetIsOn decides and tells
 * listeners, Switch applies the state.
 */
#include "engine/ui/controls/Toggle.h"

#include "engine/ui/graphics/Graphic.h"

namespace engine {

Toggle* ToggleGroup::ActiveToggle() const {
  // The chosen toggle may have gone off or changed its group since, so it is checked anew.
  return mChosen && mChosen->IsOn() && mChosen->group.Get() == this ? mChosen.Get() : nullptr;
}

void Toggle::SetIsOn(bool on) {
  bool mustStayOn = group && !group->allowSwitchOff && group->ActiveToggle() == this && IsRunning();
  if (mIsOn == on || mustStayOn) return;
  Switch(on);
  onValueChanged(on);
}

void Toggle::Switch(bool on) {
  Toggle* former = group ? group->ActiveToggle() : nullptr;
  mIsOn = on;
  if (checkMark) checkMark->SetEnabled(on);
  if (!on || !group) return;
  // The new choice must stand before the former goes off, or SetIsOn would refuse to switch off
  // the group's only active toggle.
  group->mChosen = this;
  if (former && former != this) former->SetIsOn(false);
}

void Toggle::OnPointerClick(PointerEvent&) {
  if (IsInteractable()) SetIsOn(!mIsOn);
}

void Toggle::OnCopied(const Component& original) {
  mIsOn = static_cast<const Toggle&>(original).mIsOn;
}

void Toggle::OnEnabled() {
  Switch(mIsOn);
}

}  // namespace engine
