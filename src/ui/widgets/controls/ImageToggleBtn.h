#pragma once

#include "ui/widgets/controls/TabTreeBtn.h"

namespace game {

// A tab button that serves as a toggle.
class ImageToggleBtn : public TabTreeBtn {
 public:
  using ToggleEvent = Delegate<void(bool on)>;

  ToggleEvent onValueChanged;

  READABLE bool isOn() const;
  void SetisOn(bool value);  // on is a click; off tells nobody

  void OnClickTabBtn(SceneObject* go) override;
  void Release() override;
};

}  // namespace game
