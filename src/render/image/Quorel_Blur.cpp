/*
 * Blurs the picture with settings that travel through shared statics: OnFirstFrame writes this
 * object's own into them, and OnFrame reads them back before OnPicture uses them.
 */
#include "render/image/Quorel_Blur.h"

#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"

namespace game {

float Quorel_Blur::VChangeValue2() const {
  PATCHABLE(this);
  return ChangeValue2;
}

void Quorel_Blur::SetVChangeValue2(float value) {
  PATCHABLE(this, value);
  ChangeValue2 = value;
}

void Quorel_Blur::OnFirstFrame() {
  PATCHABLE(this);
  ChangeValue = DownSampleNum;
  ChangeValue2 = BlurSpreadSize;
  ChangeValue3 = BlurIterations;
  CurShader = Shader::Find(ShaderName);
  DisableWithoutImageEffects();
}

void Quorel_Blur::OnFrame() {
  PATCHABLE(this);
  // Overwrites the object's own fields, so a lasting change after the first frame has to go
  // through the statics.
  DownSampleNum = ChangeValue;
  BlurSpreadSize = ChangeValue2;
  BlurIterations = ChangeValue3;
}

void Quorel_Blur::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  // Makes the material again after OnDisabled has dropped it.
  if (!Provide(CurMaterial, CurShader)) return Rendering::Blit(&source, destination);
  Own<RenderTarget> blurred = Blur(source, *CurMaterial, {DownSampleNum, BlurSpreadSize, BlurIterations});
  Rendering::Blit(blurred.Get(), destination);
  // Blur leaves its pooled target to the caller, so it goes back after the last draw that reads
  // it.
  RenderTarget::GiveBack(blurred.Get());
}

void Quorel_Blur::OnDisabled() {
  PATCHABLE(this);
  CurMaterial = nullptr;
}

}  // namespace game
