/*
 * Draws the part of the texture given by mUv as one rectangle, stretched over the whole of the
 * object's own.
 */
#include "engine/ui/graphics/RawImage.h"

#include "engine/ui/RectTransform.h"

namespace engine {

void RawImage::SetNativeSize() {
  if (!texture) return;
  RectTransform& rectangle = GetRectTransform();
  rectangle.SetAnchorMax(rectangle.AnchorMin());
  // The size of the part shown: half the width of a texture of 256 gives 128.
  rectangle.SetSizeDelta({float(texture->Width()) * mUv.width, float(texture->Height()) * mUv.height});
}

void RawImage::OnPopulateMesh(VertexMesh& mesh) {
  mesh.AddRectangle(GetRectTransform().Rect(), GetColor(), mUv);
}

void RawImage::OnCopied(const Component& original) {
  Graphic::OnCopied(original);
  mUv = static_cast<const RawImage&>(original).mUv;
}

}  // namespace engine
