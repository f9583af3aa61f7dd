// How panels and their scripts find children that they haven't declared.

#include "ui/panels/IView.h"

namespace game {

// For callers that know the type only by its name. The empty path is settled here and never
// reaches Widgets::At.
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
  // The empty path is passed on, since here it stands for the root.
  return Widgets::AllAt(ViewTransform.Get(), path, typeName);
}

// IView.h includes the same list to declare these finders, so one new entry there yields both
// declaration and definition.
#define FINDER(name, Type)                               \
  Ref<Type> IView::name(const std::string& path) const { \
    PATCHABLE(this, path);                               \
    return GetChild<Type>(path);                         \
  }
#include "ui/panels/IViewFinders.def"

}  // namespace game
