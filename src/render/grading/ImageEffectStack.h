#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/passes/CommandBuffer.h"
#include "engine/render/passes/RenderHooks.h"
#include "render/grading/ImageEffectComponent.h"
#include "render/grading/ImageEffectFactories.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace game {

// The base of the behaviours that run a camera's effects by a profile and put them together in one draw.
class ImageEffectStack : public CameraEffect {
 public:
  bool mUseDayLight = true;                                     // the colours follow day, night and rain
  Delegate<Vector2(const Vector2& offset)> jitteredMatrixFunc;  // shifts the projection between frames

  void SetUseDayNight(bool use);
  ImageEffectComponent& AddComponent(const Own<ImageEffectComponent>& component);
  bool TryPrepareUberImageEffect(ImageEffectComponentRenderTexture& component, Material& material);
  void CheckObservers();  // tells the components whose models have been switched
  void DisableComponents();

  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual bool HasProfile() const { return false; }
  // False without a profile or a camera.
  HIDDEN bool BeginFrame(const Own<Asset>& profile);
  HIDDEN void FollowModels();  // once the components have theirs
  HIDDEN void RunCommandBuffer(ImageEffectComponentCommandBuffer& component);

  struct Attached {
    CameraMoment moment{};
    Own<CommandBuffer> buffer;
  };
  tsl::ordered_map<std::string, Attached> m_CommandBuffers;  // by the component's name
  std::vector<Own<ImageEffectComponent>> m_Components;
  tsl::ordered_map<Own<ImageEffectComponent>, bool> m_ComponentStates;  // whether its model was enabled
  Own<MaterialFactory> m_MaterialFactory;
  Own<RenderTextureFactory> m_RenderTextureFactory;
  Own<ImageEffectContext> m_Context;
  Ref<Camera> m_Camera;
  Ref<Asset> m_PreviousProfile;
  std::vector<Own<ImageEffectComponent>> m_ComponentsToEnable, m_ComponentsToDisable;
};

}  // namespace game
