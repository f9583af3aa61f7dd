/*
 * Runs bloom and the lookup tables of one camera from a shared profile. Before culling, the
 * frame's context is filled and each component is tied to its model; when the picture arrives,
 * both components write into one combined material, and a single blit applies them. Without a
 * profile or camera the picture is copied through unchanged.
 */
#include "render/grading/ImageEffectBehaviour.h"

#include "engine/render/materials/Material.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "net/values/ObjID.h"

namespace game::Vantor::ImageEffect {

UserLutModel::Settings UserLutModel::Settings::defaultSettings() {
  PATCHABLE();
  return {};
}

UserLutModel::Settings UserLutModel::settings() const {
  PATCHABLE(this);
  return m_Settings;
}

void UserLutModel::Setsettings(const Settings& value) {
  PATCHABLE(this, value);
  m_Settings = value;
}

void UserLutModel::Reset() {
  PATCHABLE(this);
  m_Settings = Settings::defaultSettings();
}

bool UserLutComponent::active() const {
  PATCHABLE(this);
  constexpr int kSteps = 32;
  if (!ImageEffectComponent::active()) return false;
  const Own<Texture>& day = SettingsOf<UserLutModel>().lutDay;
  // The day table must be 32 * 32 = 1024 wide and 32 high; any other size turns the effect off.
  return day && day->Width() == kSteps * kSteps && day->Height() == kSteps;
}

void UserLutComponent::Prepare(Material& uberMaterial, bool useDayNight) {
  PATCHABLE(this, uberMaterial, useDayNight);
  const UserLutModel::Settings& tables = SettingsOf<UserLutModel>();
  Blend(uberMaterial, useDayNight, tables.lutDay, tables.lutNight, tables.lutDayRain);
}

void UserLutComponent::DrawDebugView() const {
  PATCHABLE(this);
  // Call this only while active() holds, which guarantees a day table.
  DrawTable(*SettingsOf<UserLutModel>().lutDay);
}

UserLutComponent& ImageEffectBehaviour::UserLut() {
  PATCHABLE(this);
  // Made on first request, so callers can reach it before OnEnabled, which then adds this same one
  // to the stack.
  if (!m_UserLut) m_UserLut = Make<UserLutComponent>();
  return *m_UserLut;
}

void ImageEffectBehaviour::OnEnabled() {
  PATCHABLE(this);
  ImageEffectStack::OnEnabled();
  AddComponent(ShareOwnership(&UserLut()));
  AddComponent(m_Bloom = Make<BloomComponent>());
}

void ImageEffectBehaviour::OnBeforeCulling() {
  PATCHABLE(this);
  if (!BeginFrame(profile)) return;
  m_UserLut->Init(m_Context, profile->userLut);
  m_Bloom->Init(m_Context, profile->bloomPro);
  // Must follow both Init calls, as it asks the components for their models.
  FollowModels();
}

void ImageEffectBehaviour::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  static const std::string kCombined = "Hidden/VantorImageEffect/Uber Shader";
  if (!profile || !m_Camera) return Rendering::Blit(&source, destination);
  Material& combined = m_MaterialFactory->Get(kCombined);
  // The factory returns the same material each frame, so keywords of effects since switched off
  // would linger.
  combined.ClearKeywords();
  bool applied = m_Bloom->active() && m_Bloom->Prepare(source, combined);
  // Unlike ||, this prepares the tables even when bloom has already applied.
  applied |= TryPrepareUberImageEffect(*m_UserLut, combined);
  applied ? Rendering::Blit(&source, destination, &combined, 0) : Rendering::Blit(&source, destination);
  // Only after the blit, as the material may still read targets taken during preparation.
  m_RenderTextureFactory->ReleaseAll();
}

}  // namespace game::Vantor::ImageEffect
