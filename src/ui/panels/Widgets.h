#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/classes/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace game {

// A field that refers to a child of the template, in a class that has a member `Widgets mWidgets` before it:
//
//   Ref<Image> WIDGET(mIcon, "Top/Icon");
//   Ref<SceneObject> WIDGET(mHint, "Top/Hint", Widgets::kOptional);
//   std::vector<Ref<Image>> WIDGET(mStars, "Stars/Star{}", 1, 5);
#define WIDGET(field, ...) field = mWidgets.Declare(&field, __VA_ARGS__)

// The children of a template that a panel or cell has declared. Their types need only be forward-declared.
class HIDDEN Widgets {
 public:
  static constexpr bool kOptional = true;

  Widgets() = default;
  Widgets(const Widgets&) = delete;
  Widgets& operator=(const Widgets&) = delete;

  // Fills the fields from below `root`, which the empty path stands for. Raises an Error that names all that
  // the template lacks.
  void Find(const Transform& root);
  void Forget();

  // A child that isn't declared: its component T, or the object itself. Absent when there is none.
  template <class T>
  static Ref<T> At(const Transform* root, std::string_view path) {
    return Ref<T>::OfObject(At(root, path, NameOf<T>()));
  }
  static Object* At(const Transform* root, std::string_view path, std::string_view typeName);
  // The components on that child and on all that is active below it; nothing when there is no such child.
  template <class T>
  static std::optional<std::vector<T*>> AllAt(const Transform* root, std::string_view path) {
    Ref<SceneObject> child = At<SceneObject>(root, path);
    return child ? std::optional(child->template GetAll<T>()) : std::nullopt;
  }
  static std::optional<std::vector<Ref<Component>>> AllAt(const Transform* root, std::string_view path,
                                                          std::string_view typeName);

  template <class T>
  Ref<T> Declare(Ref<T>* field, const char* path, bool optional = false) {
    mDeclared.push_back({field, Assign<T>, path, NameOf<T>(), optional});
    return nullptr;
  }
  template <class T>
  std::vector<Ref<T>> Declare(std::vector<Ref<T>>* field, const char* pattern, int first, int last) {
    mDeclared.push_back({field, AssignRow<T>, pattern, NameOf<T>(), false, first, last});
    return std::vector<Ref<T>>(last - first + 1);
  }

 private:
  struct Declared {
    void* field;
    void (*assign)(void* field, size_t index, Object* found);
    const char* path;
    std::string_view typeName;
    bool optional;
    int first = 0, last = 0;  // the numbers of repeated rows
  };

  template <class T>
  static std::string_view NameOf() {
    static const std::string_view pointer = TypeName<T*>();  // which a type has even before it is defined
    return pointer.substr(0, pointer.size() - 1);
  }
  template <class T>
  static void Assign(void* field, size_t, Object* found) {
    *static_cast<Ref<T>*>(field) = Ref<T>::OfObject(found);
  }
  template <class T>
  static void AssignRow(void* field, size_t index, Object* found) {
    auto& rows = *static_cast<std::vector<Ref<T>>*>(field);
    if (rows.size() <= index) rows.resize(index + 1);
    rows[index] = Ref<T>::OfObject(found);
  }

  std::vector<Declared> mDeclared;
};

}  // namespace game
