#pragma once

#include "engine/render/passes/CommandBuffer.h"
#include "render/grading/DayNightLutComponent.h"
#include "render/grading/ImageEffectComponent.h"

namespace engine {
class Material;
}  // namespace engine

namespace game {

// Takes tables of any number of slices side by side, and mixes them in by a contribution.
class UserLutComponent : public DayNightLutComponent {
 public:
  bool active() const override;
  void Prepare(Material& uberMaterial, bool useDayNight) override;
  void DrawDebugView() const;
};

// An effect that is all in the combined shader, behind a keyword.
class KeywordComponent : public ImageEffectComponentRenderTexture {
 public:
  explicit KeywordComponent(std::string keyword);

  bool firstFrame = true;  // it has no former picture to go by

  void Prepare(Material& uberMaterial, bool useDayNight) override;

 private:
  OPEN_TO_SCRIPTS;

  std::string mKeyword;
};

// An effect that draws with the shader of its name while the camera renders.
class MomentComponent : public ImageEffectComponentCommandBuffer {
 public:
  MomentComponent(std::string name, CameraMoment moment);

  bool firstFrame = true;  // it has no former picture to go by

  CameraMoment GetCameraEvent() const override;
  std::string GetName() const override;
  void PopulateCommandBuffer(CommandBuffer& cb) override;

 private:
  OPEN_TO_SCRIPTS;

  std::string mName;
  CameraMoment mMoment;
};

}  // namespace game
