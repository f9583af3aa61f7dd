/*
 * Shows and hides a waiting icon through one setter that remembers the last state. The latest
 * instance to be created is the one that Get returns.
 */
#include "ui/widgets/images/UILoadingWaiter.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "ui/panels/Widgets.h"

namespace game {

UILoadingWaiter* UILoadingWaiter::Get() {
  return m_Instance.Get();
}

void UILoadingWaiter::OnCreated() {
  m_Instance = this;
  m_WaiterIcon = Widgets::At<Image>(&GetTransform(), "Image");
  m_SelfImage = GetSceneObject().Get<Image>();
}

void UILoadingWaiter::ShowWaitIcon() {
  SetVisible(true);
}
void UILoadingWaiter::HideWaitIcon() {
  SetVisible(false);
}

void UILoadingWaiter::CheckLoadingStatus(const std::unordered_map<std::string, bool>& loading) {
  SetVisible(!loading.empty());
}

void UILoadingWaiter::SetVisible(bool visible) {
  // The exchange stores the new state and yields the old one, so a repeated call changes nothing.
  // As the flag starts false, a hide before the first show does nothing either.
  if (std::exchange(m_Visiable, visible) == visible) return;
  m_WaiterIcon->GetSceneObject().SetActive(visible);
  m_SelfImage->takesPointer = visible;
}

}  // namespace game
