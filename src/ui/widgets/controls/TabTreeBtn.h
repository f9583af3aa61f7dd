#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace game {

class UGUISpriteName;

// A tab button. Of all with the same group name, in whatever panel, the last one clicked is selected: it has
// another sprite and is larger.
class TabTreeBtn : public Component {
 public:
  using BtnClickEvent = GameObjectDelegate;

  std::string m_GroupName;
  Vector2 m_AddSize{21, 0};
  std::string m_UnSelectedName = "shaixuan_di02";
  std::string m_SelectedName = "shaixuan_di01";
  BtnClickEvent OnBtnClick;  // after the selection has changed

  void OnCreated() override;
  void OnDestroyed() override;
  virtual void OnClickTabBtn(SceneObject* go);
  void Selected(bool selected);  // false leaves the others as they are
  virtual void SetTabTreeImage(bool selected);
  virtual void Release();

 protected:
  OPEN_TO_SCRIPTS;

  static inline std::unordered_map<std::string, std::vector<Ref<TabTreeBtn>>> m_GroupTab;

  Vector2 m_SizeDelta{0};
  Ref<UGUISpriteName> m_DSprite;
  bool m_Select = false;
};

}  // namespace game
