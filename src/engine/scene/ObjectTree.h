#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class AssetReferences;
class Component;
class SceneObject;

// A tree of scene objects as it is authored: scenes, panels, effects and models. In XML, an <Object> is a
// scene object with its name, tag, layer and active state; every other element is a component, whose
// attributes set its fields. A reference is written as a path: "." is the object itself, "Child/Leaf" is
// found below it, "/Root/Child" below the tree's root. An asset is referred to by its name.
class ObjectTree {
 public:
  // `origin` names the text in errors. The document's root element holds the objects. Any thread may parse.
  static std::shared_ptr<ObjectTree> Parse(std::string_view text, std::string origin);
  ~ObjectTree();

  // The assets that the tree refers to. All objects built from it keep them.
  void SetAssets(Own<AssetReferences> assets);

  // Puts all its objects into the running scene.
  void BuildScene() const;
  // Builds its first object outside any scene, to be copied.
  Own<SceneObject> BuildTemplate() const;

 private:
  struct ComponentNode {
    std::string type;
    std::vector<std::pair<std::string, std::string>> fields;
  };
  struct ObjectNode {
    std::string name, tag;
    int layer = 0;
    bool active = true;
    std::vector<ComponentNode> components;
    std::vector<ObjectNode> children;
  };
  // An authored component and what was made of it, whose fields are set once the whole tree stands.
  struct Built {
    const ComponentNode* authored;
    Component* component;
  };
  struct Reader;

  Own<SceneObject> BuildTree(const ObjectNode& node) const;
  Own<SceneObject> Build(const ObjectNode& node, std::vector<Built>& built) const;
  void SetFields(const Built& built, const SceneObject& root) const;

  std::string mOrigin;
  std::vector<ObjectNode> mObjects;
  Own<AssetReferences> mAssets;
};

}  // namespace engine
