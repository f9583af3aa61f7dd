#pragma once

#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/RenderTarget.h"

namespace engine {
class Shader;
}  // namespace engine

namespace game {

// The base of the effects that draw a camera's picture through one material.
class PictureEffect : public CameraEffect {
 protected:
  OPEN_TO_SCRIPTS;

  // A target from the pool for the length of a block, without depth.
  class HIDDEN Temporary {
   public:
    Temporary(const RenderTarget& like, int width, int height);
    Temporary(const Temporary&) = delete;
    ~Temporary();
    operator RenderTarget*() const { return mTarget.Get(); }
    const Own<RenderTarget>& Get() const { return mTarget; }

   private:
    Own<RenderTarget> mTarget;
  };

  struct HIDDEN BlurSettings {
    int downSamples;  // halvings of the size
    float spread;
    int iterations;
  };

  // The material that is kept, made at its first use; null without a shader.
  HIDDEN static Material* Provide(Own<Material>& material, const Ref<Shader>& shader);
  HIDDEN static int Halved(int size, int times) { return size >> (times & 31); }
  // Shrinks with pass 0 and blurs with passes 1 and 2; the caller gives the result back to the pool.
  HIDDEN static Own<RenderTarget> Blur(RenderTarget& source, Material& material,
                                       const BlurSettings& settings);

  HIDDEN void DisableWithoutImageEffects();
  // Without a usable material it passes the picture on, and ends.
  HIDDEN bool CanDrawWith(const Own<Material>& material, RenderTarget& source, RenderTarget* destination);
};

}  // namespace game
