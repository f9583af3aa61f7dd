#pragma once

#include <vector>

#include "engine/core/math/Geometry.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;
class Mesh;

// Draws something on its object.
class Renderer : public Component {
 public:
  // One for each sub-mesh; any further ones draw the last again. Others may share them: to change one for
  // this renderer alone, ask for its own. Without any it is drawn lit, in the colours of its vertices.
  std::vector<Own<Material>> materials;
  int32_t sortingOrder = 0;  // what is drawn later covers what is drawn earlier
  bool castsShadows = true;
  int32_t lightmapIndex = -1;          // in Atmosphere::lightmaps
  Vector4 lightmapRegion{1, 1, 0, 0};  // scale and offset

  // The first material; null when there is none.
  READABLE Material* SharedMaterial() const;
  void SetSharedMaterial(Own<Material> material);
  // These replace shared materials by copies of the renderer's own, once.
  READABLE Material* OwnMaterial();
  void SetOwnMaterial(Own<Material> material);  // becomes its own without a copy
  READABLE const std::vector<Own<Material>>& OwnMaterials();

  // Values that lie over those of the materials, for this renderer alone. It keeps a copy.
  READABLE const ShaderValues* Overrides() const { return mOverrides.Get(); }
  void SetOverrides(const ShaderValues* values);

  READABLE virtual Bounds WorldBounds() const;
  READABLE bool IsVisible() const;  // to any running camera

  // What it looks like from a camera now, and that mesh's place in the world. A renderer without a mesh of
  // its own fills `scratch`, which is empty. Null when there is nothing to see.
  HIDDEN virtual const Mesh* Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const;

 private:
  void MakeOwn(Own<Material>& material);

  Own<ShaderValues> mOverrides;
};

}  // namespace engine
