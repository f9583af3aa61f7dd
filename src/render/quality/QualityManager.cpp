/*
 * Finds a default tier for the device and applies the chosen tier to the resolution, the render
 * settings, the main camera and QualityCulling. The tiers and device lists come from LoadJson, so
 * loading has to precede both: a tier that is not in mQualityDic changes nothing. Shadows and
 * anti-aliasing follow the player's own options through SettingDetails. Both ways of changing the
 * resolution go through ScaleResolution, which remembers the unscaled size.
 */
#include "render/quality/QualityManager.h"

#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/Text.h"
#include "engine/device/Screen.h"
#include "engine/device/SystemFacts.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderQuality.h"
#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"
#include "platform/phone/PluginsManager.h"
#include "render/post/PostProcessingStack.h"
#include "render/quality/QualityCulling.h"
#include "render/quality/QualityInfo.h"
#include "ui/widgets/screen/SDEFINE.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// A name's position is its tier number, which also serves as the key in mQualityDic, as
// RenderQuality::level and as the shadow resolution, so the order must stay.
constexpr std::array<std::string_view, 3> kTiers{"Low", "Mid", "High"};
constexpr int kLow = 0, kMid = 1, kHigh = 2;

// -1 for any other name than a tier's.
int TierOf(std::string_view name) {
  auto tier = std::ranges::find(kTiers, name);
  return tier == kTiers.end() ? -1 : int(tier - kTiers.begin());
}

// Matches a part of the model's name in either case: "ab-1" fits "Maker AB-10". An empty name
// would fit every device.
bool IsThisModel(const std::string& name) {
  return LowerCase(GlobalData::DeviceModel()).find(LowerCase(name)) != std::string::npos;
}

std::optional<int> NumberOfThisModel(const tsl::ordered_map<std::string, int>& models) {
  // The map keeps the order of insertion and the first match wins, so a longer, more exact name
  // has to stand before a shorter one that it contains.
  for (const auto& [name, number] : models)
    if (IsThisModel(name)) return number;
  return std::nullopt;
}

void ScaleResolution(float scale) {
  // These outlive the call so that scales do not compound. After 1920x1080 was scaled by 0.5, the
  // screen reports 960x540, which equals scaled; full stays 1920x1080, and another 0.5 gives
  // 960x540 again instead of 480x270.
  static glm::ivec2 full{0}, scaled{0};
  constexpr glm::ivec2 kSame{0}, kSinceAPause{1};  // Main::Resume adds a pixel
  const glm::ivec2 now{Screen::Width(), Screen::Height()}, more = now - scaled;
  // Any other size than the last one from here is the system's, or the player has resized the window.
  if (more != kSame && more != kSinceAPause) full = now;
  GlobalData::DeviceDefaultScreenWidth = full.x;
  GlobalData::DeviceDefaultScreenHeight = full.y;
  auto width = int(float(GlobalData::DeviceDefaultScreenWidth) * scale),
       height = int(float(GlobalData::DeviceDefaultScreenHeight) * scale);
  if (width <= 0 || height <= 0) return;  // the table may lack the scale
  Screen::SetResolution(width, height);
  scaled = {width, height};
}

}  // namespace

void QualityManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

int QualityManager::TransferStr2IntType(const std::string& name) {
  PATCHABLE(name);
  return TierOf(name);
}

int QualityManager::GetQualityType(const std::string& name) {
  PATCHABLE(name);
  // An empty name means Mid, while an unknown one falls from -1 to Low. Callers that must tell an
  // unknown name apart use TransferStr2IntType.
  return name.empty() ? kMid : std::max(TierOf(name), kLow);
}

std::string QualityManager::GetQualityType(int number) {
  PATCHABLE(number);
  // The cast turns a negative number into a huge one, so a single comparison rejects both ends.
  return std::string(size_t(number) < kTiers.size() ? kTiers[number] : "");
}

void QualityManager::TestDeviceQuality() {
  PATCHABLE(this);
  PlayerPrefsManager& options = *PlayerPrefsManager::Instance;
  // Asked before the platform, so that a simulator gets High without going through the Android
  // lists and limits.
  if (PluginsManager::Instance->GetIsSimulator()) return options.SetGameOptions_DefaultQuality("High");
  if (GlobalData::isiPhone()) return;
  if (GlobalData::isEditor() || GlobalData::isStandalone())
    return options.SetGameOptions_DefaultQuality("High");
  if (GlobalData::isAndroid()) options.SetGameOptions_DefaultQuality(TierOfAndroidDevice());
}

std::string QualityManager::TierOfAndroidDevice() const {
  // A model named in the table outranks its processor, and the processor outranks the measured
  // figures.
  if (std::optional<int> tier = NumberOfThisModel(mDeviceDic)) return GetQualityType(*tier);

  std::string processor = LowerCase(PluginsManager::Instance->GetCpuName());
  std::vector<std::string_view> pieces = Split(processor, '-');
  // Leaves exactly two pieces: further ones are dropped, and a name without a hyphen gets an empty
  // second piece, which the loop ignores. The pieces are in lower case, so only lower-case keys of
  // the table can match.
  pieces.resize(2);
  for (std::string_view piece : pieces)
    if (const int* tier = Lookup(mAndroidCpuDic, std::string(piece)); tier && !piece.empty())
      return GetQualityType(*tier);

  const SystemFacts& device = SystemFacts::Current();
  auto reaches = [&](int megahertz, int cores, int megabytes) {
    // The clock must exceed its limit, while cores and memory need only meet theirs. With the
    // default limits, 2200 MHz, 8 cores and 4000 MB miss High by the clock alone and give Mid.
    return device.megahertz > megahertz && device.cores >= cores && device.megabytes >= megabytes;
  };
  return reaches(mHighCPUFre, mHighCPUCount, mHighMemory) ? "High"
         : reaches(mMidCPUFre, mMidCPUCount, mMidMemory)  ? "Mid"
                                                          : "Low";
}

void QualityManager::InitDeviceSuit() {
  PATCHABLE(this);
  if (!GlobalData::isAndroid()) return;
  InitDeviceBangs();
  InitDeviceAndroidSuit();
}

void QualityManager::InitDeviceBangs() {
  PATCHABLE(this);
  if (!GlobalData::isAndroid()) return;
  std::optional<int> offset = NumberOfThisModel(mDeviceBangsDic);
  if (!offset) return;
  // An offset of 1 or less leaves the interface as it is but is still passed to the plugin.
  if (*offset > 1) Suitable::SDEFINE::InitOffset(*offset);
  PluginsManager::Instance->SetBangs(*offset);
}

void QualityManager::InitDeviceAndroidSuit() {
  PATCHABLE(this);
  if (std::ranges::any_of(mAndroidSuitList, IsThisModel)) PluginsManager::Instance->SetSuitAndroidS(true);
}

bool QualityManager::GetIsLowQuality() const {
  PATCHABLE(this);
  if (!GlobalData::isAndroid() || PluginsManager::Instance->GetIsSimulator()) return false;
  const SystemFacts& device = SystemFacts::Current();
  // One shortfall is enough here, unlike in TierOfAndroidDevice, where a tier needs all three
  // figures. Having exactly LowDeviceCount cores already counts as low.
  return device.megahertz < GlobalData::LowDeviceFrequency || device.cores <= GlobalData::LowDeviceCount ||
         device.megabytes < GlobalData::LowDeviceMemory;
}

void QualityManager::SetDeviceQuality() {
  PATCHABLE(this);
  SetDeviceQuality(PlayerPrefsManager::Instance->GameOptions_Quality());
  // The overload returns before its own call to this when the table lacks the tier or there is no
  // main camera; the player's shadow and anti-aliasing options should hold even then.
  SettingDetails();
}

void QualityManager::SetDeviceQuality(const std::string& quality) {
  PATCHABLE(this, quality);
  int tier = GetQualityType(quality);
  if (!mQualityDic.contains(tier)) return;
  Own<QualityInfo> info = mQualityInfo = mQualityDic[tier];
  // Low may always shrink the picture, the higher tiers only with HighMidScreenWidth. A share of 1
  // or more leaves the current resolution alone.
  if ((tier == kLow || GlobalData::HighMidScreenWidth) && info->mMaxScreenWidth < 1)
    ScaleResolution(info->mMaxScreenWidth);
  RenderQuality::level = tier;

  Camera* camera = Camera::Main();
  // The resolution and the level above hold without a camera; what follows is skipped until a call
  // finds one.
  if (!camera) return;
  camera->allowAntiAliasing = info->mCameraMSAA;
  camera->farPlane = info->mCameraFar;
  ProcessQuality(*camera, *info);
  QualityCulling::ShaderLOD::Culling_CelShadingTree(tier, info->mMaxLOD);
  QualityCulling::ShaderLOD::Culling_CelShadingBuilding(info->mMaxLOD);
  QualityCulling::ShaderLOD::Culling_RoleNpcShader(info->mMaxLOD);
  QualityCulling::ShadowOcclusionLOD::Culliing(tier, info);
  QualityCulling::Fog::CullingCurveFog(info->mCurveFog);
  QualityCulling::CullingDis::SetCullingDisParam(info->mCullingParam);
  SettingDetails();
}

void QualityManager::ProcessQuality(Camera& camera, const QualityInfo& info) {
  PATCHABLE(camera, info);
  auto* effects = camera.GetSceneObject().Get<PostProcessingBehaviour>();
  if (!effects) return;
  // The player's switch outranks the tier and is obeyed even without a profile.
  if (!PlayerPrefsManager::Instance->SceneProcess()) return effects->SetEnabled(false);
  if (!effects->profile) return;
  effects->SetEnabled(info.mPostEffect);
  if (!info.mPostEffect) return;
  effects->profile->bloom.Setenabled(info.mCameraBloom);
  effects->profile->userLut.Setenabled(info.mCameraColorGrading);
}

void QualityManager::SettingDetails() {
  PATCHABLE(this);
  const PlayerPrefsManager& options = *PlayerPrefsManager::Instance;
  // The option uses the tier names too: "High" gives resolution 2, and any other name gives -1,
  // which turns shadows off.
  int precision = TransferStr2IntType(options.ShadowPrecision());
  bool shadows = precision >= 0;
  RenderQuality::shadows = shadows ? RenderQuality::Shadows::Hard : RenderQuality::Shadows::Off;
  RenderQuality::shadowResolution = std::max(precision, 0);
  // The role keeps its disc: nothing draws the real shadow that would take its place.
  if (UnitObjectManager::Role()) Activate(GameSceneManager::Instance->mainLight, shadows);

  if (!options.Anti_Aliasing()) {
    RenderQuality::antiAliasing = 0;
  } else if (int tier = TierOf(options.GameOptions_Quality()); tier >= kMid) {
    RenderQuality::antiAliasing = tier == kHigh ? 4 : 2;
  }
}

void QualityManager::SetRenderPrec() {
  PATCHABLE(this);
  int precision = TransferStr2IntType(PlayerPrefsManager::Instance->RenderingPrecision());
  if (precision < 0) return;
  float scale = 1;  // a tier that the table lacks goes by the one below
  // Climbs from Low so that the last tier present decides. With shares of 0.5 for Low and 0.8 for
  // Mid and no High, a precision of High gives 0.8 under HighMidScreenWidth and 1 otherwise.
  for (int tier = kLow; tier <= precision; ++tier)
    if (mQualityDic.contains(tier))
      scale = tier == kLow || GlobalData::HighMidScreenWidth ? mQualityDic[tier]->mMaxScreenWidth : 1;
  ScaleResolution(scale);
}

}  // namespace game
