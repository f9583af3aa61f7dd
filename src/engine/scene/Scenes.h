#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class Component;
class ObjectTree;
class SceneObject;

// The loaded scene: its roots, the loading of another one, and the end of objects.
class Scenes {
 public:
  // Where scenes come from; an empty source is the app's package. Raises an Error, or returns null, for a
  // scene that isn't there.
  using Source = std::function<std::shared_ptr<const ObjectTree>(std::string_view name)>;
  static void SetSource(Source source);

  // Replaces the scene before the next frame begins; objects that survive scene loads stay.
  static void Load(std::string name);
  static bool IsLoading();
  static const std::string& CurrentName();
  static double Age();  // game seconds since it was loaded
  // Called each time a scene has been loaded, with its name.
  static void OnLoaded(std::function<void(const std::string&)> listener);

  static SceneObject* Find(std::string_view path);
  static SceneObject* FindIf(const std::function<bool(const SceneObject&)>& wanted);
  static const std::vector<Own<SceneObject>>& Roots();

  // Ends everything, also what survives scene loads.
  HIDDEN static void Clear();
  // Keeps what has ended until no code of the running frame can still be at work with it.
  HIDDEN static void Bury(Own<Object> ended);

 private:
  friend class Loop;
  friend class SceneObject;

  static void AddRoot(Own<SceneObject> object);
  static Own<SceneObject> RemoveRoot(SceneObject& object);
  static void EndLater(SceneObject& object);
  static void EndLater(Component& component);

  static void LoadRequested();
  static void EndFrame();
};

}  // namespace engine
