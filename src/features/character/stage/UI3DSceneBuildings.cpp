/*
 * Lends the maker's copied background to this node while the node is enabled, and parks it at pos
 * again afterwards. The first loan needs a call of SetBuildings; from then on a set buildScript
 * lets OnEnabled borrow again.
 */
#include "features/character/stage/UI3DSceneBuildings.h"

#include "app/objects/DontDestroyOnLoad.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "features/character/stage/UI3DScenePrefabMaker.h"

namespace game {

void UI3DSceneBuildings::SetBuildings() {
  PATCHABLE(this);
  UI3DScenePrefabMaker* maker = UI3DScenePrefabMaker::Instance();
  build = maker ? maker->GetSceneInst() : nullptr;
  if (!build) return;
  buildScript = build->Get<DontDestroyOnLoad>();
  build->GetTransform().SetParent(&GetTransform());
  GameTools::ResetTransform(&build->GetTransform());
}

void UI3DSceneBuildings::Release() {
  PATCHABLE(this);
  if (!build || !build->GetTransform().Parent()) return;
  // SetBuildings takes the copy from whatever holds it, so by now another node may have it; then
  // it stays there.
  if (build->GetTransform().Parent() == &GetTransform()) {
    build->GetTransform().SetParent(nullptr);
    build->GetTransform().SetLocalPosition(pos);
  }
  if (buildScript) buildScript->ResetIt();
}

void UI3DSceneBuildings::OnEnabled() {
  PATCHABLE(this);
  if (buildScript) SetBuildings();  // it had them before
}

// Also before it ends: by OnDestroyed what hangs below it is gone.
void UI3DSceneBuildings::OnDisabled() {
  PATCHABLE(this);
  Release();
}

}  // namespace game
