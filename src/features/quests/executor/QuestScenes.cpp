/*
 * Answers quest code from the scene manager, the map data and the open panels. Nothing is kept
 * between calls, so an answer holds just for the moment it is asked, and those managers must exist
 * by then.
 */
#include "features/quests/executor/QuestScenes.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "features/quests/QuestDefine.h"
#include "ui/map/MapData.h"
#include "ui/panels/GUIManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

int SceneIdNow() {
  return GameSceneManager::Instance->SceneId;
}

bool IsThisScene(int sceneId) {
  return GameTools::IsSameScene(SceneIdNow(), sceneId);
}

bool IsOpenWorld(SceneMode mode) {
  using enum SceneMode;
  return IsOneOf(mode, {NormalScene, SouthBaseArea, NorthBaseArea});
}

bool HasCopyQuests(SceneMode mode) {
  using enum SceneMode;
  return IsOneOf(mode, {ChapterScene, CloneScene, MultiScene, TowerScene, AdventureGroupScene});
}

bool IsMetOnTheSpot(int criteriaType) {
  return IsOneOf(criteriaType,
                 {QUEST_CRITERIA_TYPE_GATHER, QUEST_CRITERIA_TYPE_PROGRESS, QUEST_CRITERIA_TYPE_POSITION});
}

bool IsStoryTold() {
  const GUIManager& gui = *GUIManager::Instance;
  // Either view counts, and TakeUp drops the quest while one is there.
  return gui.HasView("StoryPlotPanel") || gui.HasView("VideoPlayerPanel");
}

std::optional<std::string> SceneNameKey(int sceneId) {
  // The map's table is keyed by the id as text; an unknown scene gives no name rather than an
  // empty one.
  const auto* scene = MapData::GetSceneNpcData(std::to_string(sceneId));
  return scene ? std::optional<std::string>(scene->SceneName) : std::nullopt;
}

}  // namespace game
