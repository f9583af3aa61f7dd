/*
 * Handles what renderers share: their materials, the values laid over them, and defaults for
 * bounds and appearance that subclasses override. A material's mOwner tells whether it is this
 * renderer's own or still has to be copied before a change.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"

namespace engine {

Material* Renderer::SharedMaterial() const {
  return materials.empty() ? nullptr : materials.front().Get();
}

void Renderer::SetSharedMaterial(Own<Material> material) {
  if (materials.empty()) materials.emplace_back();
  materials.front() = std::move(material);
}

// Replaces only this renderer's entry, so others that share the material keep the former one. Null
// entries stay null, and a second call finds the owner set and copies nothing.
void Renderer::MakeOwn(Own<Material>& material) {
  if (!material || material->mOwner.Get() == this) return;
  material = material->Copy();
  material->mOwner = this;
}

Material* Renderer::OwnMaterial() {
  if (!materials.empty()) MakeOwn(materials.front());
  return SharedMaterial();
}

void Renderer::SetOwnMaterial(Own<Material> material) {
  if (material) material->mOwner = this;
  SetSharedMaterial(std::move(material));
}

const std::vector<Own<Material>>& Renderer::OwnMaterials() {
  for (Own<Material>& material : materials) MakeOwn(material);
  return materials;
}

void Renderer::SetOverrides(const ShaderValues* values) {
  // Copies into the existing object when there is one, which saves an allocation; null drops it.
  if (values && mOverrides) {
    *mOverrides = *values;
  } else {
    mOverrides = values ? Make<ShaderValues>(*values) : nullptr;
  }
}

Bounds Renderer::WorldBounds() const {
  return {GetTransform().Position(), Vector3(0)};
}

bool Renderer::IsVisible() const {
  return std::ranges::any_of(Camera::Running(), [&](const Camera* camera) { return camera->Sees(*this); });
}

const Mesh* Renderer::Appearance(const Camera&, Mesh&, Matrix&) const {
  return nullptr;
}

}  // namespace engine
