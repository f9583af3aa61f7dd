#pragma once

#include <vector>

#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"
#include "engine/core/math/Gradient.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace game {

// Shows its scene anywhere between day and night, by one number. Without night lightmaps it does nothing.
class DayNight : public Component {
 public:
  static inline Ref<DayNight> Instance;  // a second one destroys itself
  static constexpr const char* NIGHT_KEYWORD = "NIGHT_LIGHTMAP";
  static constexpr const char* DAY_NIGHT_BLENDING = "DAY_NIGHT_BLENDING";
  static constexpr float DAY_THRESHOLD = 0.001f;    // below it is day
  static constexpr float NIGHT_THRESHOLD = 0.989f;  // above it is night

  std::vector<Own<Texture>> nightLightmaps;
  Own<Texture> nightCube;
  Color nightFogColor = kBlack;
  int nightFogStart = 0;
  int nightFogEnd = 200;
  Gradient nightCurveFogGradient;
  int nightCurveFogStart = 0;
  int nightCurveFogEnd = 200;
  float nightCurveFogRotation = 0;
  float nightCurveMultiply = 1;
  Color nightRoleColor{0.5f, 0.5f, 0.5f, 1};
  float nightSSSIntensity = 0.25f;
  float nightSpecularIntensity = 2;
  float nightDynamicLitIntensity = 2;
  Color nightShadowOcclusionColor = kWhite;
  std::vector<Ref<SceneObject>> dayObjects, nightObjects;  // neither are shown in between
  float blend = 0;                                         // 0 is day, 1 is night
  std::vector<Own<Material>> objMaterials;
  std::vector<Own<Texture>> objLightmaps;  // the night lightmap of each of those
  Own<Material> skyboxMtrl;
  Ref<SceneObject> rootGo;  // the game scene's root, which is shown only on a dry day

  READABLE bool Enabled() const;  // and on an active object
  void DisableKeywords();
  void UpdateObjectsLightmaps();
  void UpdateSkybox();
  void _Reset();  // leaves shaders and fog as by day
  static void SetActive(SceneObject* go, bool active);
  static void SetActive(const std::vector<Ref<SceneObject>>& objects, bool active);

  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowTimeOfDay();
  HIDDEN void BlendFog();

  int dayNightParamsPropId = ShaderProperty::IdOf("_DayNightParams");
  int dayNightParams2PropId = ShaderProperty::IdOf("_DayNightParams2");
  int dayNightRoleColorPropId = ShaderProperty::IdOf("_DayNightRoleColor");
  int dayNightLmapPropId = ShaderProperty::IdOf("_NightLightmap");
  int dayNightSkyboxPropId = ShaderProperty::IdOf("_TexNight");
  // The scene's own fog.
  Color dayFogColor = kBlack;
  float dayFogStart = 0, dayFogEnd = 0;
};

}  // namespace game
