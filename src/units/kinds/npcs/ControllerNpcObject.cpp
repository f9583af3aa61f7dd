/*
 * Opens and closes the operator panel as the role comes to and leaves an idle mechanism, and plays
 * the clip for the mechanism's state. Each update tests the role's distance and the state that
 * OnControllerState last read from the mirror. The variable operated is shared by all the
 * controllers and keeps them to one panel: whoever sets showFlag also sets operated, and gives up
 * both together.
 */
#include "units/kinds/npcs/ControllerNpcObject.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

const std::string kOperatorPanel = "OperatorPanel";

// The one that the panel is about; another in reach waits until the role has left it.
Ref<ControllerNpcObject> operated;

}  // namespace

void ControllerNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void ControllerNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  triggerDistance = 4;
  BindHandlers(*this, {
                          {"ControlNumNow", &ControllerNpcObject::OnControllerNumChanged, kOnlyChanges},
                          {"ControllerState", &ControllerNpcObject::OnControllerState, kOnlyChanges},
                      });
  // Takes over the state that the mirror already holds instead of waiting for a change; the
  // handler reads the mirror and not its argument, so null will do.
  OnControllerState(nullptr);
}

void ControllerNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
  CheckTrigger();
}

void ControllerNpcObject::DestroyObject() {
  PATCHABLE(this);
  if (std::exchange(showFlag, false)) {
    operated = nullptr;
    GUIManager::Instance->DestroyView(kOperatorPanel);  // nobody else would
  }
  NpcObject::DestroyObject();
}

void ControllerNpcObject::OnControllerState(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  controllerState = MirrorOf(*this).QueryPropByte("ControllerState");
  ControllerState(controllerState);
}

void ControllerNpcObject::OnControllerNumChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::UpdateControllerPlayers, MirrorOf(*this).QueryPropByte("ControlNumNow"));
}

void ControllerNpcObject::ControllerState(int state) {
  PATCHABLE(this, state);
  // States outside 0 to 2 play nothing, yet controllerState keeps them, so CheckTrigger counts
  // them as not idle.
  if (!AnimatorComponent || !AnimatorComponent->mAnimator || state < 0 || state > 2) return;
  AnimatorComponent->mAnimator->Play(state == 0 ? "SceneModel_10620003_diaoqiaojiguan_2"
                                                : "SceneModel_10620003_diaoqiaojiguan_1");
}

void ControllerNpcObject::CheckTrigger() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  bool operable = controllerState == 0 && distance(role->Position(), Position()) <= triggerDistance;
  // With A's panel open, B in reach returns here on each update. Once the role leaves A, A clears
  // operated, and B's next update opens its own panel.
  if (showFlag == operable || (operable && operated)) return;
  showFlag = operable;
  operated = operable ? this : nullptr;
  if (!operable) return GUIManager::Instance->DestroyView(kOperatorPanel);
  // The numbers are those of the moment of opening; OnControllerNumChanged reports later ones by
  // an event.
  const GameSceneObj& object = MirrorOf(*this);
  OperateData data{.type = 1,
                   .objID = Ident(),
                   .uObj = this,
                   .value = float(object.QueryPropByte("ControlNumNow")),
                   .count = float(object.QueryPropByte("NeedControlNum")),
                   .time = 2,
                   .triggerObjID = object.QueryPropInt("TriggerObjID")};
  OpenPanel(kOperatorPanel, ToValue(data));
}

}  // namespace game
