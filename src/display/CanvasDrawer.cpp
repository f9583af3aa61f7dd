#include "display/CanvasDrawer.h"

#include "engine/render/materials/Material.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace display {

using namespace engine;

void CanvasDrawer::Draw(Canvas& layer) {
  CanvasWalk::Draw(layer, [this](const CanvasPiece& piece) {
    // What only takes touches often covers the whole screen.
    if (std::ranges::all_of(piece.mesh.vertices, [](const UiVertex& v) { return v.color.a <= 0; })) return;
    if (!IsMaskOf(piece.clip)) SetMask(piece.clip);
    Look look{piece.toWorld, {1, 1, 1, piece.alpha}, piece.texture, piece.font, Look::Blend::Alpha, mDepth};
    if (const Material* material = piece.material) {
      look.color = Tinted(look.color, material->MainColor());
      if (!look.texture) look.texture = material->MainTexture();
      const Shader* shader = material->GetShader();
      if (shader && shader->GetBlend() == Shader::Blend::Add) look.blend = Look::Blend::Add;
    }
    mDevice.Draw(piece.mesh, look);
  });
  SetMask(nullptr);
}

bool CanvasDrawer::IsMaskOf(const CanvasClip* clip) const {
  for (const CanvasClip& held : mMask) {
    if (!clip || clip->toWorld != held.toWorld || clip->rect != held.rect || clip->shape != held.shape)
      return false;
    clip = clip->outer;
  }
  return !clip;
}

void CanvasDrawer::SetMask(const CanvasClip* clip) {
  mMask.clear();
  mDevice.ClearMask();
  for (; clip; clip = clip->outer) {
    mMask.push_back(*clip);
    VertexMesh whole;
    if (!clip->shape) whole.AddRectangle(clip->rect, kWhite, {});
    mDevice.AddToMask(clip->shape ? *clip->shape : whole,
                      {.toWorld = clip->toWorld, .texture = clip->texture});
  }
}

}  // namespace display
