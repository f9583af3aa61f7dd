#pragma once

#include "app/tools/GameTools.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/effects/UIEffectManager.h"

namespace game {

// What the fight panels do to their widgets, whatever type those have.

inline SceneObject* ObjectOf(SceneObject* object) {
  return object;
}
inline SceneObject* ObjectOf(const Component* widget) {
  return widget ? &widget->GetSceneObject() : nullptr;
}
template <class Widget>
SceneObject* ObjectOf(const Ref<Widget>& widget) {
  return ObjectOf(widget.Get());
}

// These three do nothing for a widget that is absent.
void ShowPart(const auto& widget, bool shown) {
  if (SceneObject* object = ObjectOf(widget)) object->SetActive(shown);
}
void ScalePart(const auto& widget, float scale) {
  if (SceneObject* object = ObjectOf(widget)) object->GetTransform().SetLocalScale(Vector3(scale));
}
// Hides by scale, so that the widget keeps running.
void RevealPart(const auto& widget, bool shown) {
  GameTools::SafeActive(ObjectOf(widget), shown);
}

bool IsPartShown(const auto& widget) {
  return ObjectOf(widget) && ObjectOf(widget)->IsSelfActive();
}

RectTransform& RectOf(const auto& widget) {
  return *Ref(RectTransform::Of(&Ref(ObjectOf(widget))->GetTransform()));
}
RectTransform& ParentOf(const auto& widget) {
  return RectOf(Ref(ObjectOf(widget))->GetTransform().Parent());
}

void SetWidth(const auto& widget, float width) {
  RectOf(widget).SetSizeDelta({width, RectOf(widget).SizeDelta().y});
}

// Shows the first `count` of the children "1", "2"...
inline void ShowMarks(Transform& marks, int count, int all) {
  for (int number = 1; number <= all; ++number)
    ShowPart(marks.FindChild(std::to_string(number)), number <= count);
}

// Takes an effect out of a map and gives it back to the pool; false when there was no entry.
bool DropEffect(auto& effects, auto key) {
  auto entry = effects.extract(key);
  if (entry) UIEffectManager::DestoryEffect(entry.mapped().Get());
  return bool(entry);
}

// Whether the id is one of those in a table's cell, "1001,1002".
inline bool ListsId(std::string_view ids, int64_t id) {
  return std::ranges::any_of(Split(ids, ','),
                             [id](std::string_view one) { return ReadNumber<int64_t>(one) == id; });
}

}  // namespace game
