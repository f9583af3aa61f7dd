#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Texture.h"
#include "render/grading/BloomComponent.h"
#include "render/grading/DayNightLutComponent.h"
#include "render/grading/ImageEffectComponent.h"
#include "render/grading/ImageEffectStack.h"

namespace engine {
class Material;
class RenderTarget;
}  // namespace engine

namespace game::Vantor::ImageEffect {

class UserLutModel : public ImageEffectModel {
 public:
  struct Settings {
    Own<Texture> lutDay, lutNight, lutDayRain;

    READABLE static Settings defaultSettings();
  };

  Settings m_Settings;

  READABLE Settings settings() const;
  void Setsettings(const Settings& value);
  void Reset() override;
};

// Takes tables of 32 slices side by side, 1024 by 32 pixels.
class UserLutComponent : public DayNightLutComponent {
 public:
  bool active() const override;
  void Prepare(Material& uberMaterial, bool useDayNight) override;
  void DrawDebugView() const;
};

class ImageEffectProfile : public Asset {
 public:
  UserLutModel userLut;
  BloomModel bloomPro;
};

// The light stack of a camera: bloom and the lookup tables.
class ImageEffectBehaviour : public ImageEffectStack {
 public:
  Own<ImageEffectProfile> profile;

  READABLE UserLutComponent& UserLut();  // the same one for good, also while it is disabled

  void OnEnabled() override;
  void OnBeforeCulling() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool HasProfile() const override { return profile != nullptr; }

  Own<UserLutComponent> m_UserLut;
  Own<BloomComponent> m_Bloom;
};

}  // namespace game::Vantor::ImageEffect
