#pragma once

#include "render/grading/BloomComponent.h"
#include "render/grading/ImageEffectBehaviour.h"
#include "render/grading/ImageEffectStack.h"
#include "render/post/PostProcessingComponents.h"
#include "render/post/PostProcessingProfile.h"

namespace engine {
class Material;
class RenderTarget;
}  // namespace engine

namespace game {

// The full stack of a camera's effects.
class PostProcessingStack : public ImageEffectStack {
 public:
  Own<PostProcessingProfile> profile;

  void ResetTemporalEffects();  // after a cut

  void OnEnabled() override;
  void OnBeforeCulling() override;
  void OnBeforeRendering() override;
  void OnAfterRendering() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool HasProfile() const override { return profile != nullptr; }
  HIDDEN void HandOutModels();
  HIDDEN bool SmoothsOverFrames() const;
  HIDDEN bool Jitters() const;
  HIDDEN void Jitter();
  HIDDEN bool PrepareCombined(RenderTarget& source, Material& combined);
  HIDDEN void DrawDebugView();

  bool m_RenderingInSceneView = false;
  Own<MomentComponent> m_DebugViews, m_AmbientOcclusion, m_ScreenSpaceReflection, m_FogComponent,
      m_MotionBlur;
  Own<KeywordComponent> m_Taa, m_EyeAdaptation, m_DepthOfField, m_ChromaticAberration, m_ColorGrading;
  Own<KeywordComponent> m_Grain, m_Vignette, m_Dithering, m_Fxaa;
  Own<BloomComponent> m_Bloom;
  Own<UserLutComponent> m_UserLut;
};

// The game camera's, which the quality tier switches.
class PostProcessingBehaviour : public PostProcessingStack {};

// A second one beside it, which runs while the camera frames a talk.
class TalkPostProcessingBehaviour : public PostProcessingStack {};

}  // namespace game
