/*
 * Moves one strength between 0 and 1 frame by frame and writes the rain's sky and fog from it into
 * state that the whole program shares: global shader values, a keyword and the static additives of
 * the two fogs. BlendIn and BlendOut only set a direction; OnFrame does the moving and writing.
 * The static methods write the same state at full strength or none, so a running component
 * overwrites them in its next frame.
 */
#include "world/weather/rain/BoxRainDeamom.h"

#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "render/fog/CurveFog.h"
#include "render/fog/LinearFogController.h"
#include "render/water/VantorWater.h"
#include "world/weather/BoxRain.h"

namespace game {

static void ShowRainSky(const BoxRain& rain, float strength, int blendProperty, int cubeProperty) {
  ShaderValues::Global().SetFloat(blendProperty, strength);
  ShaderValues::Global().SetTexture(cubeProperty, rain.rainCube);
  ShaderKeywords::Set(BoxRainDeamom::kSkyKeyword, true);
}

static void AddRainFog(const BoxRain& rain, float strength) {
  // The curve fog's two distances are whole numbers, so their fraction is cut off: 25 at strength
  // 0.5 gives 12.
  CurveFog::fogStartAdditive = int(double(rain.rainCurveFogStart_dayNight()) * strength);
  CurveFog::fogEndAdditive = int(double(rain.rainCurveFogEnd_dayNight()) * strength);
  CurveFog::gradientRotationAdditive = rain.rainCurveFogRotation_dayNight() * strength;
  CurveFog::hCurveMultiplyAdditive = rain.rainCurveMultiply_dayNight() * strength;
  CurveFog::fogColorAdditive = Mixed(kWhite, rain.rainCurveFogColor_dayNight(), strength);
  LinearFogController::fogStartAdditive = float(rain.rainFogStart_dayNight()) * strength;
  LinearFogController::fogEndAdditive = float(rain.rainFogEnd_dayNight()) * strength;
  LinearFogController::fogColorAdditive = Mixed(kWhite, rain.rainFogColor_dayNight(), strength);
}

void BoxRainDeamom::OnCreated() {
  PATCHABLE(this);
  LinearFogController::Init();
}

void BoxRainDeamom::OnDestroyed() {
  PATCHABLE(this);
  if (SceneObject* fog = SceneObject::Find("LinearFog")) fog->Destroy();
}

void BoxRainDeamom::BlendIn() {
  PATCHABLE(this);
  flag = 1;
}

void BoxRainDeamom::BlendOut() {
  PATCHABLE(this);
  flag = -1;
}

void BoxRainDeamom::OnFrame() {
  PATCHABLE(this);
  constexpr float kPerSecond = 0.7f, kUnseen = 0.01f, kSettled = 0.98f;
  // A full fade takes about 1.4 seconds. The direction stays set after the end is reached, and the
  // clamp holds the blend there: 0.9 and a frame of 0.2 seconds would make 1.04, which becomes 1.
  blend = std::clamp(blend + flag * kPerSecond * float(Time::Delta()), 0.0f, 1.0f);
  // A missing cube turns off only the sky; the fog below still follows the blend.
  if (blend <= kUnseen || !boxRain || !boxRain->rainCube) {
    ShaderKeywords::Set(kSkyKeyword, false);
  } else {
    ShowRainSky(*boxRain, blend, skyboxBlendPropId, skyboxCubePropId);
    // The water is told to update only while the sky is visibly changing, so a settled sky doesn't
    // cost a new reflection and refraction in each frame.
    if (blend < kSettled) {
      VantorWater::SetReflectionNeedUpdate();
      VantorWater::SetRefractionNeedUpdate();
    }
  }
  if (boxRain) {
    AddRainFog(*boxRain, blend);
  } else {
    DisableRainFog();
  }
}

void BoxRainDeamom::EnableRainSkybox(BoxRain* boxRain) {
  PATCHABLE(boxRain);
  if (!boxRain || !boxRain->rainCube) return DisableRainSkybox();
  ShowRainSky(*boxRain, 1, skyboxBlendPropId, skyboxCubePropId);
}

void BoxRainDeamom::DisableRainSkybox() {
  PATCHABLE();
  ShaderKeywords::Set(kSkyKeyword, false);
}

void BoxRainDeamom::EnableRainFog(BoxRain& boxRain) {
  PATCHABLE(boxRain);
  AddRainFog(boxRain, 1);
}

void BoxRainDeamom::DisableRainFog() {
  PATCHABLE();
  // Zero and white are the values that AddRainFog arrives at with strength 0, so a fade that ends
  // doesn't jump.
  CurveFog::fogStartAdditive = CurveFog::fogEndAdditive = 0;
  CurveFog::gradientRotationAdditive = CurveFog::hCurveMultiplyAdditive = 0;
  LinearFogController::fogStartAdditive = LinearFogController::fogEndAdditive = 0;
  CurveFog::fogColorAdditive = LinearFogController::fogColorAdditive = kWhite;
}

}  // namespace game
