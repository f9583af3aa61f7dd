#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/Renderer.h"

namespace engine {

class Transform;

// Draws a mesh whose vertices follow bones. Those without a bone follow the renderer's own object.
class SkinnedMeshRenderer : public Renderer {
 public:
  enum class Quality { Automatic = 0, OneBone = 1, TwoBones = 2, FourBones = 4 };

  Own<Mesh> mesh;
  std::vector<Ref<Transform>> bones;
  Quality quality = Quality::Automatic;  // how many bones move a vertex

  Bounds WorldBounds() const override;
  HIDDEN const Mesh* Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const override;
};

}  // namespace engine
