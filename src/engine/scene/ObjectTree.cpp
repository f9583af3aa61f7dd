/*
 * Turns XML text into plain nodes once and builds scene objects from those nodes as often as
 * asked. Building takes two passes: Build makes the objects and components depth first and lists
 * each component, then SetFields parses the authored text into them, so a reference may point at
 * something that stands later in the tree. Component types and field values stay text until then,
 * so a wrong one raises its error when the tree is built, not in Parse.
 */
#include "engine/scene/ObjectTree.h"

#include "engine/assets/AssetReferences.h"
#include "engine/core/Error.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/TypeName.h"
#include "engine/core/classes/ValueType.h"
#include "engine/core/text/ParseXml.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// What an authored reference refers to: a scene object, or its component of the wanted type.
Value Referred(std::string_view path, const std::type_info& wanted, const SceneObject& object,
               const SceneObject& root) {
  // The slash is tested before it is cut off, as it decides where the search begins. "/Arm/Hand"
  // looks for "Arm/Hand" from the root, and "/" alone leaves an empty path, which gives the root
  // itself.
  const Transform* from = path.starts_with('/') ? &root.GetTransform() : &object.GetTransform();
  if (path.starts_with('/')) path.remove_prefix(1);
  const Transform* target = path == "." || path.empty() ? from : from->FindChild(path);
  if (!target) throw Error("nothing is at '{}'", path);
  SceneObject& found = target->GetSceneObject();
  if (wanted == typeid(SceneObject) || wanted == typeid(Object)) return &found;
  // Get also goes by the names of base classes, so a field of a base type takes the first
  // component that derives from it.
  Component* component = found.Get(TypeName(wanted));
  if (!component) throw Error("'{}' has no {}", path, TypeName(wanted));
  return component;
}

}  // namespace

struct ObjectTree::Reader {
  const std::string& origin;

  ObjectNode Object(const pugi::xml_node& element) const {
    ObjectNode node;
    for (const pugi::xml_attribute& attribute : element.attributes()) {
      std::string_view name = attribute.name();
      if (name == "name") {
        node.name = attribute.value();
      } else if (name == "tag") {
        node.tag = attribute.value();
      } else if (name == "layer") {
        // A layer may be written by name or as a number: text such as "5" is parsed only when
        // Number gives a negative result for it.
        node.layer = Layers::Number(attribute.value());
        if (node.layer < 0) node.layer = ParseText<int>(attribute.value());
      } else if (name == "active") {
        node.active = ParseText<bool>(attribute.value());
      } else {
        // Unknown attributes of an object fail here, while those of a component are kept unchecked
        // until SetFields.
        throw Error("{}: an object has no '{}'", origin, name);
      }
    }
    for (const pugi::xml_node& child : element.children()) {
      // Text between the elements is a child node too, and must not become a component.
      if (child.type() != pugi::node_element) continue;
      if (std::string_view(child.name()) == "Object") {
        node.children.push_back(Object(child));
      } else {
        ComponentNode& component = node.components.emplace_back(ComponentNode{child.name(), {}});
        for (const pugi::xml_attribute& field : child.attributes())
          component.fields.emplace_back(field.name(), field.value());
      }
    }
    return node;
  }
};

std::shared_ptr<ObjectTree> ObjectTree::Parse(std::string_view text, std::string origin) {
  const pugi::xml_document document = ParseXml(text, origin);
  auto tree = std::make_shared<ObjectTree>();
  tree->mOrigin = std::move(origin);
  // Only direct children called "Object" are read; other elements at this level are passed over
  // without an error.
  for (const pugi::xml_node& element : document.document_element().children("Object"))
    tree->mObjects.push_back(Reader{tree->mOrigin}.Object(element));
  return tree;
}

ObjectTree::~ObjectTree() = default;

void ObjectTree::SetAssets(Own<AssetReferences> assets) {
  mAssets = std::move(assets);
}

void ObjectTree::BuildScene() const {
  std::vector<Own<SceneObject>> objects;
  // All objects are built before the first one enters the scene, so an error in a later one leaves
  // none of them there.
  for (const ObjectNode& node : mObjects) objects.push_back(BuildTree(node));
  for (Own<SceneObject>& object : objects) {
    object->MoveBelow(nullptr);
    object->EnterScene();
  }
}

Own<SceneObject> ObjectTree::BuildTemplate() const {
  if (mObjects.empty()) throw Error("{} has no object", mOrigin);
  return BuildTree(mObjects.front());
}

Own<SceneObject> ObjectTree::BuildTree(const ObjectNode& node) const {
  // Holds bare pointers into mObjects and into the new objects, so it may not outlive this call.
  // Each top object is its own root: a path starting with "/" can't reach another top object of
  // the same tree.
  std::vector<Built> built;
  Own<SceneObject> object = Build(node, built);
  for (const Built& component : built) SetFields(component, *object);
  return object;
}

Own<SceneObject> ObjectTree::Build(const ObjectNode& node, std::vector<Built>& built) const {
  Own<SceneObject> object = Make<SceneObject>(node.name);
  // Written straight to the fields: outside a scene nothing has to follow the change, and SetLayer
  // would count one.
  object->mTag = node.tag;
  object->mLayer = node.layer;
  object->mSelfActive = node.active;
  object->mAssets = mAssets;
  for (const ComponentNode& component : node.components) {
    try {
      // The constructor has already added a transform, so an authored one only supplies its
      // fields.
      bool isThere = component.type == "Transform";
      built.push_back({&component, isThere ? &object->GetTransform() : &object->Add(component.type)});
    } catch (const std::exception& error) {
      throw Error("{}: {}", mOrigin, error.what());
    }
  }
  // Outside the try, so that an error from a child gets the origin put before it only once.
  for (const ObjectNode& child : node.children) object->Adopt(Build(child, built));
  return object;
}

void ObjectTree::SetFields(const Built& built, const SceneObject& root) const {
  const ClassInfo& info = ClassInfo::Of(*built.component);
  const SceneObject& object = built.component->GetSceneObject();
  auto follow = [&](std::string_view reference, const std::type_info& wanted) -> Value {
    // Assets go first: a name that is both an asset and a path means the asset.
    if (mAssets && mAssets->Has(reference)) return mAssets->Find(reference, wanted);
    return Referred(reference, wanted, object, root);
  };
  for (const auto& [name, text] : built.authored->fields) {
    try {
      info.ParseField(built.component, name, text, follow);
    } catch (const std::exception& error) {
      throw Error("{}: object '{}', {} {}: {}", mOrigin, object.Name(), info.name, name, error.what());
    }
  }
}

}  // namespace engine
