#pragma once

#include "engine/ui/graphics/MeshEffect.h"

namespace game {

// Draws a simple image's sprite twice or four times, mirrored, so that a symmetric picture is stored in part:
// its left half, its lower half or its lower left quarter.
class UGUIImageMirror : public MeshEffect {
 public:
  enum class MirrorDir { Horizontal, Vertical, Quater };
  static constexpr int AxisX = 0, AxisY = 1;

  MirrorDir _direction = MirrorDir::Horizontal;

  READABLE RectTransform& RectTrans();
  void ModifyMesh(VertexMesh& mesh) override;
  void SetNativeSize();  // of the whole picture

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool Mirrors(int axis) const;

  Ref<RectTransform> _rectTrans;
};

}  // namespace game
