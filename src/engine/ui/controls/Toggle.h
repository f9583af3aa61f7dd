#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

class Graphic;
class Toggle;

// Of the toggles that name it, one is on at a time.
class ToggleGroup : public Component {
 public:
  bool allowSwitchOff = false;  // whether none may be on
  READABLE Toggle* ActiveToggle() const;

 private:
  friend class Toggle;
  Ref<Toggle> mChosen;
};

class Toggle : public Selectable, public ClickHandler, public SubmitHandler {
 public:
  Ref<Graphic> checkMark;  // shown while it is on
  Ref<ToggleGroup> group;
  Delegate<void(bool)> onValueChanged;

  READABLE bool IsOn() const { return mIsOn; }
  void SetIsOn(bool on);

  HIDDEN void OnPointerClick(PointerEvent& event) override;
  HIDDEN void OnSubmit(PointerEvent& event) override { OnPointerClick(event); }
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;

 private:
  void Switch(bool on);

  bool mIsOn = false;
};

}  // namespace engine
