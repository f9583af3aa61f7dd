/*
 * Keeps a graphic's mesh in step with its settings and size. A change only queues the graphic with
 * CanvasUpdates, and mQueued keeps it from being queued twice. RebuildNow then fills the mesh and
 * passes it through the mesh effects, so several changes before it cost one build.
 */
#include "engine/ui/graphics/Graphic.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/MeshEffect.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

void Graphic::SetColor(const Color& color) {
  ChangeMesh(mColor, color);
}

void Graphic::SetAlpha(float alpha) {
  SetColor({mColor.r, mColor.g, mColor.b, alpha});
}

void Graphic::SetVerticesDirty() {
  if (IsRunning() && !std::exchange(mQueued, true)) CanvasUpdates::Add(*this);
}

void Graphic::SetLayoutDirty() {
  if (IsRunning()) Layout::MarkDirty(GetRectTransform());
}

void Graphic::RebuildNow() {
  // The flag falls before the mesh is filled, so a change made during the build queues another
  // one. A graphic that has stopped running is dropped here; OnEnabled asks again.
  if (!std::exchange(mQueued, false) || !IsRunning()) return;
  mMesh.Clear();
  OnPopulateMesh(mMesh);
  const std::vector<Own<Component>>& components = GetSceneObject().Components();
  for (size_t i = 1; i < components.size(); ++i) {
    auto* effect = components[i].Get() == this ? nullptr : dynamic_cast<MeshEffect*>(components[i].Get());
    // Each effect gets what the ones before it left: an Outline after a Shadow copies the shadow
    // as well.
    if (effect && effect->IsRunning()) effect->ModifyMesh(mMesh);
  }
}

void Graphic::OnPopulateMesh(VertexMesh& mesh) {
  mesh.AddRectangle(GetRectTransform().Rect(), mColor, {0, 0, 1, 1});
}

void Graphic::OnCopied(const Component& original) {
  mColor = static_cast<const Graphic&>(original).mColor;
}

void Graphic::OnEnabled() {
  GetRectTransform().roles.graphic = this;
  mQueued = false;  // its place in the queue has ended if the object has been back in a pool since
  SetVerticesDirty();
  SetLayoutDirty();
}

void Graphic::OnDisabled() {
  RectTransform& rectangle = GetRectTransform();
  // Another graphic may have taken the role since, and its entry must stay.
  if (rectangle.roles.graphic == this) rectangle.roles.graphic = nullptr;
  Layout::MarkDirty(rectangle);
}

void Graphic::OnResized() {
  SetVerticesDirty();
}

}  // namespace engine
