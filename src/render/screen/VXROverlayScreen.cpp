/*
 * Holds what the overlay effects share: ComeUp picks the texture and shader, and Advance readies
 * the material for a draw.
 */
#include "render/screen/VXROverlayScreen.h"

#include "engine/render/materials/Shader.h"
#include "engine/scene/Time.h"
#include "render/RenderTools.h"

namespace game {

void VXROverlayScreen::ComeUp(const std::string& texture, const std::string& shader) {
  Texture2 = BuiltInTexture(texture);
  SCShader = Shader::Find(shader);
  DisableWithoutImageEffects();
}

Material* VXROverlayScreen::Advance() {
  constexpr float kClockEnd = 100;
  if (!Provide(SCMaterial, SCShader)) return nullptr;
  // The clock moves with each call, so an effect should call this once per picture.
  TimeX += float(Time::Delta());
  if (TimeX > kClockEnd) TimeX = 0;
  SCMaterial->SetFloat("_TimeX", TimeX);
  SCMaterial->SetTexture("_MainTex2", Texture2);
  return SCMaterial.Get();
}

void VXROverlayScreen::OnDisabled() {
  PATCHABLE(this);
  // The shader and texture stay, so Advance can provide the material again.
  SCMaterial = nullptr;
}

void VXROverlayScreen::OnDestroyed() {
  PATCHABLE(this);
  SCMaterial = nullptr;
  Texture2 = nullptr;
}

}  // namespace game
