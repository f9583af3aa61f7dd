/*
 * Remembers that the inspector was started and which objects it was asked to keep; an object kept
 * twice is listed twice.
 */
#include "engine/debug/SceneInspector.h"

#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

bool gStarted = false;
std::vector<Ref<SceneObject>> gKept;

}  // namespace

void SceneInspector::Start() {
  gStarted = true;
}

bool SceneInspector::IsStarted() {
  return gStarted;
}

void SceneInspector::Keep(SceneObject& object) {
  gKept.push_back(&object);
}

const std::vector<Ref<SceneObject>>& SceneInspector::Kept() {
  return gKept;
}

}  // namespace engine
