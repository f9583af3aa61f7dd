/*
 * Runs the effects of a profile around one camera's frame. Before culling, each component gets its
 * model and the camera is told which extra textures to render; before rendering, the effects with
 * command buffers have their turn; the finished picture then goes through smoothing, the combined
 * shader and, where wanted, a smoothing of edges. The hooks rely on that order, since models must
 * be in place before active() is asked, and on OnEnabled having made the components.
 */
#include "render/post/PostProcessingStack.h"

#include "engine/assets/Texture.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/passes/CommandBuffer.h"
#include "engine/render/passes/GraphicsDevice.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"

namespace game {

void PostProcessingStack::OnEnabled() {
  PATCHABLE(this);
  using enum CameraMoment;
  ImageEffectStack::OnEnabled();
  AddComponent(m_DebugViews = Make<MomentComponent>("Debug Views", BeforeEffects));
  AddComponent(m_AmbientOcclusion = Make<MomentComponent>("Ambient Occlusion", AfterOpaque));
  AddComponent(m_ScreenSpaceReflection = Make<MomentComponent>("Reflection", AfterOpaque));
  AddComponent(m_FogComponent = Make<MomentComponent>("Fog", AfterOpaque));
  AddComponent(m_MotionBlur = Make<MomentComponent>("Motion Blur", BeforeEffects));
  AddComponent(m_Taa = Make<KeywordComponent>("SMOOTH_OVER_FRAMES"));
  AddComponent(m_EyeAdaptation = Make<KeywordComponent>("EYE_ADAPTATION"));
  AddComponent(m_DepthOfField = Make<KeywordComponent>("DEPTH_OF_FIELD"));
  AddComponent(m_Bloom = Make<BloomComponent>());
  AddComponent(m_ChromaticAberration = Make<KeywordComponent>("CHROMATIC_ABERRATION"));
  AddComponent(m_ColorGrading = Make<KeywordComponent>("COLOR_GRADING"));
  AddComponent(m_UserLut = Make<UserLutComponent>());
  AddComponent(m_Grain = Make<KeywordComponent>("GRAIN"));
  AddComponent(m_Vignette = Make<KeywordComponent>("VIGNETTE"));
  AddComponent(m_Dithering = Make<KeywordComponent>("DITHERING"));
  AddComponent(m_Fxaa = Make<KeywordComponent>("SMOOTH_EDGES"));
}

// For when the last picture no longer resembles the next, as after a jump of the camera. Each flag
// is cleared again when its effect next runs.
void PostProcessingStack::ResetTemporalEffects() {
  PATCHABLE(this);
  m_Taa->firstFrame = m_MotionBlur->firstFrame = m_EyeAdaptation->firstFrame = true;
}

void PostProcessingStack::HandOutModels() {
  m_DebugViews->Init(m_Context, profile->debugViews);
  m_AmbientOcclusion->Init(m_Context, profile->ambientOcclusion);
  m_ScreenSpaceReflection->Init(m_Context, profile->screenSpaceReflection);
  m_FogComponent->Init(m_Context, profile->fog);
  m_MotionBlur->Init(m_Context, profile->motionBlur);
  // The same model goes to m_Fxaa below; its temporal flag decides which of the two does any work.
  m_Taa->Init(m_Context, profile->antialiasing);
  m_EyeAdaptation->Init(m_Context, profile->eyeAdaptation);
  m_DepthOfField->Init(m_Context, profile->depthOfField);
  m_Bloom->Init(m_Context, profile->bloom);
  m_ChromaticAberration->Init(m_Context, profile->chromaticAberration);
  m_ColorGrading->Init(m_Context, profile->colorGrading);
  m_UserLut->Init(m_Context, profile->userLut);
  m_Grain->Init(m_Context, profile->grain);
  m_Vignette->Init(m_Context, profile->vignette);
  m_Dithering->Init(m_Context, profile->dithering);
  m_Fxaa->Init(m_Context, profile->antialiasing);
}

void PostProcessingStack::OnBeforeCulling() {
  PATCHABLE(this);
  if (!BeginFrame(profile)) return;
  HandOutModels();
  FollowModels();
  bool needsMotion = m_MotionBlur->active() || SmoothsOverFrames();
  if (needsMotion) m_Camera->depthTextures |= Camera::kMotion;
  if (needsMotion || m_DepthOfField->active() || m_FogComponent->active() ||
      m_ScreenSpaceReflection->active())
    m_Camera->depthTextures |= Camera::kDepth;
  if (m_AmbientOcclusion->active()) m_Camera->depthTextures |= Camera::kDepthAndNormals;
  if (Jitters()) Jitter();
}

bool PostProcessingStack::SmoothsOverFrames() const {
  return m_Taa->active() && profile->antialiasing.temporal;
}

// The other debug views replace the picture.
bool PostProcessingStack::Jitters() const {
  using enum DebugViewsModel::Mode;
  DebugViewsModel::Mode view = profile->debugViews.mode;
  // EyeAdaptation is named by itself because FocusPlane, which replaces the picture, stands
  // between it and the rest; the comparison takes in PreGradingLog, LogLut and UserLut.
  return SmoothsOverFrames() && (view == None || view == EyeAdaptation || view >= PreGradingLog);
}

// By a quarter of a pixel, into another corner each frame.
void PostProcessingStack::Jitter() {
  // Four frames make a round: (-, -), (+, -), (-, +), (+, +).
  Vector2 pixels(Time::Frame() & 1 ? 0.25f : -0.25f, Time::Frame() & 2 ? 0.25f : -0.25f);
  if (jitteredMatrixFunc) pixels = jitteredMatrixFunc(pixels);
  Matrix shift(1);
  // Clip space is 2 units across, hence the factor: a quarter of a pixel at a width of 1000 is
  // 0.0005. As a translation applied after the projection it is multiplied by w, so the
  // perspective division leaves the same shift at any depth.
  shift[3] = {2.f * pixels / Vector2(m_Context->width(), m_Context->height()), 0, 1};
  m_Camera->SetProjection(shift * m_Camera->Projection());
}

void PostProcessingStack::OnBeforeRendering() {
  PATCHABLE(this);
  if (!profile || !m_Camera) return;
  // Once there are command buffers, inactive effects are passed on too, as one of the buffers may
  // still be theirs.
  for (const auto* component :
       {&m_DebugViews, &m_AmbientOcclusion, &m_ScreenSpaceReflection, &m_FogComponent, &m_MotionBlur})
    if ((*component)->active() || !m_CommandBuffers.empty()) RunCommandBuffer(**component);
}

void PostProcessingStack::OnAfterRendering() {
  PATCHABLE(this);
  // Jitter multiplies the current projection, so without this reset the shifts would pile up.
  if (profile && m_Camera && Jitters()) m_Camera->ResetProjection();
}

void PostProcessingStack::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  static const std::string kCombined = "Hidden/Post FX/Uber Shader";
  if (!profile || !m_Camera) return Rendering::Blit(&source, destination);
  RenderTarget* picture = &source;
  auto drawThrough = [&](Material& material) {
    RenderTarget& next = m_RenderTextureFactory->Get(*picture);
    // The exchange reads from the old picture while making the new one current, so passes can be
    // chained.
    Rendering::Blit(std::exchange(picture, &next), &next, &material, 0);
  };

  Material& combined = m_MaterialFactory->Get(kCombined);
  combined.ClearKeywords();
  if (SmoothsOverFrames()) {
    Material& smoothing = m_MaterialFactory->Get("Hidden/Post FX/Smoothing");
    // 0 on the first frame after a reset, when there is no history to mix in, and 1 afterwards.
    smoothing.SetFloat("_History", !std::exchange(m_Taa->firstFrame, false));
    drawThrough(smoothing);
  }
  bool inUse = PrepareCombined(*picture, combined);

  // Grain and dithering come last, also after the smoothing of edges.
  Material* last = &combined;
  if (m_Fxaa->active() && !profile->antialiasing.temporal) {
    // The combined effects need a pass of their own here, as the final draw belongs to the
    // smoothing of edges; with none in use that pass is saved.
    if (inUse) drawThrough(combined);
    last = &m_MaterialFactory->Get("Hidden/Post FX/FXAA");
    last->ClearKeywords();
    inUse = true;
  }
  inUse |= TryPrepareUberImageEffect(*m_Grain, *last);
  inUse |= TryPrepareUberImageEffect(*m_Dithering, *last);
  if (inUse && last == &combined && !GraphicsDevice::Current().linearColors)
    combined.SetKeyword("GAMMA_COLORS", true);
  inUse ? Rendering::Blit(picture, destination, last, 0) : Rendering::Blit(picture, destination);
  // The picture and the exposure texture may be targets from this factory, so they can't be
  // released before the last blit.
  m_RenderTextureFactory->ReleaseAll();
  DrawDebugView();
}

bool PostProcessingStack::PrepareCombined(RenderTarget& source, Material& combined) {
  static const ShaderProperty kExposure("_AutoExposure");
  // Replaces the target bound for an earlier frame, which has since been released.
  combined.SetTexture(kExposure, Texture::White());
  bool inUse = TryPrepareUberImageEffect(*m_EyeAdaptation, combined);
  if (inUse) {
    RenderTarget& brightness = m_RenderTextureFactory->Get(1, 1);
    Rendering::Blit(&source, &brightness);
    combined.SetTexture(kExposure, ShareOwnership(&brightness));
  }
  inUse |= TryPrepareUberImageEffect(*m_DepthOfField, combined);
  inUse |= m_Bloom->active() && m_Bloom->Prepare(source, combined);
  inUse |= TryPrepareUberImageEffect(*m_ChromaticAberration, combined);
  inUse |= TryPrepareUberImageEffect(*m_ColorGrading, combined);
  inUse |= TryPrepareUberImageEffect(*m_Vignette, combined);
  // The call stands first, as the other way round an earlier effect in use would keep the table
  // from being prepared.
  return TryPrepareUberImageEffect(*m_UserLut, combined) || inUse;
}

void PostProcessingStack::DrawDebugView() {
  // The view draws from the day table, which active() has checked for.
  if (profile->debugViews.mode == DebugViewsModel::Mode::UserLut && m_UserLut->active())
    m_UserLut->DrawDebugView();
}

}  // namespace game
