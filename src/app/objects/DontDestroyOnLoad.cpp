/*
 * Marks its object to outlast scene loads on creation, and again whenever ResetIt is called.
 */
#include "app/objects/DontDestroyOnLoad.h"

#include "engine/scene/SceneObject.h"

namespace game {

void DontDestroyOnLoad::OnCreated() {
  PATCHABLE(this);
  GetSceneObject().SurviveSceneLoads();
}

void DontDestroyOnLoad::ResetIt() {
  PATCHABLE(this);
  GetSceneObject().SurviveSceneLoads();
}

}  // namespace game
