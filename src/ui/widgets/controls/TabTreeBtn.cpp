/*
 * Makes buttons with the same group name exclude each other. A static table lists the buttons of
 * each name; OnCreated enters a button and Release takes it out. A click goes through Selected,
 * which switches the image of each button in the group, and then to OnBtnClick.
 */
#include "ui/widgets/controls/TabTreeBtn.h"

#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

void TabTreeBtn::OnCreated() {
  PATCHABLE(this);
  // The size before any enlargement. Both states are computed from it, so repeated selection
  // doesn't make the button grow.
  m_SizeDelta = GetSceneObject().GetOrAdd<RectTransform>().SizeDelta();
  m_DSprite = GetSceneObject().Get<UGUISpriteName>();
  UGUIEventListener::Get(GetSceneObject()).onClick = {this, &TabTreeBtn::OnClickTabBtn};
  // Release looks under m_GroupName again, so the name must be set before this and stay the same
  // until then.
  m_GroupTab[m_GroupName].push_back(this);
}

void TabTreeBtn::OnDestroyed() {
  PATCHABLE(this);
  Release();
}

void TabTreeBtn::OnClickTabBtn(SceneObject* go) {
  PATCHABLE(this, go);
  Selected(true);
  OnBtnClick(go);
}

void TabTreeBtn::Selected(bool selected) {
  PATCHABLE(this, selected);
  const auto* group = Lookup(m_GroupTab, m_GroupName);
  if (!group) return;
  if (!selected) return SetTabTreeImage(false);
  // Goes over a copy, because SetTabTreeImage is virtual and an override may change the group.
  for (const Ref<TabTreeBtn>& button : std::vector(*group))
    if (button) button->SetTabTreeImage(button.Get() == this);
}

void TabTreeBtn::SetTabTreeImage(bool selected) {
  PATCHABLE(this, selected);
  // The state is stored even without a sprite, but then nothing is drawn anew.
  if (std::exchange(m_Select, selected) == selected || !m_DSprite) return;
  m_DSprite->SetSpriteName(selected ? m_SelectedName : m_UnSelectedName);
  // With the default m_AddSize, a button of 100 by 40 becomes 121 by 40.
  GetSceneObject().Get<RectTransform>()->SetSizeDelta(selected ? m_SizeDelta + m_AddSize : m_SizeDelta);
}

void TabTreeBtn::Release() {
  PATCHABLE(this);
  if (auto* listener = GetSceneObject().Get<UGUIEventListener>()) listener->onClick = nullptr;
  // The others stay, which may be those of the panel's next opening.
  std::vector<Ref<TabTreeBtn>>& group = m_GroupTab[m_GroupName];
  std::erase_if(group, [this](const Ref<TabTreeBtn>& button) { return !button || button.Get() == this; });
  // After this, the reference to the group is dangling and must not be used.
  if (group.empty()) m_GroupTab.erase(m_GroupName);
  m_DSprite = nullptr;
}

}  // namespace game
