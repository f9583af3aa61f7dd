#pragma once

#include <vector>

#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {

struct Lightmap {
  Own<Texture> color;
  Own<Texture> direction;
};

// The fog, sky and ambient light of a scene. One that is authored on an object of a scene is in force while
// it runs; without one, plain defaults are.
class Atmosphere : public Component {
 public:
  static Atmosphere& Current();
  HIDDEN static void ResetDefault();

  bool fog = false;  // grows evenly from its start to its end
  Color fogColor{0.5f, 0.5f, 0.5f, 1};
  float fogStart = 0;
  float fogEnd = 300;
  Color ambient{0.55f, 0.55f, 0.6f, 1};
  Own<Material> sky;  // drawn from "_HorizonColor" up to "_Color", times "_MaskColor"
  std::vector<Lightmap> lightmaps;

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
};

}  // namespace engine
