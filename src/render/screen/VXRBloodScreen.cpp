/*
 * Draws a blood texture over the picture with a shader that takes twelve splatter strengths. The
 * base class loads the texture and supplies the material; OnFrame fades Blood_2, whose end closes
 * the effect.
 */
#include "render/screen/VXRBloodScreen.h"

#include "camera/CameraManager.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"

namespace game {

void VXRBloodScreen::OnFirstFrame() {
  PATCHABLE(this);
  ComeUp("Tex/bloodscreen", "VXR/PostEffect/Blood_Screen");
}

void VXRBloodScreen::OnFrame() {
  PATCHABLE(this);
  constexpr float kFadeASecond = 0.3f;
  // From 1, this takes about 3.3 seconds to reach 0.
  Blood_2 -= kFadeASecond * float(Time::Delta());
  if (Blood_2 <= 0) CameraManager::Instance->CloseBloodScreen();
}

void VXRBloodScreen::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  Material* material = Advance();
  if (material) {
    material->SetFloat("_Value", LightReflect);
    int number = 2;  // "_Value2" to "_Value13"
    for (float splatter : {Blood_1, Blood_2, Blood_3, Blood_4, Blood_5, Blood_6, Blood_7, Blood_8, Blood_9,
                           Blood_10, Blood_11, Blood_12})
      material->SetFloat(fmt::format("_Value{}", number++), std::clamp(splatter, 0.f, 1.f));
  }
  // This also runs with a null material, so the picture is still passed on when the shader is
  // missing.
  Rendering::Blit(&source, destination, material);
}

}  // namespace game
