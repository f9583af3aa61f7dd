/*
 * Holds the settings, shader property ids and lasting targets of a rain effect that the pointer
 * can wipe. The settings are read at each picture, so a change shows in the next one. The targets
 * appear with the first picture drawn while wipe is on, and go when it is off or the effect is
 * disabled.
 */
#pragma once

#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/passes/RenderTarget.h"
#include "render/image/PictureEffect.h"

namespace game {

// Rain on the lens, which a finger wipes away.
class ScreenRain : public PictureEffect {
 public:
  float blend = 1;  // its strength
  float moreRainAmount = 1;
  bool wipe = true;
  float wipeSizeX = 0.8f, wipeSizeY = 8.5f;

  void OnCreated() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  // Fills both coordinates, far outside the screen.
  static constexpr float kOffScreen = -9000;

  HIDDEN void Wipe(const RenderTarget& source);
  HIDDEN void ForgetWiping();

  Own<Material> mtrl;
  // The ids are looked up once for each object, while it is constructed.
  int srcTexPropId = ShaderProperty::IdOf("_SrcTex");
  int blendPropId = ShaderProperty::IdOf("_Blend");
  int wipeRTPropId = ShaderProperty::IdOf("_WipeTex");
  int wipeRTCanvasPropId = ShaderProperty::IdOf("_WipeCanvasTex");
  int wipeRTCanvas2PropId = ShaderProperty::IdOf("_WipeCanvas2Tex");
  int wipeScreenPosPropId = ShaderProperty::IdOf("_WipeScreenPos");
  int wipeScreenSizePropId = ShaderProperty::IdOf("_WipeScreenSize");
  int wipeSizePropId = ShaderProperty::IdOf("_WipeSize");
  int moreRainAmountPropId = ShaderProperty::IdOf("_MoreRainAmount");
  Own<RenderTarget> wipeRT, wipeRTCanvas, wipeRTCanvas2;  // the brush, and what it has wiped so far
  Vector2 wipeScreenPos{kOffScreen};
};

}  // namespace game
