/*
 * Samples a density curve and a colour gradient into buffers and hands them to the shaders as
 * global values. Enabling fills the buffers, each frame publishes them with the current
 * parameters, and disabling releases them and forgets the night. UpdateDayNightData stores the
 * night's values and UpdateDayNightGNDC the blend; the getters for the current values mix both
 * with the rain's share. The shader ids come from OnCreated, so it has to run before the first
 * frame.
 */
#include "render/fog/CurveFog.h"

#include "engine/render/Light.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/render/passes/GraphicsDevice.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "world/weather/DayNight.h"

namespace game {

namespace {

// Samples evenly from the first key to the last, and repeats the last sample for the shader's interpolation.
template <class Keyed, class Take>
void SampleEvenly(const Keyed& keyed, int count, Take take) {
  constexpr int kMostSamples = 4096;
  if (count < 1 || count > kMostSamples) throw Error("the curve fog's resolution {} is out of range", count);
  // Calls take count + 1 times, which matches the buffers' length. A count of 3 gives the shares
  // 0, 0.5, 1 and 1 again.
  for (int i = 0; i <= count; ++i) {
    // The lower bound of 1 keeps a count of 1 from dividing by zero; both of its samples then lie
    // on the first key.
    float share = float(std::min(i, count - 1)) / float(std::max(count - 1, 1));
    // front and back need at least one key, which the callers check beforehand.
    take(keyed.Evaluate(std::lerp(keyed.keys.front().time, keyed.keys.back().time, share)));
  }
}

}  // namespace

Ref<CurveFog> CurveFog::instance() {
  PATCHABLE();
  return s_instance;
}

void CurveFog::OnCreated() {
  PATCHABLE(this);
  if (s_instance) return SceneObject::DestroyNow(*this);
  s_instance = this;
  hCurveUniform = ShaderProperty::IdOf("_CurveFogH");
  hResolutionUniform = ShaderProperty::IdOf("_CurveFogHResolution");
  gndcUniform = ShaderProperty::IdOf("_GndC");
  gndcResolutionUniform = ShaderProperty::IdOf("_GndCResolution");
  gndcLightDirUniform = ShaderProperty::IdOf("_GndCLightDir");
  fogParamsUniform = ShaderProperty::IdOf("_CurveFogParams");
  fogColorAdditiveUniform = ShaderProperty::IdOf("_CurveFogColorAdditive");
}

void CurveFog::OnEnabled() {
  PATCHABLE(this);
  UpdateBuffers();
}

void CurveFog::OnDisabled() {
  PATCHABLE(this);
  ReleaseAll();
}

void CurveFog::OnDestroyed() {
  PATCHABLE(this);
  // A duplicate that is being destroyed leaves here, else it would clear the reference to the
  // instance that stays.
  if (s_instance && s_instance.Get() != this) return;
  ReleaseAll();
  s_instance = nullptr;
}

void CurveFog::OnFrame() {
  PATCHABLE(this);
  // dirLight() has to be part of this test: it fills _dirLight, which is dereferenced below.
  bool shown = hCB && gndcCB && IsSupported() && IsCurveEnabled() && dirLight();
  ShaderKeywords::Set(CURVE_FOG_KEYWORD, shown);
  if (!shown) return;
  ShaderValues& global = ShaderValues::Global();
  // The index of the last distinct sample: 149 at a resolution of 150.
  global.SetFloat(hResolutionUniform, float(hResolution - 1));
  global.SetBuffer(hCurveUniform, hCB);
  // The end is kept at least 1 beyond the start, so depth can't be zero. A start of 0 and an end
  // of 400 give -0.0025 and 1: a distance times the first plus the second is 1 at the start and 0
  // at the end.
  float end = std::max(float(currentFogEnd()), float(currentFogStart()) + 1);
  float depth = end - std::min(float(currentFogStart()), end - 1);
  global.SetVector(fogParamsUniform, {-1 / depth, end / depth, currentCurveMultiply(), 0});
  global.SetFloat(gndcResolutionUniform, float(gndcResolution - 1));
  global.SetBuffer(gndcUniform, gndcCB);
  global.SetVector(gndcLightDirUniform,
                   {-(FromEuler({0, currentGradientRotation() * 360, 0}) * _dirLight->Forward()), 0});
  global.SetColor(fogColorAdditiveUniform, fogColorAdditive);
}

bool CurveFog::IsSupported() {
  PATCHABLE(this);
  // Kept once found, as OnFrame asks each frame; while it is missing, each call looks again.
  if (!_computeShaderChecker)
    _computeShaderChecker = Shader::Find("Hidden/CelShading/CelShading_ComputeShaderChecker");
  return _computeShaderChecker && _computeShaderChecker->supported &&
         GraphicsDevice::Current().computeShaders;
}

bool CurveFog::IsCurveEnabled() const {
  PATCHABLE(this);
  // With a single key the first and last time are the same, which leaves no span to sample.
  return hCurve.keys.size() > 1;
}

Ref<Transform> CurveFog::dirLight() {
  PATCHABLE(this);
  // The light is kept for as long as its reference holds; after that the next call searches again.
  if (_dirLight) return _dirLight;
  for (Light* light : Light::Directional(0))
    if (light->castsShadows) return _dirLight = &light->GetTransform();
  return nullptr;
}

// A negative night value means that no night is set, and the day's counts alone. Rain is added to
// both ends: day 400, night 200, rain -50 and a blend of 0.5 give 250. The clamp turns a blend of
// -1, not set yet, into full day.
float CurveFog::ByTheHour(float day, float night, float rain) const {
  return night < 0 ? day + rain
                   : std::lerp(day + rain, night + rain, std::clamp(dayNightBlendCache, 0.f, 1.f));
}

float CurveFog::currentGradientRotation() const {
  PATCHABLE(this);
  return ByTheHour(gradientRotation, nightGradientRotation, gradientRotationAdditive);
}

int CurveFog::currentFogStart() const {
  PATCHABLE(this);
  return int(ByTheHour(float(fogStart), float(nightFogStart), float(fogStartAdditive)));
}

int CurveFog::currentFogEnd() const {
  PATCHABLE(this);
  return int(ByTheHour(float(fogEnd), float(nightFogEnd), float(fogEndAdditive)));
}

float CurveFog::currentCurveMultiply() const {
  PATCHABLE(this);
  constexpr float kLeast = 0.1f;
  // Rain may subtract, so the floor keeps the factor above zero.
  return std::max(ByTheHour(hCurveMultiply, nightCurveMultiply, hCurveMultiplyAdditive), kLeast);
}

std::vector<CurveFog::GndColor>& CurveFog::gndcCBdata() {
  PATCHABLE(this);
  // Sized before any sampling, so that a gradient with fewer than two keys, which FillGndcData
  // skips, still uploads a full table, black at first.
  if (_gndcCBdata.empty()) _gndcCBdata.resize(gndcResolution + 1);
  return _gndcCBdata;
}

void CurveFog::UpdateBuffers() {
  PATCHABLE(this);
  // The old buffers go first, so that nothing stale stays when the checks below end the update.
  DestroyHCB();
  DestroyGndcCB();
  if (!IsSupported() || !IsCurveEnabled()) return;
  hCB = Make<ShaderBuffer>(hResolution + 1, int(sizeof(float)));
  SampleAndFillCurve(hCurve, *hCB, hResolution);
  gndcCB = Make<ShaderBuffer>(gndcResolution + 1, int(sizeof(GndColor)));
  FillGndcData(gradient, gndcCBdata());
  UploadColors(_gndcCBdata);
}

void CurveFog::SampleAndFillCurve(const Curve& curve, ShaderBuffer& buffer, int resolution) {
  PATCHABLE(curve, buffer, resolution);
  if (curve.keys.empty()) return;
  // The buffer holds clearness, not density: a density of 0.3 is stored as 0.7.
  std::vector<float> clearness;
  SampleEvenly(curve, resolution,
               [&](float density) { clearness.push_back(1 - std::clamp(density, 0.f, 1.f)); });
  buffer.SetData(std::move(clearness));
}

void CurveFog::FillGndcData(const Gradient& colors, std::vector<GndColor>& data) const {
  PATCHABLE(this, colors, data);
  if (colors.keys.size() < 2) return;
  data.clear();
  SampleEvenly(colors, gndcResolution, [&](const Color& color) {
    data.push_back({color.r, color.g, color.b});
  });
}

// Flattens the colours to three floats each, in the order of GndColor's fields. gndcCB has to
// exist; both callers see to that.
void CurveFog::UploadColors(const std::vector<GndColor>& colors) {
  std::vector<float> channels;
  channels.reserve(colors.size() * 3);
  for (const GndColor& color : colors) channels.insert(channels.end(), {color.r, color.g, color.b});
  gndcCB->SetData(std::move(channels));
}

void CurveFog::UpdateDayNightGNDC(const Gradient& nightGndc, float blend) {
  PATCHABLE(this, nightGndc, blend);
  constexpr float kSame = 1e-6f;
  // An unchanged blend costs nothing, but a new night gradient is taken up only together with a
  // new blend.
  if (!gndcCB || std::abs(blend - dayNightBlendCache) < kSame) return;
  dayNightBlendCache = blend;
  const std::vector<GndColor>& day = gndcCBdata();
  if (blend < DayNight::DAY_THRESHOLD) return UploadColors(day);
  FillGndcData(nightGndc, _nightGndcCBdata);
  // A night gradient with too few keys can leave this table empty; black entries then fill it to
  // the day's length, so that the upload covers the whole buffer.
  _nightGndcCBdata.resize(day.size());
  if (blend > DayNight::NIGHT_THRESHOLD) return UploadColors(_nightGndcCBdata);
  _blendGndcCBData.resize(day.size());
  std::ranges::transform(day, _nightGndcCBdata, _blendGndcCBData.begin(),
                         [&](const GndColor& from, const GndColor& to) {
                           return GndColor{std::lerp(from.r, to.r, blend), std::lerp(from.g, to.g, blend),
                                           std::lerp(from.b, to.b, blend)};
                         });
  UploadColors(_blendGndcCBData);
}

void CurveFog::UpdateDayNightData(float rotation, int start, int end, float multiply) {
  PATCHABLE(this, rotation, start, end, multiply);
  nightGradientRotation = rotation;
  nightCurveMultiply = multiply;
  // Keeps the start at least 1 before the end: 300 and 200 become 199 and 301. The sums are done
  // in 64 bits, as int could overflow at its limits.
  nightFogStart = int(std::min<int64_t>(start, int64_t(end) - 1));
  nightFogEnd = int(std::max<int64_t>(end, int64_t(start) + 1));
}

void CurveFog::ForgetNight() {
  nightFogStart = nightFogEnd = kNoNight;
  nightCurveMultiply = nightGradientRotation = dayNightBlendCache = kNoNight;
}

void CurveFog::CloseDayNight() {
  PATCHABLE(this);
  // This sets the cached blend to -1, so that the 0 below counts as a change and the day's colours
  // are uploaded again.
  ForgetNight();
  UpdateDayNightGNDC(gradient, 0);
}

void CurveFog::DestroyHCB() {
  PATCHABLE(this);
  hCB = nullptr;
  // Goes off together with the buffer, so that the fog isn't drawn without its curve; OnFrame sets
  // it again.
  ShaderKeywords::Set(CURVE_FOG_KEYWORD, false);
}

void CurveFog::DestroyGndcCB() {
  PATCHABLE(this);
  gndcCB = nullptr;
}

void CurveFog::ReleaseAll() {
  PATCHABLE(this);
  DestroyHCB();
  DestroyGndcCB();
  _gndcCBdata = _nightGndcCBdata = _blendGndcCBData = {};
  ForgetNight();
}

}  // namespace game
