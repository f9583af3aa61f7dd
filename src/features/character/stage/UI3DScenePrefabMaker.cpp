#include "features/character/stage/UI3DScenePrefabMaker.h"

#include "app/objects/DontDestroyOnLoad.h"
#include "engine/scene/SceneObject.h"
#include "features/character/stage/UI3DSceneBuildings.h"
#include "features/character/viewer/Staging.h"

namespace game {

UI3DScenePrefabMaker* UI3DScenePrefabMaker::Instance() {
  PATCHABLE();
  return mInstance.Get();
}
SceneObject* UI3DScenePrefabMaker::GetSceneInst() const {
  PATCHABLE(this);
  return sceneInst ? &sceneInst->GetSceneObject() : nullptr;
}
void UI3DScenePrefabMaker::TurnOnOrOffLight(bool on) {
  PATCHABLE(this, on);
}
void UI3DScenePrefabMaker::OnCreated() {
  PATCHABLE(this);
  mInstance = this;
}

void UI3DScenePrefabMaker::OnFirstFrame() {
  PATCHABLE(this);
  static Ref<SceneObject> lastCopy;  // nobody could reach it any more, and no scene load ends it
  SceneObject* background = SceneObject::Find("background");
  if (!background) return;
  Staging::Discard(lastCopy);
  lastCopy = &SceneObject::Copy(*background);
  lastCopy->SetName(background->Name() + "(Clone)");  // or the next scene's maker would find and copy it
  lastCopy->GetTransform().SetLocalPosition(UI3DSceneBuildings::pos);  // it may outlast its scene unlent
  lastCopy->Add<DontDestroyOnLoad>();
  sceneInst = &lastCopy->GetTransform();
}

}  // namespace game
