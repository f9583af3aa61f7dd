/*
 * Turns the model on the bag's stage when the pointer is dragged. OnCreated finds the stage and
 * hooks the drag listener, OnDestroyed unhooks it, and FindModel fetches the model as soon as
 * there is one.
 */
#include "features/items/bag/RolePackageModleRotation.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/events/PointerEvent.h"
#include "features/character/stage/ModelLoader.h"
#include "features/character/stage/UI3DScene.h"
#include "ui/panels/Widgets.h"
#include "ui/widgets/pointer/UGUIEventListenerEx.h"

namespace game {

void RolePackageModleRotation::OnCreated() {
  PATCHABLE(this);
  Transform* content = &GetTransform();
  // Stops early when there are fewer than three parents.
  for (int up = 0; up < 3 && content; ++up) content = content->Parent();
  UIscence = Widgets::At<UI3DScene>(content, "CC");
  FindModel();
  UGUIEventListenerEx::Get(GetSceneObject()).onDrag = {this, &RolePackageModleRotation::OnPointEnter};
}

void RolePackageModleRotation::OnDestroyed() {
  PATCHABLE(this);
  if (auto* listener = GetSceneObject().Get<UGUIEventListenerEx>()) listener->onDrag = nullptr;
}

void RolePackageModleRotation::FindModel() {
  // Looks only while no model is held, and takes the stage's first one.
  if (!RoleModelTf && UIscence && !UIscence->Models().empty())
    RoleModelTf = &UIscence->Models().front()->GetTransform();
}

void RolePackageModleRotation::OnPointEnter(SceneObject* go, PointerEvent* eventData) {
  PATCHABLE(this, go, eventData);
  constexpr float kDegreesPerPixel = -0.4f;
  FindModel();  // the stage is built after this component
  const float moved = eventData ? eventData->delta.x : 0;
  // Dragging 100 pixels to the right turns the model by -40 degrees. Multiplying on the right
  // turns it about its own vertical axis.
  if (RoleModelTf && moved != 0)
    RoleModelTf->SetLocalRotation(RoleModelTf->LocalRotation() * FromEuler({0, kDegreesPerPixel * moved, 0}));
}

void RolePackageModleRotation::ResetModel() {
  PATCHABLE(this);
  // Sets zero angles, not those the model was loaded with.
  if (RoleModelTf) RoleModelTf->SetAngles(Vector3(0));
}

}  // namespace game
