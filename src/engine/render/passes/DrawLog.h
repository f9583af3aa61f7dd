#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"

namespace engine {

class Camera;
class Renderer;

// One piece of work for the graphics device.
struct HIDDEN Draw {
  enum class Kind { Scene, Blit, Surface, Clear, Quad };

  Kind kind;
  Ref<Camera> camera;        // the one that was rendering
  Own<Material> material;    // absent: a plain copy, or the surfaces' own
  int pass = -1;             // -1: all
  Own<Texture> source;       // of a blit
  Own<RenderTarget> target;  // absent: the screen
  Ref<Renderer> surface;
  Ref<Shader> replacement;  // of a scene
  int32_t layers = 0;       // of a scene
  Rectangle part;           // of a quad; of a surface, the viewport in pixels
  Color color;              // of a clearing
  int subMesh = 0;
  Matrix viewProjection{1};       // of a surface
  Own<RenderTarget> destination;  // of a scene: where its picture ends up after the camera's effects
};

// The draws of the present frame, or of the last one until the next begins.
class HIDDEN DrawLog {
 public:
  static const std::vector<Draw>& Draws();
  static void Add(Draw draw);
  static void Clear();

  // Called with each draw while its material still has the values that it draws with.
  static inline Delegate<void(const Draw&)> onDraw;
};

}  // namespace engine
