#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}  // namespace engine

namespace game {

// The weapons that a model shows off while a role is made. Their holders are "L_WQ_1", "L_WQ_2"... below
// "Bip001 L Hand/WQ", and the same on the right.
class CreateWeaponComponent : public Component {
 public:
  void ShowWeapon(const std::string& name);  // and hides the others
  void HideAllWeapon();
  void PlayWeaponAnimator(const std::string& name, const std::string& action);
  bool ArrowJZEvent(const std::string& action);  // on the bow; false without one

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindBow();
  HIDDEN void ForHolders(const std::function<void(SceneObject&)>& visit) const;

  std::vector<Ref<Transform>> mWeaponTransformList;
  Ref<Transform> mJzTrans;
  Ref<Animator> mJZAnimator;
};

}  // namespace game
