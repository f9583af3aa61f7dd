#pragma once

#include "world/loading/SceneMode.h"

// What quests ask about scenes and places.

namespace game {

HIDDEN int SceneIdNow();
HIDDEN bool IsThisScene(int sceneId);  // or one that shares its content
HIDDEN bool IsOpenWorld(SceneMode mode);
HIDDEN bool HasCopyQuests(SceneMode mode);  // which go on by themselves while the role fights automatically
HIDDEN bool IsMetOnTheSpot(int criteriaType);
HIDDEN bool IsStoryTold();  // by a cutscene or a video, which has the screen
HIDDEN std::optional<std::string> SceneNameKey(int sceneId);  // of the character texts; as the map knows it

}  // namespace game
