#pragma once

#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "render/image/PictureEffect.h"

namespace engine {
class Shader;
}  // namespace engine

namespace game {

// Burns the picture away, or a frozen one.
class BurningScreen : public PictureEffect {
 public:
  enum class Type { Type1, Type2 };

  Type type = Type::Type1;
  float progress = 0;  // from 0 to 1
  bool leftOrRight = false;
  float vertical = 0;
  bool renderScreenshot = false;   // the next picture is frozen,
  bool releaseScreenshot = false;  // or the frozen one dropped

  void RenderScreenshotAtTheEndOfFrame();
  void ReleaseScreenshotImmediately();

  void OnCreated() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void DropScreenshot();
  HIDDEN void BurnAcross(RenderTarget& source, RenderTarget* destination);

  Ref<Shader> shader;
  Own<Material> mtrl;
  Own<RenderTarget> screenshotRT;
};

}  // namespace game
