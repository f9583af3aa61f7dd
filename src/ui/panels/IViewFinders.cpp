// How panels and their scripts find children that they haven't declared.

#include "engine/core/classes/ClassInfo.h"
#include "ui/panels/IView.h"

namespace game {

Ref<Object> IView::GetChild(const std::string& typeName, const std::string& path) const {
  PATCHABLE(this, typeName, path);
  return path.empty() ? nullptr : Widgets::At(ViewTransform.Get(), path, typeName);
}

Ref<SceneObject> IView::GetChildObject(const std::string& path) const {
  PATCHABLE(this, path);
  return GetChild<SceneObject>(path);
}

std::optional<std::vector<Ref<Component>>> IView::GetChildren(const std::string& typeName,
                                                              const std::string& path) const {
  PATCHABLE(this, typeName, path);
  auto all = GetChildren<Component>(path);
  if (!all) return std::nullopt;
  std::vector<Ref<Component>> found;
  if (const ClassInfo* wanted = ClassInfo::Find(typeName))
    for (Component* component : *all)
      if (ClassInfo::Of(*component).Is(*wanted)) found.push_back(component);
  return found;
}

#define FINDER(name, Type)                               \
  Ref<Type> IView::name(const std::string& path) const { \
    PATCHABLE(this, path);                               \
    return GetChild<Type>(path);                         \
  }
#include "ui/panels/IViewFinders.def"

}  // namespace game
