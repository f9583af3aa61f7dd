/*
 * Hands out settings and profiles; the settings travel by value, so changing a returned copy
 * leaves the model alone.
 */
#include "render/post/PostProcessingProfile.h"

#include "render/grading/ImageEffectBehaviour.h"

namespace game {

UserLutModel::Settings UserLutModel::Settings::defaultSettings() {
  PATCHABLE();
  // No tables and a contribution of 0, which keeps the effect inactive.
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

Own<PostProcessingProfile> PostProcessingProfile::Copy() const {
  PATCHABLE(this);
  return Make<PostProcessingProfile>(*this);
}

PostProcessingProfile* PostProcessingProfileContainer::GetProfile(int index) const {
  PATCHABLE(this, index);
  // As a size_t, -1 becomes huge, so one comparison rejects both ends.
  return size_t(index) < profileList.size() ? profileList[index].Get() : nullptr;
}

}  // namespace game
