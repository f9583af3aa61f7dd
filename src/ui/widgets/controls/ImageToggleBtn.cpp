/*
 * Reports the selection after each click on the tab button. Switching on by code takes the same
 * path with no object, whereas switching off only changes the selection.
 */
#include "ui/widgets/controls/ImageToggleBtn.h"

namespace game {

bool ImageToggleBtn::isOn() const {
  PATCHABLE(this);
  return m_Select;
}
void ImageToggleBtn::SetisOn(bool value) {
  PATCHABLE(this, value);
  value ? OnClickTabBtn(nullptr) : Selected(false);
}

void ImageToggleBtn::OnClickTabBtn(SceneObject* go) {
  PATCHABLE(this, go);
  TabTreeBtn::OnClickTabBtn(go);
  onValueChanged(m_Select);
}

void ImageToggleBtn::Release() {
  PATCHABLE(this);
  TabTreeBtn::Release();
  onValueChanged = nullptr;
}

}  // namespace game
