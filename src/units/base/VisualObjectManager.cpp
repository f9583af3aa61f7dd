/*
 * Keeps a fixed set of scene objects to put units on and reuses them instead of making new ones.
 * The first frame fills the pool, CreateVisualObject switches a free holder on, and deleting or
 * clearing switches it off again. The active flag is the only record of use, so switching a holder
 * on or off by other means also claims or frees it.
 */
#include "units/base/VisualObjectManager.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// Skips empty slots, and of holders with the same number the first wins.
VisualObject* HolderNumbered(const std::vector<Own<VisualObject>>& holders, int index) {
  auto found = std::ranges::find_if(holders, [&](auto& holder) { return holder && holder->mIndex == index; });
  return found == holders.end() ? nullptr : found->Get();
}

// Goes from the last child down, because an end that acts at once shortens the list. The second
// check of the count covers an end that takes several children with it.
void EndChildren(SceneObject& holder, void (SceneObject::*end)()) {
  Transform& place = holder.GetTransform();
  for (int i = place.ChildCount(); i-- > 0;)
    if (i < place.ChildCount()) (place.Child(i).GetSceneObject().*end)();
}

}  // namespace

bool VisualObject::mActive() const {
  PATCHABLE(this);
  return mVisualObject && mVisualObject->IsSelfActive();
}

void VisualObject::SetmActive(bool value) {
  PATCHABLE(this, value);
  Activate(mVisualObject, value);
}

void VisualObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void VisualObjectManager::OnFirstFrame() {
  PATCHABLE(this);
  for (int i = 0; i < mTotalCount; ++i) {
    Own<VisualObject> holder = Make<VisualObject>();
    holder->mVisualObject = &SceneObject::Create(std::to_string(mIndex), &GetTransform());
    // Raised only after the name is made, so name and number agree: the first holder is "1" with
    // index 1.
    holder->mIndex = mIndex++;
    holder->SetmActive(false);
    mVisualObjects.push_back(holder);
  }
}

VisualObject* VisualObjectManager::CreateVisualObject(const Vector3& position, const Quaternion& rotation) {
  PATCHABLE(this, position, rotation);
  // Before the first frame the list is still empty, and the result is null.
  for (int i = 0; i < std::min(mTotalCount, int(mVisualObjects.size())); ++i) {
    VisualObject* holder = mVisualObjects[i].Get();
    if (!holder || !holder->mVisualObject || holder->mActive()) continue;
    holder->SetmActive(true);
    EndChildren(*holder->mVisualObject, &SceneObject::Destroy);
    return holder;
  }
  return nullptr;
}

VisualObject* VisualObjectManager::FindVisualObject(int index) const {
  PATCHABLE(this, index);
  return HolderNumbered(mVisualObjects, index);
}

void VisualObjectManager::DeleteVisualObject(int index) {
  PATCHABLE(this, index);
  if (mVisualObjects.empty()) return;
  // The client's own holders go first and are destroyed whole, while a pooled one loses its unit
  // and stays for reuse.
  if (VisualObject* own = HolderNumbered(mClictCreatVisualObjects, index)) {
    if (!own->mVisualObject) return;
    own->SetmActive(false);
    own->mVisualObject->DestroyNow();
  } else if (VisualObject* pooled = HolderNumbered(mVisualObjects, index); pooled && pooled->mVisualObject) {
    if (IUnitObject* unit = pooled->mVisualObject->Get<IUnitObject>()) SceneObject::DestroyNow(*unit);
    pooled->SetmActive(false);
  }
}

void VisualObjectManager::ClearVisualObject() {
  PATCHABLE(this);
  // Loops over a copy, so a unit that changes the list as it ends can't upset the loop.
  for (const Own<VisualObject>& holder : std::vector(mVisualObjects)) {
    if (!holder || !holder->mVisualObject) continue;
    EndChildren(*holder->mVisualObject, &SceneObject::DestroyNow);
    holder->SetmActive(false);
  }
}

}  // namespace game
