#pragma once

#include "engine/render/Renderer.h"

namespace game {

// The see-through outer clothes of some models, which are known by their shader's name.
class HIDDEN OuterClothes {
 public:
  static bool IsOf(const Material& material) {
    return material.ShaderName().find("Waiyi") != std::string::npos;
  }

  // The renderer's own, so that other models stay as they are; null when it has none.
  static Own<Material> MaterialOf(Renderer* renderer) {
    if (renderer)
      for (const Own<Material>& material : renderer->OwnMaterials())
        if (material && IsOf(*material)) return material;
    return nullptr;
  }

  static void SetAlpha(const Own<Material>& material, float alpha) {
    if (material) material->SetFloat("_Alpha", alpha);
  }
};

}  // namespace game
