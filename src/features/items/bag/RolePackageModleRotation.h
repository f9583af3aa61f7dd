#pragma once

#include "engine/scene/Component.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

class UI3DScene;

// The area over the bag's stage in which a drag turns the role. The stage is "CC" below its third parent.
class RolePackageModleRotation : public Component {
 public:
  Ref<Transform> RoleModelTf;
  Ref<UI3DScene> UIscence;

  void ResetModel();
  void OnPointEnter(SceneObject* go, PointerEvent* eventData);  // the drag

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindModel();
};

}  // namespace game
