#pragma once

#include "engine/assets/Texture.h"
#include "engine/ui/graphics/Graphic.h"

namespace engine {

// Shows a texture, or a part of it.
class RawImage : public Graphic {
 public:
  Own<Texture> texture;
  READABLE const Rectangle& UvRect() const { return mUv; }  // the part, in shares of the texture
  void SetUvRect(const Rectangle& part) { ChangeMesh(mUv, part); }
  void SetNativeSize();

  Texture* MainTexture() const override { return texture.Get(); }
  void OnPopulateMesh(VertexMesh& mesh) override;
  HIDDEN void OnCopied(const Component& original) override;

 private:
  Rectangle mUv{0, 0, 1, 1};
};

}  // namespace engine
