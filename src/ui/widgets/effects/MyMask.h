#pragma once

#include "engine/ui/graphics/Mask.h"

namespace engine {
class Material;
class Renderer;
}  // namespace engine

namespace game {

// A mask that also clips the materials which GetMaterial names: none, unless a patch says otherwise.
class MyMask : public Mask {
 public:
  void OnFirstFrame() override;
  std::vector<Material*> GetMaterial(const std::vector<Renderer*>& list) const;
};

}  // namespace game
