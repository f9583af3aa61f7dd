#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/passes/CommandBuffer.h"
#include "render/grading/ImageEffectFactories.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace game::Vantor::ImageEffect {

// The authored settings of one effect.
class ImageEffectModel : public Object {
 public:
  READABLE bool enabled() const;
  void Setenabled(bool value);
  virtual void Reset();
  virtual void OnValidate();  // when it is enabled

 private:
  OPEN_TO_SCRIPTS;

  bool m_Enabled = false;
};

// What the effects of a camera share during a frame.
class ImageEffectContext : public Object {
 public:
  Own<Asset> profile;
  Ref<Camera> camera;
  Own<MaterialFactory> materialFactory;
  Own<RenderTextureFactory> renderTextureFactory;
  bool interrupted = false;  // no further effect is active

  void Interrupt();
  ImageEffectContext& Reset();
  READABLE int width() const;
  READABLE int height() const;
  READABLE bool isGBufferAvailable() const;  // never: the engine doesn't shade deferred
  READABLE bool isHdr() const;
  READABLE Rectangle viewport() const;
};

// One effect of a camera's stack, which works by the settings of its model.
class ImageEffectComponentBase : public Object {
 public:
  Own<ImageEffectContext> context;

  READABLE virtual bool active() const;
  // When its model has been switched.
  virtual void OnEnable();
  virtual void OnDisable();
  virtual Ref<ImageEffectModel> GetModel() const = 0;
};

class ImageEffectComponent : public ImageEffectComponentBase {
 public:
  Ref<ImageEffectModel> model;

  virtual void Init(const Own<ImageEffectContext>& pcontext, ImageEffectModel& pmodel);
  Ref<ImageEffectModel> GetModel() const override;

 protected:
  OPEN_TO_SCRIPTS;

  template <class Model>
  HIDDEN const auto& SettingsOf() const {
    return dynamic_cast<const Model&>(*model).m_Settings;
  }
};

// One that takes part in the single draw with the combined shader.
class ImageEffectComponentRenderTexture : public ImageEffectComponent {
 public:
  virtual void Prepare(Material& uberMaterial, bool useDayNight);
};

// One that draws at a moment of the camera's rendering.
class ImageEffectComponentCommandBuffer : public ImageEffectComponent {
 public:
  virtual CameraMoment GetCameraEvent() const = 0;
  virtual std::string GetName() const = 0;
  virtual void PopulateCommandBuffer(CommandBuffer& cb) = 0;
};

}  // namespace game::Vantor::ImageEffect

namespace game {  // the post-processing package works with them too
using Vantor::ImageEffect::ImageEffectComponent;
using Vantor::ImageEffect::ImageEffectComponentBase;
using Vantor::ImageEffect::ImageEffectComponentCommandBuffer;
using Vantor::ImageEffect::ImageEffectComponentRenderTexture;
using Vantor::ImageEffect::ImageEffectContext;
using Vantor::ImageEffect::ImageEffectModel;
}  // namespace game
