/*
 * Holds the common ground of the effects: models that can be switched, the context shared during a
 * frame, and the test whether an effect takes part. Init must give a component its context and
 * model before its settings are read, and the context needs a camera before its size, HDR or
 * viewport is asked for.
 */
#include "render/grading/ImageEffectComponent.h"

#include "engine/render/Camera.h"
#include "engine/render/materials/Material.h"

namespace game::Vantor::ImageEffect {

bool ImageEffectModel::enabled() const {
  PATCHABLE(this);
  return m_Enabled;
}

void ImageEffectModel::Setenabled(bool value) {
  PATCHABLE(this, value);
  m_Enabled = value;
  if (value) OnValidate();
}

void ImageEffectModel::Reset() {
  PATCHABLE(this);
}

void ImageEffectModel::OnValidate() {
  PATCHABLE(this);
}

void ImageEffectContext::Interrupt() {
  PATCHABLE(this);
  interrupted = true;
}

ImageEffectContext& ImageEffectContext::Reset() {
  PATCHABLE(this);
  // Clears the object in place, so components holding this context see the new frame's values.
  return *this = {};
}

int ImageEffectContext::width() const {
  PATCHABLE(this);
  return camera->PixelWidth();
}

int ImageEffectContext::height() const {
  PATCHABLE(this);
  return camera->PixelHeight();
}

bool ImageEffectContext::isGBufferAvailable() const {
  PATCHABLE(this);
  return false;
}

bool ImageEffectContext::isHdr() const {
  PATCHABLE(this);
  return camera->allowHdr;
}

Rectangle ImageEffectContext::viewport() const {
  PATCHABLE(this);
  return camera->viewport;
}

bool ImageEffectComponentBase::active() const {
  PATCHABLE(this);
  // The model is tested first: before Init there is neither model nor context, and the test ends
  // there.
  return GetModel() && GetModel()->enabled() && !context->interrupted;
}

void ImageEffectComponentBase::OnEnable() {
  PATCHABLE(this);
}

void ImageEffectComponentBase::OnDisable() {
  PATCHABLE(this);
}

void ImageEffectComponent::Init(const Own<ImageEffectContext>& pcontext, ImageEffectModel& pmodel) {
  PATCHABLE(this, pcontext, pmodel);
  context = pcontext;
  // Points at the model instead of copying it, so later changes to its settings show without
  // another Init.
  model = &pmodel;
}

Ref<ImageEffectModel> ImageEffectComponent::GetModel() const {
  PATCHABLE(this);
  return model;
}

void ImageEffectComponentRenderTexture::Prepare(Material& uberMaterial, bool useDayNight) {
  PATCHABLE(this, uberMaterial, useDayNight);
}

}  // namespace game::Vantor::ImageEffect
