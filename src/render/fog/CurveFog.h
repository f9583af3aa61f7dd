#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/math/Colors.h"
#include "engine/core/math/Curve.h"
#include "engine/core/math/Gradient.h"
#include "engine/render/passes/ShaderBuffer.h"
#include "engine/scene/Component.h"

namespace engine {
class Shader;
class Transform;
}  // namespace engine

namespace game {

// Fog whose density follows a curve and whose colour a gradient, for devices with compute shaders. Both are
// sampled into buffers; night and rain change them.
class CurveFog : public Component {
 public:
  struct GndColor {
    float r = 0, g = 0, b = 0;
  };
  static constexpr const char* CURVE_FOG_KEYWORD = "CURVE_FOG";
  READABLE static Ref<CurveFog> instance();  // a second one destroys itself

  Curve hCurve;
  int hResolution = 150;
  int gndcResolution = 50;
  Gradient gradient;
  float gradientRotation = 0;  // of the light about the up axis, in whole turns
  int fogStart = 0, fogEnd = 400;
  float hCurveMultiply = 1;

  // The rain's share.
  static inline float gradientRotationAdditive = 0;
  static inline int fogStartAdditive = 0, fogEndAdditive = 0;
  static inline float hCurveMultiplyAdditive = 0;
  static inline Color fogColorAdditive = kWhite;  // a factor

  void UpdateDayNightGNDC(const Gradient& nightGndc, float blend);
  void UpdateDayNightData(float nightGradientRotation, int nightFogStart, int nightFogEnd,
                          float nightCurveMultiply);
  void CloseDayNight();
  bool IsSupported();
  bool IsCurveEnabled() const;

  // With night and rain.
  READABLE float currentGradientRotation() const;
  READABLE int currentFogStart() const;
  READABLE int currentFogEnd() const;
  READABLE float currentCurveMultiply() const;
  READABLE Ref<Transform> dirLight();  // the first that casts shadows
  READABLE std::vector<GndColor>& gndcCBdata();

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  static constexpr int kNoNight = -1;

  void UpdateBuffers();
  void ReleaseAll();
  void DestroyHCB();
  void DestroyGndcCB();
  static void SampleAndFillCurve(const Curve& curve, ShaderBuffer& buffer, int resolution);
  void FillGndcData(const Gradient& gradient, std::vector<GndColor>& data) const;
  HIDDEN void UploadColors(const std::vector<GndColor>& colors);
  HIDDEN float ByTheHour(float day, float night, float rain) const;
  HIDDEN void ForgetNight();

  static inline Ref<CurveFog> s_instance;
  Own<ShaderBuffer> hCB, gndcCB;
  Nullable<std::vector<GndColor>> _gndcCBdata, _nightGndcCBdata, _blendGndcCBData;
  int hCurveUniform = -1, hResolutionUniform = -1, gndcUniform = -1, gndcResolutionUniform = -1,
      gndcLightDirUniform = -1, fogParamsUniform = -1, fogColorAdditiveUniform = -1;
  float nightCurveMultiply = kNoNight;
  int nightFogStart = kNoNight, nightFogEnd = kNoNight;
  float nightGradientRotation = kNoNight;
  float dayNightBlendCache = kNoNight;  // what the colours were last blended for
  Ref<Shader> _computeShaderChecker;
  Ref<Transform> _dirLight;
};

}  // namespace game
