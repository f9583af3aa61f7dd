// How richly the client draws.
#include "app/defines/ClientConstDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/ValueConversion.h"
#include "engine/core/text/Text.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/SettingsStore.h"
#include "net/messages/CallbackDefine.h"
#include "net/values/VarList.h"
#include "render/post/PostProcessingStack.h"
#include "render/quality/QualityManager.h"
#include "render/quality/SettingData.h"
#include "render/quality/SettingInfo.h"
#include "session/commands/GameCommand.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// Used both as the player count of the lightest preset and as the limit that SetAutoRender puts on
// a scene.
constexpr int kPlayersOfLightRendering = 10;

// The fallback is an argument, so it is worked out before the store is asked: a getter passed as
// the fallback runs even when the key is stored.
std::string ReadText(const char* key, const std::string& absent) {
  return SettingsStore::Get<std::string>(key, absent);
}

void WriteText(const char* key, const std::string& value) {
  SettingsStore::Set<std::string>(key, value);
}

// The preset of the device's tier; the lightest one when the table lacks it.
const SettingInfo& Preset(const PlayerPrefsManager& settings) {
  // Built once, at the first call, and static so that the reference handed out stays valid.
  static const SettingInfo lightest = [] {
    SettingInfo info;
    info.ScreenPlayer = kPlayersOfLightRendering;
    info.ShadowPrecision = info.RenderingPrecision = "Low";
    return info;
  }();
  const SettingInfo* preset = settings.GetSettingConf();
  return preset ? *preset : lightest;
}

PostProcessingBehaviour* MainPostProcessing() {
  Camera* camera = Camera::Main();
  return camera ? camera->GetSceneObject().Get<PostProcessingBehaviour>() : nullptr;
}

// The first five options of a camera mode belong to the mode: they are put right when the list is read.
std::string ReadCameraOptions(const char* key, char wanted) {
  std::string options = ReadText(key, "None");
  // Only "is the first option 0" is compared. For a wanted '1' a first option of '2' therefore
  // counts as right, while for a wanted '0' nothing but '0' does. Reading the first character of
  // an empty string is allowed and gives a null character.
  bool isRight = (options[0] == '0') == (wanted == '0');
  // "None" begins with 'N', which a wanted '0' would take for a wrong list, so it has to be let
  // through by name.
  if (options == "None" || options.empty() || isRight) return options;
  std::vector<std::string> parts;
  // The size of the parts so far is the index of the next one. With a wanted '1', "0,0,0,0,0,1,0"
  // becomes "1,1,1,1,1,1,0": the first five are replaced and the rest kept. A shorter list keeps
  // its length. The parts are copies, so the text they came from can be overwritten below.
  for (std::string_view part : Split(options, ','))
    parts.emplace_back(parts.size() < 5 ? std::string_view(&wanted, 1) : part);
  options = fmt::format("{}", fmt::join(parts, ","));
  // Stored at once, so the next read finds the list right and returns early.
  WriteText(key, options);
  return options;
}

}  // namespace

SettingInfo* PlayerPrefsManager::GetSettingConf() const {
  PATCHABLE(this);
  std::string quality = GameOptions_DefaultQuality();
  // Any other text, the empty one included, takes the entry 1.
  return SettingData::GetInfoByID(quality == "Low" ? 2 : quality == "Mid" ? 3 : quality == "High" ? 4 : 1);
}

std::string PlayerPrefsManager::GameOptions_DefaultQuality() const {
  PATCHABLE(this);
  // An empty cache means both "not read yet" and "nothing stored", so the store is asked again
  // until there is a value.
  if (mGameDefaultQuality.empty()) mGameDefaultQuality = ReadText("GameDefaultQuality", "");
  return mGameDefaultQuality;
}

void PlayerPrefsManager::SetGameOptions_DefaultQuality(const std::string& value) {
  PATCHABLE(this, value);
  if (ReadText("GameDefaultQuality", "") == value) return;
  mGameDefaultQuality = value;
  WriteText("GameDefaultQuality", value);
}

std::string PlayerPrefsManager::GameOptions_Quality() const {
  PATCHABLE(this);
  // What SetAutoRender has set for the scene goes before the player's choice, which stays stored
  // untouched.
  if (!mAutoSceneGameOptions_Quality.empty()) return mAutoSceneGameOptions_Quality;
  // Without a stored choice the device's tier is taken, and it is then cached like a choice.
  if (mGameOptions_Quality.empty())
    mGameOptions_Quality = ReadText("GameQuality", GameOptions_DefaultQuality());
  return mGameOptions_Quality;
}

void PlayerPrefsManager::SetGameOptions_Quality(const std::string& value) {
  PATCHABLE(this, value);
  if (value == GameOptions_Quality()) return;
  // The scene's value is replaced too, because the getter looks at it first and would otherwise go
  // on returning the old one.
  mAutoSceneGameOptions_Quality = mGameOptions_Quality = value;
  WriteText("GameQuality", value);
  QualityManager::Instance->SetDeviceQuality(value);
  // "High" is reported as 2, "Mid" as 1 and everything else as 0; only at 0 is the keyword that
  // turns outlines off set.
  int reported = mGameOptions_Quality == "High" ? 2 : mGameOptions_Quality == "Mid" ? 1 : 0;
  ShaderKeywords::Set(ClientConstDefine::DB_OUTLINE_OFF, reported == 0);
  GameCommand::SendQuality(reported, 2);
  // Raised last, so that listeners find the new value stored and applied.
  RaiseEvent(ClientEventDefine::GameOption_QualityChange);
}

std::string PlayerPrefsManager::EffectQuality() const {
  PATCHABLE(this);
  if (!mAutoSceneEffectQuality.empty()) return mAutoSceneEffectQuality;
  std::string quality = ReadText("EffectQuality", GameOptions_Quality());
  // Effects go no higher than "Mid": "High" is lowered to it, whether stored or taken from the
  // general quality, and so is an empty text raised to it.
  return quality.empty() || quality == "High" ? "Mid" : quality;
}

void PlayerPrefsManager::SetEffectQuality(const std::string& value) {
  PATCHABLE(this, value);
  // The player's own choice ends the scene's override, which would hide the stored value from the
  // getter.
  mAutoSceneEffectQuality.clear();
  WriteText("EffectQuality", value);
}

std::string PlayerPrefsManager::GameOptions_OtherQuality() const {
  PATCHABLE(this);
  return "Low";
}

std::string PlayerPrefsManager::PerformCfg() const {
  PATCHABLE(this);
  if (!mAutoScenePerformCfg.empty()) return mAutoScenePerformCfg;
  std::string quality = ReadText("PerformCfg", GameOptions_Quality());
  if (!quality.empty()) return quality;
  // Neither a stored value nor a general quality is known, so the device is tested and its tier
  // read afterwards. If that is still empty, "High" is the answer.
  QualityManager::Instance->TestDeviceQuality();
  quality = GameOptions_DefaultQuality();
  return quality.empty() ? "High" : quality;
}

void PlayerPrefsManager::SetPerformCfg(const std::string& value) {
  PATCHABLE(this, value);
  mAutoScenePerformCfg.clear();
  WriteText("PerformCfg", value);
}

Nullable<std::string> PlayerPrefsManager::ShadowPrecision() const {
  PATCHABLE(this);
  if (!mAutoSceneShadowPrecision.empty()) return mAutoSceneShadowPrecision;
  // The order is the scene's override, then the stored choice, then the preset of the device's
  // tier. RenderingPrecision and Anti_Aliasing follow the same order.
  return SettingsStore::Get<Nullable<std::string>>("ShadowPrecision", Preset(*this).ShadowPrecision);
}

void PlayerPrefsManager::SetShadowPrecision(const std::string& value) {
  PATCHABLE(this, value);
  mAutoSceneShadowPrecision.clear();
  WriteText("ShadowPrecision", value);
}

Nullable<std::string> PlayerPrefsManager::RenderingPrecision() const {
  PATCHABLE(this);
  if (!mAutoSceneRenderingPrecision.empty()) return mAutoSceneRenderingPrecision;
  return SettingsStore::Get<Nullable<std::string>>("RenderingPrecision", Preset(*this).RenderingPrecision);
}

void PlayerPrefsManager::SetRenderingPrecision(const std::string& value) {
  PATCHABLE(this, value);
  mAutoSceneRenderingPrecision.clear();
  WriteText("RenderingPrecision", value);
}

bool PlayerPrefsManager::Anti_Aliasing() const {
  PATCHABLE(this);
  // Three states: -1 leaves the decision to the player's setting, 0 forces it off and 1 forces it
  // on.
  if (mAutoSceneAnti_Aliasing != -1) return mAutoSceneAnti_Aliasing == 1;
  return SettingsStore::Get<bool>("Anti_Aliasing", Preset(*this).AntiAliasing);
}

void PlayerPrefsManager::SetAnti_Aliasing(bool value) {
  PATCHABLE(this, value);
  mAutoSceneAnti_Aliasing = -1;
  SettingsStore::Set<bool>("Anti_Aliasing", value);
}

bool PlayerPrefsManager::SceneProcess() const {
  PATCHABLE(this);
  return SettingsStore::Get<bool>("SceneProcess", Preset(*this).SceneProcess);
}

void PlayerPrefsManager::SetSceneProcess(bool value) {
  PATCHABLE(this, value);
  PostProcessingBehaviour* processing = MainPostProcessing();
  // Without the component on the main camera the setting is not stored either, so the stored value
  // and the picture don't part.
  if (!processing) return;
  processing->SetEnabled(value);
  SettingsStore::Set<bool>("SceneProcess", value);
}

int PlayerPrefsManager::ScreenPlayer() const {
  PATCHABLE(this);
  if (mScreenPlayer == -1)
    mScreenPlayer = SettingsStore::Get<int>("ScreenPlayer", Preset(*this).ScreenPlayer);
  // The scene can only lower the count. With a limit of 10, a player's 30 gives 10 and a player's
  // 5 stays 5.
  return mAutoSceneScreenPlayer == -1 ? mScreenPlayer : std::min(mScreenPlayer, mAutoSceneScreenPlayer);
}

void PlayerPrefsManager::SetScreenPlayer(int value) {
  PATCHABLE(this, value);
  // This has to come before KeepScreenPlayer, which ignores a count equal to the scene's limit: a
  // player who picks 10 while the limit is 10 would otherwise not have it stored.
  mAutoSceneScreenPlayer = -1;
  synchScreenPlayerNum(value);
  KeepScreenPlayer(value);
}

// Stores a count without sending it to the server. If the scene's limit of 10 were taken in here,
// it would replace a player's 30, which could then not return when the limit is lifted.
void PlayerPrefsManager::KeepScreenPlayer(int value) {
  if (value == mAutoSceneScreenPlayer) return;  // the server repeats what the scene has asked for
  mScreenPlayer = value;
  SettingsStore::Set<int>("ScreenPlayer", value);
  UnitObjectManager::Instance->FreshUnitEmptyRes();
}

void PlayerPrefsManager::synchScreenPlayerNum(int count) {
  PATCHABLE(this, count);
  Own<VarList> values = Make<VarList>();
  values->AddInt(count);
  GameCommand::SendCustom(CallbackDefine::CLIENT_CUSTOMMSG_SCREEN_PLAYER, {ToValue(values)});
}

bool PlayerPrefsManager::BanOtherPlayerEffect() const {
  PATCHABLE(this);
  // -1 marks a value not read yet; the setter fills the cache itself, with 0 or 1.
  if (mBanOtherPlayerEffect == -1) mBanOtherPlayerEffect = SettingsStore::Get<int>("BanOtherPlayerEffect");
  return mBanOtherPlayerEffect == 1;
}

void PlayerPrefsManager::SetBanOtherPlayerEffect(bool value) {
  PATCHABLE(this, value);
  mBanOtherPlayerEffect = value;
  SettingsStore::Set<bool>("BanOtherPlayerEffect", value);
}

int PlayerPrefsManager::TargetFrameRate() const {
  PATCHABLE(this);
  return SettingsStore::Get<int>("TargetFrameRate", 30);
}

void PlayerPrefsManager::SetTargetFrameRate(int value) {
  PATCHABLE(this, value);
  Loop::SetTargetFrameRate(value);
  SettingsStore::Set<int>("TargetFrameRate", value);
}

int PlayerPrefsManager::ScreenWidth() const {
  PATCHABLE(this);
  // The longer side is the width and the shorter one the height, however the device is held: 1080
  // by 2400 gives a width of 2400.
  return SettingsStore::Get<int>("ScreenWidth", std::max(Screen::Width(), Screen::Height()));
}

void PlayerPrefsManager::SetScreenWidth(int value) {
  PATCHABLE(this, value);
  SettingsStore::Set<int>("ScreenWidth", value);
}

int PlayerPrefsManager::ScreenHeight() const {
  PATCHABLE(this);
  return SettingsStore::Get<int>("ScreenHeight", std::min(Screen::Width(), Screen::Height()));
}

void PlayerPrefsManager::SetScreenHeight(int value) {
  PATCHABLE(this, value);
  SettingsStore::Set<int>("ScreenHeight", value);
}

std::string PlayerPrefsManager::Camera3DPlus() const {
  PATCHABLE(this);
  // Reading can also write: a list whose first options don't fit the mode is corrected in the
  // store.
  return ReadCameraOptions("3D+", '1');
}

void PlayerPrefsManager::SetCamera3DPlus(const std::string& value) {
  PATCHABLE(this, value);
  WriteText("3D+", value);
}

std::string PlayerPrefsManager::Camera3D() const {
  PATCHABLE(this);
  return ReadCameraOptions("3D", '0');
}

void PlayerPrefsManager::SetCamera3D(const std::string& value) {
  PATCHABLE(this, value);
  WriteText("3D", value);
}

// Puts light settings over the player's for a scene, or takes them away again. Only the overrides
// change, never the stored choices, so lifting them brings the player's settings back.
void PlayerPrefsManager::SetAutoRender(bool low) {
  PATCHABLE(this, low);
  mAutoSceneShadowPrecision = low ? "Low" : "";
  // The device's tier decides, not the quality chosen by the player. A "High" device keeps "Mid"
  // rendering precision and anti-aliasing; the others get "None" and no anti-aliasing.
  bool isHigh = low && GameOptions_DefaultQuality() == "High";
  mAutoSceneRenderingPrecision = !low ? "" : isHigh ? "Mid" : "None";
  mAutoSceneAnti_Aliasing = low ? isHigh : -1;
  mAutoSceneEffectQuality = low ? "Low" : "";
  mAutoScenePerformCfg = low ? "Low" : "";
  mAutoSceneGameOptions_Quality = low ? "Low" : "";
  // Taken before the limit changes, to tell below whether the effective count has moved.
  const int players = ScreenPlayer();
  mAutoSceneScreenPlayer = low ? kPlayersOfLightRendering : -1;
  // The overrides are all in place by now, so whoever reads the getters from here on, listeners of
  // the event included, gets the new values.
  QualityManager::Instance->SetDeviceQuality();
  QualityManager::Instance->SetRenderPrec();
  RaiseEvent(ClientEventDefine::GameOption_QualityChange);
  // A player's 30 falls to 10 and is sent; a player's 5 is below the limit, so neither the server
  // nor the units need to hear of it.
  if (ScreenPlayer() == players) return;
  synchScreenPlayerNum(ScreenPlayer());
  UnitObjectManager::Instance->FreshUnitEmptyRes();
}

}  // namespace game
