/*
 * Keeps a copy of the scene mode in SceneSwitch. GetSceneMode returns it as stored, while
 * GetRealSceneMode and OnEnterScene read the scene type from the mirror and overwrite it, so the
 * stored mode is as old as the last of those calls.
 */
#include "world/modes/SceneSwitchManager.h"

#include "session/mirror/GameScene.h"
#include "session/role/EntityPropertyGetter.h"
#include "units/shared/Surroundings.h"

namespace game {

SceneMode SceneSwitchManager::GetSceneMode() {
  PATCHABLE();
  return SceneSwitch::SceneMode;
}

SceneMode SceneSwitchManager::GetRealSceneMode() {
  PATCHABLE();
  return SceneSwitch::SceneMode = SceneMode(EntityPropertyGetter::GetSceneType(SceneNow()));
}

void SceneSwitchManager::OnEnterScene(const Value& o) {
  PATCHABLE(o);
  GameScene* scene = SceneNow();
  SceneSwitch::SceneMode = SceneMode(EntityPropertyGetter::GetSceneType(scene));
  SceneSwitch::currScene = SceneMode(EntityPropertyGetter::GetID(scene));
}

}  // namespace game
