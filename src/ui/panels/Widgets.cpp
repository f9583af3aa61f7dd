/*
 * Turns the declared paths into objects and writes them to the owner's fields through the assigner
 * stored with each declaration, which knows the field's type. Find collects what is lacking and
 * throws only at the end; Forget runs the same assigners with null.
 */
#include "ui/panels/Widgets.h"

#include <fmt/ranges.h>

#include "engine/core/classes/ClassInfo.h"

namespace game {

void Widgets::Find(const Transform& root) {
  std::vector<std::string> missing;
  for (const Declared& widget : mDeclared) {
    // A single widget has first and last at 0, so it takes one round and its path has no number to
    // fill in. For "Stars/Star{}" from 1 to 5, number 3 gives "Stars/Star3" and goes to index 2.
    for (int number = widget.first; number <= widget.last; ++number) {
      std::string path = fmt::format(fmt::runtime(widget.path), number);
      Object* found = At(&root, path, widget.typeName);
      // Null is assigned too, so a second Find leaves no reference from an earlier template.
      widget.assign(widget.field, number - widget.first, found);
      if (!found && !widget.optional) missing.push_back(fmt::format("no {} at '{}'", widget.typeName, path));
    }
  }
  if (!missing.empty())
    throw Error("the template {} has {}", root.GetSceneObject().Name(), fmt::join(missing, ", "));
}

void Widgets::Forget() {
  for (const Declared& widget : mDeclared)
    for (int row = 0; row <= widget.last - widget.first; ++row) widget.assign(widget.field, row, nullptr);
}

Object* Widgets::At(const Transform* root, std::string_view path, std::string_view typeName) {
  const Transform* child = !root || path.empty() ? root : root->FindChild(path);
  if (!child) return nullptr;
  SceneObject& object = child->GetSceneObject();
  if (typeName == "SceneObject") return &object;
  return object.Get(typeName);
}

std::optional<std::vector<Ref<Component>>> Widgets::AllAt(const Transform* root, std::string_view path,
                                                          std::string_view typeName) {
  auto all = AllAt<Component>(root, path);
  if (!all) return std::nullopt;
  std::vector<Ref<Component>> found;
  // An unknown type name gives an empty list; nullopt is kept for an absent child.
  if (const ClassInfo* wanted = ClassInfo::Find(typeName))
    for (Component* component : *all)
      if (ClassInfo::Of(*component).Is(*wanted)) found.push_back(component);
  return found;
}

}  // namespace game
