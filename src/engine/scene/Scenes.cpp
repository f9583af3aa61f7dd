/*
 * Holds the running scene in one State: its roots, the scene asked for, and what is about to end.
 * Load only notes a name, and LoadRequested later makes the change. Ending has two stages:
 * EndLater queues what shall end with the frame, and Bury keeps what has ended until EndFrame
 * releases it, so pointers still in use up the call stack don't dangle meanwhile.
 */
#include "engine/scene/Scenes.h"

#include "engine/assets/BuiltIn.h"
#include "engine/core/Error.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {

struct State {
  std::vector<Own<SceneObject>> roots;
  std::vector<Own<SceneObject>> endingObjects;
  std::vector<Own<Component>> endingComponents;
  std::vector<Own<Object>> buried;
  Scenes::Source source = BuiltIn::Scene;
  std::string current;
  double loadedAt = 0;
  std::optional<std::string> requested;
  std::vector<std::function<void(const std::string&)>> loadedListeners;
};

State& The() {
  // Never deleted, so scene objects aren't destroyed during the teardown of statics.
  static State& state = *new State;
  return state;
}

SceneObject* FindBelow(SceneObject& object, const std::function<bool(const SceneObject&)>& wanted) {
  // Active state includes the parents, so nothing below an inactive object can match and the
  // branch is skipped.
  if (!object.IsActive()) return nullptr;
  if (wanted(object)) return &object;
  for (int i = 0; i < object.GetTransform().ChildCount(); ++i)
    if (SceneObject* found = FindBelow(object.GetTransform().Child(i).GetSceneObject(), wanted)) return found;
  return nullptr;
}

}  // namespace

void Scenes::SetSource(Source source) {
  The().source = source ? std::move(source) : BuiltIn::Scene;
}

void Scenes::Load(std::string name) {
  // A second request before the change replaces the first.
  The().requested = std::move(name);
}

bool Scenes::IsLoading() {
  return The().requested.has_value();
}

const std::string& Scenes::CurrentName() {
  return The().current;
}

void Scenes::OnLoaded(std::function<void(const std::string&)> listener) {
  The().loadedListeners.push_back(std::move(listener));
}

double Scenes::Age() {
  return Time::Game() - The().loadedAt;
}

void Scenes::LoadRequested() {
  State& state = The();
  if (!state.requested) return;
  // The request is cleared before anything can fail or call Load. A failed load isn't tried again,
  // and a Load made by the new scene stands for the next time.
  std::string name = *std::exchange(state.requested, std::nullopt);
  std::shared_ptr<const ObjectTree> tree = state.source(name);
  // Checked before any object leaves, so a missing scene leaves the present one running.
  if (!tree) throw Error("there is no scene '{}'", name);
  state.loadedAt = Time::Game();

  // Collected first, as DestroyNow reorders the roots. Ending one root may also end another, whose
  // reference then reads as absent.
  std::vector<Ref<SceneObject>> leaving;
  for (const Own<SceneObject>& root : state.roots)
    if (!root->mSurvives) leaving.push_back(root);
  for (Ref<SceneObject> root : leaving)
    if (root) root->DestroyNow();

  // Set before building, so that life calls of the new objects read the new name.
  state.current = name;
  tree->BuildScene();
  for (size_t i = 0; i < state.loadedListeners.size(); ++i) state.loadedListeners[i](name);
}

SceneObject* Scenes::Find(std::string_view path) {
  // For "Ship/Deck/Gun", first is "Ship", which may be at any depth, and "Deck/Gun" is looked up
  // from there. Without a slash first is the whole path. Only the first active "Ship" is tried.
  std::string_view first = path.substr(0, path.find('/'));
  SceneObject* object = FindIf([&](const SceneObject& at) { return at.Name() == first; });
  if (!object || first.size() == path.size()) return object;
  Transform* child = object->GetTransform().FindChild(path.substr(first.size() + 1));
  return child && child->GetSceneObject().IsActive() ? &child->GetSceneObject() : nullptr;
}

SceneObject* Scenes::FindIf(const std::function<bool(const SceneObject&)>& wanted) {
  for (const Own<SceneObject>& root : The().roots)
    if (SceneObject* found = FindBelow(*root, wanted)) return found;
  return nullptr;
}

const std::vector<Own<SceneObject>>& Scenes::Roots() {
  return The().roots;
}

// Ends surviving roots as well, as mSurvives isn't looked at.
void Scenes::Clear() {
  State& state = The();
  while (!state.roots.empty()) state.roots.back()->DestroyNow();
  state.requested.reset();
  state.loadedListeners.clear();
  EndFrame();
}

void Scenes::AddRoot(Own<SceneObject> object) {
  std::vector<Own<SceneObject>>& roots = The().roots;
  object->mRootIndex = uint32_t(roots.size());
  roots.push_back(std::move(object));
}

Own<SceneObject> Scenes::RemoveRoot(SceneObject& object) {
  std::vector<Own<SceneObject>>& roots = The().roots;
  // An object whose end is under way is no root any more, whatever its index says.
  if (object.mRootIndex >= roots.size() || roots[object.mRootIndex].Get() != &object) return nullptr;
  Own<SceneObject> self = std::move(roots[object.mRootIndex]);
  // The last root fills the gap: removing B from A, B, C, D leaves A, D, C, with D's index now 1.
  // The last root itself is only popped, since its slot is already empty and couldn't be given an
  // index.
  if (object.mRootIndex + 1 < roots.size()) {
    roots[object.mRootIndex] = std::move(roots.back());
    roots[object.mRootIndex]->mRootIndex = object.mRootIndex;
  }
  roots.pop_back();
  return self;
}

void Scenes::EndLater(SceneObject& object) {
  The().endingObjects.emplace_back(&object);
}
void Scenes::EndLater(Component& component) {
  The().endingComponents.emplace_back(&component);
}
void Scenes::Bury(Own<Object> ended) {
  The().buried.push_back(std::move(ended));
}

void Scenes::EndFrame() {
  State& state = The();
  // Also what these ends end: a component that waited for the next frame could outlive its object.
  while (!state.endingComponents.empty() || !state.endingObjects.empty()) {
    // Owned, as references to what has gone back to a pool meanwhile have ended.
    for (size_t i = 0; i < state.endingComponents.size(); ++i)
      SceneObject::DestroyNow(*Own<Component>(state.endingComponents[i]));
    state.endingComponents.clear();
    // Components queued by these ends are taken in the next round of the outer loop.
    for (size_t i = 0; i < state.endingObjects.size(); ++i)
      Own<SceneObject>(state.endingObjects[i])->DestroyNow();
    state.endingObjects.clear();
  }
  std::vector<Own<Object>> buried = std::move(state.buried);  // destructors may end further objects
  // What the destructors bury goes into this emptied list and stays until the next EndFrame.
  state.buried.clear();
}

}  // namespace engine
