#pragma once

#include "engine/ui/graphics/Graphic.h"
#include "ui/richtext/SpriteAsset.h"

namespace game {

// Draws the pictures of one atlas for an InlineManager above it: always the mesh that it was given last.
class UNPATCHABLE SpriteGraphic : public Graphic {
 public:
  Own<SpriteAsset> m_spriteAsset;

  void SetMesh(const VertexMesh& mesh) { OwnMesh() = mesh; }
  void UpdateMaterial() {}  // the canvas reads the material and the texture whenever it draws

  READABLE Texture* MainTexture() const override {
    return m_spriteAsset ? m_spriteAsset->texSource.Get() : nullptr;
  }
  void SetVerticesDirty() override {}
};

}  // namespace game
