#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// The base of the effects that change the picture's colours for some frames, and then pass it on.
class VXRColorScreen : public PictureEffect {
 public:
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  HIDDEN bool ChangesPicture() const { return Enabled() && mIndex != 0; }

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN int FramesLeft() const;  // after this one

  Ref<Shader> colorShader;
  Own<Material> colorMat;
  int mIndex = 0;  // the frames of 1/30 s that are left
};

class VXRColorGray : public VXRColorScreen {
 public:
  void StartGray(int delayResume);
  void ResetIndex(int index);

  void OnCreated() override;
  void OnFrame() override;
};

// Inverts the colours. A negative count closes it with the next frame.
class VXRColorRevert : public VXRColorScreen {
 public:
  void StartRevert(int delayResume);

  void OnCreated() override;
  void OnFrame() override;
};

}  // namespace game
