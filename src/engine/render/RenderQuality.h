#pragma once

namespace engine {

// The rendering settings in force.
class RenderQuality {
 public:
  enum class Shadows { Off, Hard, All };

  static inline int level = 2;  // from 0, the cheapest
  static inline Shadows shadows = Shadows::All;
  static inline int shadowResolution = 1;  // from 0, the coarsest
  static inline int antiAliasing = 0;      // samples a pixel; 0: none
  static inline int pixelLights = 1;
  static inline bool mirrored = false;  // fronts and backs of triangles change places, as in a reflection
};

}  // namespace engine
