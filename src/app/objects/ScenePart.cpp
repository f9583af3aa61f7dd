/*
 * Reduces whatever a caller holds to one scene object or null, and acts on that. CopyUnder joins
 * CopyTemplate and AttachTo, and passes a failed copy through both as null. The size functions
 * work on the rectangle that RectOf finds or adds.
 */
#include "app/objects/ScenePart.h"

#include <climits>

#include "app/tools/GameTools.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace game {

ScenePart::ScenePart(const Component* component)
    : mObject(component ? &component->GetSceneObject() : nullptr) {}

void Activate(const ScenePart& part, bool active) {
  if (part.Object()) part.Object()->SetActive(active);
}

bool IsActivated(const ScenePart& part) {
  return part.Object() && part.Object()->IsSelfActive();
}

void ShowSafely(const ScenePart& part, bool shown) {
  GameTools::SafeActive(part.Object(), shown);
}

void ShowByScale(const ScenePart& part, bool shown) {
  // The flag becomes the factor: true is 1, false is 0.
  SetScale(part, shown);
}

void SetScale(const ScenePart& part, float scale) {
  if (part.Object()) part.Object()->GetTransform().SetLocalScale(Vector3(scale));
}

void MoveToFront(const ScenePart& part) {
  // The largest index asks for the last place without counting the siblings.
  if (part.Object()) part.Object()->GetTransform().SetSiblingIndex(INT_MAX);
}

void AttachTo(const ScenePart& part, Transform* parent) {
  if (!part.Object()) return;
  Transform& transform = part.Object()->GetTransform();
  // The parent comes first, because the local values set below are relative to it. Under an
  // unchanged parent only the reset and the move to the end take place.
  if (transform.Parent() != parent) transform.SetParent(parent, false);
  transform.SetLocalPosition(Vector3(0));
  transform.SetLocalRotation(kNoRotation);
  transform.SetLocalScale(Vector3(1));
  MoveToFront(part);
}

SceneObject* CopyTemplate(const Object* original, Transform* parent) {
  // The cast yields null for a null original as well as for an object of another type, so one test
  // covers both.
  auto* object = dynamic_cast<const SceneObject*>(original);
  return object ? &SceneObject::Copy(*object, parent) : nullptr;
}

SceneObject* CopyUnder(const Object* original, Transform& parent) {
  SceneObject* copy = CopyTemplate(original, &parent);
  AttachTo(copy, &parent);
  return copy;
}

RectTransform& RectOf(const ScenePart& part) {
  // Adds the rectangle when the object has none, so even a call that only reads can change the
  // object. The part itself must be there.
  return Ref(part.Object())->GetOrAdd<RectTransform>();
}

RectTransform& ParentOf(const ScenePart& part) {
  return RectOf(Ref(RectOf(part).Parent()));
}

void SetWidth(const ScenePart& part, float width) {
  // Reads y back so that only the width changes: (200, 80) with 300 becomes (300, 80).
  RectOf(part).SetSizeDelta({width, RectOf(part).SizeDelta().y});
}

void SetHeight(const ScenePart& part, float height) {
  RectOf(part).SetSizeDelta({RectOf(part).SizeDelta().x, height});
}

}  // namespace game
