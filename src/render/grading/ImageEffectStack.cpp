/*
 * Drives a camera's effects through their life: OnEnabled makes the factories and the context,
 * BeginFrame refills that context, and FollowModels tells components when their models were
 * switched. Effects then either write into a combined material through TryPrepareUberImageEffect
 * or keep a command buffer attached to the camera through RunCommandBuffer. OnDisabled detaches
 * those buffers and empties the lists, so components must be added again after the next OnEnabled.
 */
#include "render/grading/ImageEffectStack.h"

#include "engine/core/Lookup.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"

namespace game {

void ImageEffectStack::SetUseDayNight(bool use) {
  PATCHABLE(this, use);
  mUseDayLight = use;
}

void ImageEffectStack::OnEnabled() {
  PATCHABLE(this);
  m_MaterialFactory = Make<MaterialFactory>();
  m_RenderTextureFactory = Make<RenderTextureFactory>();
  m_Context = Make<ImageEffectContext>();
}

void ImageEffectStack::OnDisabled() {
  PATCHABLE(this);
  for (const auto& [name, attached] : std::exchange(m_CommandBuffers, {}))
    if (m_Camera) m_Camera->Detach(attached.moment, *attached.buffer);
  // Has to come before the lists are cleared, because it walks m_Components.
  if (HasProfile()) DisableComponents();
  m_Components.clear();
  m_ComponentStates.clear();
  m_MaterialFactory->Dispose();
  m_RenderTextureFactory->Dispose();
}

ImageEffectComponent& ImageEffectStack::AddComponent(const Own<ImageEffectComponent>& component) {
  PATCHABLE(this, component);
  ImageEffectComponent& added = *component;
  m_Components.push_back(component);
  // Starting from false makes the next CheckObservers call OnEnable if the model is already on.
  m_ComponentStates[component] = false;
  return added;
}

bool ImageEffectStack::BeginFrame(const Own<Asset>& profile) {
  m_Camera = GetSceneObject().Get<Camera>();
  if (!profile || !m_Camera) return false;
  // The context object itself stays the same, so components that hold it remain connected.
  ImageEffectContext& context = m_Context->Reset();
  context.profile = profile;
  context.renderTextureFactory = m_RenderTextureFactory;
  context.materialFactory = m_MaterialFactory;
  context.camera = m_Camera;
  return true;
}

void ImageEffectStack::FollowModels() {
  if (m_PreviousProfile.Get() != m_Context->profile.Get()) {
    DisableComponents();
    m_PreviousProfile = m_Context->profile;
  }
  CheckObservers();
}

void ImageEffectStack::CheckObservers() {
  PATCHABLE(this);
  // Changes are gathered first and reported afterwards, so OnEnable and OnDisable can't disturb
  // this walk. A stored false with an enabled model queues one OnEnable; next frame both are true
  // and nothing happens.
  for (size_t i = 0; i < m_Components.size(); ++i) {
    Own<ImageEffectComponent> component = m_Components[i];
    const Ref model = component->GetModel();
    if (!model) continue;
    bool enabled = model->enabled();
    if (m_ComponentStates[component] == enabled) continue;
    (enabled ? m_ComponentsToEnable : m_ComponentsToDisable).push_back(component);
  }
  // Those going off are told before those coming on, and each state is stored before its callback
  // runs.
  for (const auto& component : std::exchange(m_ComponentsToDisable, {})) {
    m_ComponentStates[component] = false;
    component->OnDisable();
  }
  for (const auto& component : std::exchange(m_ComponentsToEnable, {})) {
    m_ComponentStates[component] = true;
    component->OnEnable();
  }
}

void ImageEffectStack::DisableComponents() {
  PATCHABLE(this);
  // Walks a copy, as OnDisable may change m_Components.
  for (const auto& component : std::vector(m_Components))
    if (component->GetModel() && component->GetModel()->enabled()) component->OnDisable();
}

bool ImageEffectStack::TryPrepareUberImageEffect(ImageEffectComponentRenderTexture& component,
                                                 Material& material) {
  PATCHABLE(this, component, material);
  if (!component.active()) return false;
  component.Prepare(material, mUseDayLight);
  return true;
}

void ImageEffectStack::RunCommandBuffer(ImageEffectComponentCommandBuffer& component) {
  // First all that scripts may answer, as they may change the buffers too.
  const std::string name = component.GetName();
  const bool active = component.active();
  const auto moment = component.GetCameraEvent();
  const Attached* attached = Lookup(m_CommandBuffers, name);
  // A buffer is tied to the moment it was attached at, so a new moment means detaching it and
  // making another below.
  if (attached && (!active || attached->moment != moment)) {
    m_Camera->Detach(attached->moment, *attached->buffer);
    m_CommandBuffers.erase(name);
    attached = nullptr;
  }
  if (!active) return;
  if (!attached) {
    // The name is the key, so components need distinct names; two sharing one would clear each
    // other's commands.
    attached = &(m_CommandBuffers[name] = {moment, Make<CommandBuffer>()});
    attached->buffer->SetName(name);
    m_Camera->Attach(attached->moment, attached->buffer);
  }
  // This owning copy keeps the buffer alive even if PopulateCommandBuffer leads to its map entry
  // being removed.
  const Own<CommandBuffer> buffer = attached->buffer;
  // The buffer stays attached between frames, so without this its commands would pile up.
  buffer->Clear();
  component.PopulateCommandBuffer(*buffer);
}

}  // namespace game
