#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Texture.h"
#include "engine/scene/Component.h"
#include "render/grading/BloomComponent.h"
#include "render/grading/ImageEffectComponent.h"

namespace game {

class UserLutModel : public ImageEffectModel {
 public:
  struct Settings {
    Own<Texture> lutDay, lutNight, lutDayRain;
    float contribution = 0;

    READABLE static Settings defaultSettings();
  };

  Settings m_Settings;

  READABLE Settings settings() const;
  void Setsettings(const Settings& value);
  void Reset() override;
};

class DebugViewsModel : public ImageEffectModel {
 public:
  enum class Mode {
    None,
    Depth,
    Normals,
    MotionVectors,
    AmbientOcclusion,
    EyeAdaptation,
    FocusPlane,
    PreGradingLog,
    LogLut,
    UserLut
  };
  Mode mode = Mode::None;
};

class AntialiasingModel : public ImageEffectModel {
 public:
  bool temporal = false;  // over frames; else along the edges of one
};

// Which effects a PostProcessingBehaviour runs. Most have no settings but their switch.
class PostProcessingProfile : public Asset {
 public:
  DebugViewsModel debugViews;
  AntialiasingModel antialiasing;
  BloomModel bloom;
  UserLutModel userLut;
  ImageEffectModel ambientOcclusion, screenSpaceReflection, fog, motionBlur, eyeAdaptation, depthOfField;
  ImageEffectModel chromaticAberration, colorGrading, grain, vignette, dithering;

  Own<PostProcessingProfile> Copy() const;
};

// Profiles for scripts to choose from.
class PostProcessingProfileContainer : public Component {
 public:
  std::vector<Own<PostProcessingProfile>> profileList;

  PostProcessingProfile* GetProfile(int index) const;  // null outside the list
};

}  // namespace game
