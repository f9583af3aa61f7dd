/*
 * Closes the panel around a shared button: CommonClose climbs from its own transform to an IView
 * and has the manager destroy the view of that ViewName. Without one above it, an error is logged
 * and nothing closes.
 */
#include "ui/panels/SecondUITools.h"

#include "app/log/LogManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

namespace game {

void SecondUITools::CommonClose() {
  PATCHABLE(this);
  if (IView* panel = OrLogged(GetCompParent(&GetTransform())))
    GUIManager::Instance->DestroyView(panel->ViewName);
}

IView* SecondUITools::GetCompParent(Transform* trans) {
  PATCHABLE(trans);
  return trans ? trans->GetSceneObject().GetInParents<IView>() : nullptr;
}

IView* SecondUITools::OrLogged(IView* panel) {
  if (!panel) LogManager::LogError("The hierarchical of commonClose prefab is not right");
  return panel;
}

}  // namespace game
