#pragma once

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

class Material;
class RenderTarget;
class Texture;

// The loop's render phase, and draws on request. They decide what is drawn, with what and where to, and enter
// that in the DrawLog; pixels come about only when somebody asks for the screen's.
class Rendering {
 public:
  // Draws the source over the whole target, which is the screen when it is null: as it is, or through a
  // material with one of its passes, or all for -1.
  static void Blit(Texture* source, RenderTarget* target, Material* material = nullptr, int pass = -1);
  // The same for a part of the target, which is 1 wide and high.
  static void DrawQuad(const Rectangle& part, Texture* source, RenderTarget* target, Material* material,
                       int pass);
  static void ClearTarget(RenderTarget& target, const Color& color);

  HIDDEN static void BeginFrame();
  HIDDEN static void RenderCameras();
  HIDDEN static void Reset();  // all global values and settings, as a test begins
};

}  // namespace engine
