/*
 * Shows and hides the full-screen effects of the current camera and darkens the sky for a black
 * scene. Effects are components put on the camera's object when first wanted, if the quality
 * setting allows them. Gray, revert and radio blur are ranked in that order: a higher one switches
 * the lower ones off and keeps them from starting. The sky fade is a small state machine:
 * StartFade sets it up, then UpdateSkyBox runs StepFade through fading in, staying and fading out.
 */
#include "camera/CameraManager.h"
#include "engine/core/Object.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"
#include "render/grading/ImageEffectBehaviour.h"
#include "render/screen/VXRBlackCamera.h"
#include "render/screen/VXRBloodScreen.h"
#include "render/screen/VXRBrokenScreen.h"
#include "render/screen/VXRColorScreen.h"
#include "render/screen/VXRRadioBlur.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kFullLevel = 255;
constexpr const char* kPreviewCameraName = "PreviewCamera";

bool ShowsCheapEffects() {
  return !QualityIs("Low");
}

// Adds the component on first use and keeps it in the caller's Ref, so later starts find the same
// one and just enable it again.
template <class Effect>
Effect& EnabledEffect(Ref<Effect>& effect, const Camera& camera) {
  if (!effect) effect = &camera.GetSceneObject().Add<Effect>();
  effect->SetEnabled(true);
  return *effect;
}

template <class Effect>
void Disable(const Ref<Effect>& effect) {
  if (effect) effect->SetEnabled(false);
}

bool Runs(const VXRColorScreen* effect) {
  return effect && effect->ChangesPicture();
}

// Empties the Ref as well, because StartBrokenScreen and StartBloodScreen take a filled one to
// mean that the effect is still on.
template <class Effect>
void DestroyEffect(Ref<Effect>& effect) {
  if (effect) SceneObject::Destroy(*effect);
  effect = nullptr;
}

}  // namespace

bool CameraManager::ShowsCostlyEffects() const {
  return mCurrentCamera && QualityIs("High");
}

// Gives way to gray and revert. The test asks whether they change the picture, not whether they
// exist, since closing them leaves their components on the camera.
void CameraManager::StartRadioBlur(float _blurFactor, float _speed, int stayFrame) {
  PATCHABLE(this, _blurFactor, _speed, stayFrame);
  if (!ShowsCostlyEffects() || Runs(mColorGray.Get()) || Runs(mColorRevert.Get())) return;
  EnabledEffect(mRadioBlur, *mCurrentCamera).StartBlur(_blurFactor, _speed, stayFrame);
}

void CameraManager::CloseRadioBlur() {
  PATCHABLE(this);
  Disable(mRadioBlur);
}

void CameraManager::StartColorRevert(int delayResume) {
  PATCHABLE(this, delayResume);
  if (!mCurrentCamera || !ShowsCheapEffects() || Runs(mColorGray.Get())) return;
  Disable(mRadioBlur);
  EnabledEffect(mColorRevert, *mCurrentCamera).StartRevert(delayResume);
}

void CameraManager::CloseColorRevert() {
  PATCHABLE(this);
  Disable(mColorRevert);
}

// Has the highest rank, so it asks about no other effect. A component left from an earlier gray
// gets ResetIndex before it starts again.
void CameraManager::StartColorGray(int delayResume) {
  PATCHABLE(this, delayResume);
  if (!mCurrentCamera || !ShowsCheapEffects()) return;
  if (mColorGray) mColorGray->ResetIndex(delayResume);
  Disable(mRadioBlur);
  Disable(mColorRevert);
  EnabledEffect(mColorGray, *mCurrentCamera).StartGray(delayResume);
}

void CameraManager::ResetColorGrayIndex(int index) {
  PATCHABLE(this, index);
  if (mColorGray) mColorGray->ResetIndex(index);
}

void CameraManager::CloseColorGray() {
  PATCHABLE(this);
  Disable(mColorGray);
}

void CameraManager::StartBrokenScreen(int frame) {
  PATCHABLE(this, frame);
  if (ShowsCostlyEffects() && !mBrokenScreen)
    EnabledEffect(mBrokenScreen, *mCurrentCamera).StartBrokenScreen(frame);
}

void CameraManager::CloseBrokenScreen() {
  PATCHABLE(this);
  DestroyEffect(mBrokenScreen);
}

void CameraManager::StartBloodScreen() {
  PATCHABLE(this);
  if (ShowsCostlyEffects() && !mBloodScreen) EnabledEffect(mBloodScreen, *mCurrentCamera);
}

void CameraManager::CloseBloodScreen() {
  PATCHABLE(this);
  DestroyEffect(mBloodScreen);
}

void CameraManager::ShowPreview(int fadeIn, int fadeout, int stay, int endValue) {
  PATCHABLE(this, fadeIn, fadeout, stay, endValue);
  if (!ShowsCostlyEffects()) return;
  if (!mVXRBlackCamera) {
    mVXRBlackChild = Eye().FindChild(kPreviewCameraName);
    if (mVXRBlackChild) mVXRBlackCamera = mVXRBlackChild->GetSceneObject().Get<VXRBlackCamera>();
  }
  if (!mVXRBlackCamera) return;
  mVXRBlackCamera->GetSceneObject().SetActive(true);
  mVXRBlackCamera->StartFade(fadeIn, fadeout, stay, endValue);
}

void CameraManager::EndPreview() {
  PATCHABLE(this);
  if (mVXRBlackCamera) mVXRBlackCamera->End();
}

void CameraManager::SetLensFlare(LensFlare* flare) {
  PATCHABLE(this, flare);
  mLensFlare = flare;
  if (flare) mStartBrightness = flare->brightness;
}

void CameraManager::StartBlackSkyBox(int fadeIn, int fadeOut, int stay, int endValue) {
  PATCHABLE(this, fadeIn, fadeOut, stay, endValue);
  IsBlackScene = true;
  // The phases are added up in frames and turned into seconds: 30 in, 30 out and 60 stay make 120
  // times Time::kUsualFrame. Adding as double keeps large counts from overflowing an int. The
  // routine clears IsBlackScene even when there is no sky to fade.
  mBlackSceneEnd.Start(*this, EndBlackScene((double(fadeIn) + fadeOut + stay) * Time::kUsualFrame));
  if (Atmosphere::Current().sky) StartFade(fadeIn, fadeOut, stay, endValue);
}

Routine CameraManager::EndBlackScene(double seconds) {
  co_await RealSeconds(seconds);
  IsBlackScene = false;
}

void CameraManager::StartFade(int fadeIn, int fadeOut, int stayFrame, int endValue) {
  PATCHABLE(this, fadeIn, fadeOut, stayFrame, endValue);
  // Has to come first, as it clears the flags, steps and indices that are set up below.
  ResetState();
  mFadeIn = true;
  mEndColorV = endValue;
  mFadeInFrame = fadeIn;
  mFadeOutFrame = fadeOut;
  mFadeStayFrame = stayFrame;
  // For an endValue of 55 this is 200. The subtraction is done in 64 bits, so that a very low
  // endValue cannot overflow it.
  int64_t levels = int64_t(kFullLevel) - endValue;
  mFadeInStep = VXRBlackCamera::StepOf(levels, fadeIn);
  mFadeOutStep = VXRBlackCamera::StepOf(levels, fadeOut);
  mFadeInBrightStep = mStartBrightness / float(fadeIn != 0 ? fadeIn : 1);
  mFadeOutBrightStep = mStartBrightness / float(fadeOut != 0 ? fadeOut : 1);
}

void CameraManager::UpdateSkyBox() {
  PATCHABLE(this);
  for (int left = Time::UsualFramesPassed(); left > 0; --left) StepFade();
}

// Moves the current phase on by one step. With no sky it returns before counting, so a fade holds
// its place until there is one.
void CameraManager::StepFade() {
  Material* sky = Atmosphere::Current().sky.Get();
  if (!sky) return;
  auto show = [sky](int level) {
    float share = float(level) / kFullLevel;
    sky->SetColor("_MaskColor", {share, share, share, 1});
  };
  if (mFadeIn) {
    mFadeInIndex += mFadeInStep;
    // With mEndColorV at 55 and a step of 50 the levels go 205, 155, 105, 55. The fifth step would
    // give 5, which ends the phase, and the level shown stays at 55.
    if (kFullLevel - mFadeInIndex < mEndColorV) {
      mFadeIn = false;
      mFadeStay = true;
      mFadeStayIndex = 0;
      mFadeOutIndex = uint8_t(mEndColorV);
    }
    if (mLensFlare)
      mLensFlare->brightness = std::max(mStartBrightness - (mFadeInBrightIndex += mFadeInBrightStep), 0.0f);
    show(std::max(kFullLevel - mFadeInIndex, mEndColorV));
  } else if (mFadeOut) {
    if (mLensFlare)
      mLensFlare->brightness = std::min(mStartBrightness, mFadeOutBrightIndex += mFadeOutBrightStep);
    mFadeOutIndex += mFadeOutStep;
    int level = mFadeOutIndex + mEndColorV;
    show(std::min(level, kFullLevel));
    // Reaching 255 is not yet the end. A level above it is, and ResetState then also gives the
    // lens flare its usual brightness.
    if (level <= kFullLevel) return;
    IsBlackScene = false;
    ResetState();
  } else if (mFadeStay && ++mFadeStayIndex > mFadeStayFrame) {
    // The count must exceed mFadeStayFrame, so a stay of 3 ends on the fourth step.
    mFadeStayIndex = 0;
    mFadeOut = true;
    mFadeStay = false;
  }
}

void CameraManager::ResetState() {
  PATCHABLE(this);
  mFadeIn = mFadeOut = mFadeStay = false;
  mStartColorV = 0;
  mEndColorV = kUsualDarkness;
  mFadeInFrame = mFadeOutFrame = mFadeStayFrame = 1;
  mFadeInIndex = mFadeOutIndex = mFadeStayIndex = mFadeInStep = mFadeOutStep = 0;
  mFadeInBrightStep = mFadeOutBrightStep = mFadeInBrightIndex = mFadeOutBrightIndex = 0;
  mStartBrightness = kUsualFlare;
  if (mLensFlare) mLensFlare->brightness = kUsualFlare;
}

// Takes over dayBlendToDayRain alone. Either camera may be null or lack the behaviour; nothing is
// copied then.
void CameraManager::CopyUserLutData(Camera* src, Camera* dest) {
  PATCHABLE(this, src, dest);
  auto lookupOf = [](Camera* camera) {
    auto* effects =
        camera ? camera->GetSceneObject().Get<Vantor::ImageEffect::ImageEffectBehaviour>() : nullptr;
    return effects ? &effects->UserLut() : nullptr;
  };
  auto from = lookupOf(src), to = lookupOf(dest);
  if (from && to) to->dayBlendToDayRain = from->dayBlendToDayRain;
}

void CameraManager::SetCameraFOV(float fov) {
  PATCHABLE(this, fov);
  SetFieldOfView(fov);
}

// Keeps the preview camera at the same angle as the main one, looking it up by name while
// mPreviewCamera is empty.
void CameraManager::SetFieldOfView(float fov) {
  if (!mCurrentCamera) return;
  mCurrentCamera->fieldOfView = fov;
  if (Transform* child = mPreviewCamera ? nullptr : Eye().FindChild(kPreviewCameraName))
    mPreviewCamera = child->GetSceneObject().Get<Camera>();
  if (mPreviewCamera) mPreviewCamera->fieldOfView = fov;
}

void CameraManager::CameraBlur(bool blur) {
  PATCHABLE(this, blur);
}

void CameraManager::ResumeFocus() {
  PATCHABLE(this);
}

}  // namespace game
